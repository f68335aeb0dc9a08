using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;
using static Gildrun.Data.ItemRarity;

namespace Gildrun.Tests;

/// <summary>The page of a piece, and the popup that takes it apart, by their buttons.</summary>
public sealed class PiecePageTests : GearTest
{
    [Theory]
    [InlineData("btnUpgrade")]
    [InlineData("btnMaxlevel")]
    public void ASecondPressInTheSameFramePaysNothingThatIsNotThere(string button)
    {
        var sword = Own("OldSword");
        var price = DBHelper.GetEquipmentUpgradeByLevel(1);
        Data.gold = price.price;
        State.material["weapon"] = price.material;
        OpenTab();
        Press("ItemOldSword");

        var pay = Some(Shown(button));
        pay.Press();
        pay.Press();

        Assert.Equal((2, 0L, 0, 0), (sword.level, Data.gold, State.material["weapon"], sword.onNew));
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 2)]
    public void TheFreeLevelComesOnlyForAWholeAd(bool toItsEnd, int level)
    {
        var sword = Own("OldSword", level: 2);
        EquipmentUtils.FreeUpgrade.SetCumulativeNormalUpgrade(3);
        AdMediationMgr.InitAds();
        OpenTab();
        Press("ItemOldSword");
        Assert.Null(Shown("btnUpgrade"));

        WatchAd("btnFreeAdUpgrade", toItsEnd);
        Assert.Equal(level, sword.level);
    }

    [Fact]
    public void WhoRaisesAPieceByKeysNeitherTakesItOffNorStartsAnAdByOnePressTooMany()
    {
        var sword = Own("OldSword");
        Data.gold = 100_000;
        State.material["weapon"] = DBHelper.GetEquipmentUpgradeByLevel(1).material;
        EquipmentUtils.FreeUpgrade.SetCumulativeNormalUpgrade(99);
        AdMediationMgr.InitAds();
        OpenTab();
        Press("btnEquipBest");
        Tap(Key.Down);
        Press("ItemOldSword");
        Seconds(1);
        for (int taps = 0; taps < 4; taps++)
        {
            Tap(Key.Enter);
            Seconds(0.2f);
        }
        Seconds(2);
        Tap(Key.Enter);
        Seconds(0.5f);
        Assert.Equal((2, true, false), (sword.level, Shown("btnFreeAdUpgrade") is not null, PopupAd.IsOpen));
        Assert.Equal(sword.uid, DBHelper.GetPlayerEquipment().weapon);

        Tap(Key.Down);
        Tap(Key.Enter);
        Seconds(0.5f);
        Assert.True(PopupAd.IsOpen);
    }

    [Fact]
    public void HammeredEnterOpensAPieceAndPaysForNoLevelUntilItWasSeenButThenEachPressCounts()
    {
        var sword = Own("OldSword");
        Data.gold = 1_000_000;
        State.material["weapon"] = 1000;
        EquipmentUtils.FreeUpgrade.SetCumulativeNormalUpgrade(-99);
        OpenTab();
        Press("btnEquipBest");
        Tap(Key.Down);
        Focus.Selected = Shown("ItemOldSword");
        Hammer(presses: 8, every: 0.3f);
        Assert.Equal((true, 1), (PopupEquipmentDetail.IsOpen, sword.level));

        Seconds(1);
        Hammer(presses: 5, every: 0.15f);
        Assert.Equal(6, sword.level);
    }

    [Fact]
    public void HammeredEnterPutsOnNothingWeakerAndThePageSaysThatItIs()
    {
        var (worn, weaker) = (Own("OldSword", Rare, 20), Own("OldSword", Epic));
        OfflineLogic.DoEquip(DBHelper.GetPlayerEquipmentFromDB(worn)!);
        OpenTab();
        Tap(Key.Down);
        Focus.Selected = Bag[0].Get<Button>();
        Hammer(presses: 7, every: 0.7f);
        Assert.Equal((worn.uid, 1), (DBHelper.GetPlayerEquipment().weapon, weaker.level));
        Assert.StartsWith("Power -", Gain());
        Tap(Key.Down);
        Assert.Equal("btnEquip", Focus.Selected?.Object.Name);

        // Nor does all that he has go into it unasked, unless that makes it the better one.
        Earn(grips: 10);
        foreach (string answer in (string[])["m_BtnRight", "m_BtnLeft"])
        {
            Assert.Equal(1, weaker.level);
            Press("btnMaxlevel");
            Assert.Contains("Weapon Grips ×", PopupGiveUp.instance?.Message);
            Press(answer);
        }
        int level = weaker.level;
        Assert.True(level > 1);
        while (PopupManager.Top is not PopupEquipmentDetail) Escape();
        Earn(grips: 1000);
        Press("btnMaxlevel");
        Assert.Equal((false, true), (PopupGiveUp.IsOpen, weaker.level > level));
        weaker.level = 1;
        TurnOffersAway();
        Press(Bag[0].Get<Button>());

        Press("btnEquip");
        Assert.Equal(weaker.uid, DBHelper.GetPlayerEquipment().weapon);
        Press("ItemOldSword", Bag[0].Object.Parent);
        Assert.StartsWith("Power +", Gain());

        static string Gain() => Words(PopupEquipmentDetail.getInstance().Object).Find(word => word.StartsWith("Power")) ?? "";

        void Earn(int grips)
        {
            Data.gold = 1_000_000;
            State.material["weapon"] = grips;
            Messages.Post(GameEvent.UPDATE_MONEY);
        }
    }

    [Fact]
    public void WhoClosesAPieceGoesOnFromItsPlaceInTheBag()
    {
        DBHelper.AddNewItems(Enumerable.Range(0, 60).Select(_ => GearShare.NewPiece("TravelerBelt", Common)));
        OpenTab();
        Tap(Key.Down);
        Focus.Selected = Bag[0].Get<Button>();
        for (int taps = 0; taps < 11; taps++)
        {
            Tap(Key.Down);
            Seconds(0.3f);
        }
        Seconds(1);
        var (view, chosen) = (Some(Bag[0].Object.GetInParent<ScrollView>()), Marked());
        float scrolled = view.Scrolled.Y;
        Tap(Key.Enter);
        Seconds(1);
        Assert.True(PopupEquipmentDetail.IsOpen);
        Escape();
        Seconds(1);
        Assert.Equal(chosen, Marked());
        Assert.Equal(scrolled, view.Scrolled.Y, 1f);

        static string? Marked() => Focus.Selected?.Get<BasicSlotItem>()?.equipmentModel?.m_Uid;
    }

    [Theory]
    [InlineData(Legendary, 1, "Scrap", true)]
    [InlineData(Rare, 4, "Reset level", true)]
    [InlineData(Epic_2, 4, "Split", false)]
    public void TheScrapPopupOpensOnTheGentlestWayAndEscapeLeadsBackToThePiece(ItemRarity rarity, int level, string way, bool splitIsShut)
    {
        var sword = Own("OldSword", rarity, level);
        OpenTab();
        Press("ItemOldSword");
        Press("btnScrap");
        Assert.Equal(way, Words(Shown("m_BtnScrap")?.Object)[0]);

        Click("m_DowngradeTab");
        Assert.Equal(splitIsShut, !Some(Shown("m_BtnScrap")).Interactable);
        Escape();

        Assert.Equal(level, DBHelper.GetDBPlayerEquipmentFromDB(sword.uid)?.level);
        Assert.IsType<PopupEquipmentDetail>(PopupManager.Top);
        Escape();
        Assert.True(SceneHome.IsFree);
    }

    [Theory]
    [InlineData("m_ScrapTab", Common, 1, false, false)]
    [InlineData("m_ScrapTab", Common, 1, true, true)]
    [InlineData("m_ScrapTab", Common, 4, false, true)]
    [InlineData("m_LevelDownTab", Common, 4, false, true)]
    [InlineData("m_DowngradeTab", Mythical_4, 4, false, true)]
    public void WhatIsDearIsTakenApartOnlyAfterAQuestionThatKeepsIt(string way, ItemRarity grade, int level, bool isWorn, bool asks)
    {
        var piece = Own("OldSword", grade, level);
        if (isWorn) OfflineLogic.DoEquip(DBHelper.GetPlayerEquipmentFromDB(piece)!);
        OpenTab();
        Press("ItemOldSword");
        Press("btnScrap");
        Click(way);
        Press("m_BtnScrap");
        Assert.Equal((asks, asks), (PopupGiveUp.IsOpen, IsWhole()));
        if (!asks) return;

        Assert.Contains("Old Sword", PopupGiveUp.instance?.Message);
        Tap(Key.Enter);
        Seconds(1);
        Assert.Equal((true, true), (PopupEquipmentScrap.IsOpen, IsWhole()));
        Press("m_BtnScrap");
        Press("m_BtnLeft");
        Assert.False(IsWhole());

        bool IsWhole() => DBHelper.GetDBPlayerEquipmentFromDB(piece.uid)?.level == level;
    }
}
