using Gildrun.Battle.Characters;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;
using static Gildrun.Data.ItemRarity;

namespace Gildrun.Tests;

/// <summary>The gear's tab, a piece's page and the equipment scene, by their buttons.</summary>
public sealed class GearTabTests : HomeTest
{
    static List<BasicSlotItem> Bag => [.. SceneObject.FindAll<PanelListEquipments>().Single().Object.GetAllInChildren<BasicSlotItem>()
        .Where(cell => cell.IsLive)
        .OrderByDescending(cell => cell.Object.Position.Y).ThenBy(cell => cell.Object.Position.X)];

    static List<HeroController> Figures => [.. SceneObject.FindAll<HeroController>(includeHidden: true)];

    [Fact]
    public void TheFirstPieceIsPutOnByTheTutorialAndByNothingElse()
    {
        var sword = Own("OldSword");
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOULD_SHOW_TUT, true);
        GoHome();
        Assert.Equal("", DBHelper.GetPlayerEquipment().weapon);

        var bot = new Bot();
        for (int frame = 0; frame < 30 * 60; frame++)
        {
            bot.Act();
            Stage.Step();
        }

        Assert.Equal(sword.uid, DBHelper.GetPlayerEquipment().weapon);
        Assert.Equal("OldSword", Assert.Single(Figures).m_CurrentWeapon.m_NameCode);
        Assert.True(SceneHome.IsFree);
    }

    [Fact]
    public void OnePressPutsOnTheBestOfEachSlotButNoOtherKindOfWeapon()
    {
        Own("OldSword");
        OpenTab();
        Press("btnEquipBest");
        Assert.Null(Shown("btnEquipBest"));

        Own("Crossbow", Epic);
        Own("TravelerBelt", Common, 5);
        var (sword, belt) = (Own("OldSword", Rare), Own("TravelerBelt", UnCommon));
        OpenTab();
        Press("btnEquipBest");
        var worn = DBHelper.GetPlayerEquipment();
        Assert.Equal((sword.uid, belt.uid, 0), (worn.weapon, worn.belt, belt.onNew));

        Assert.Contains("New weapon", Words(Shown("btnEquipBest")?.Object));
        Press("btnEquipBest");
        Assert.Contains("Crossbow", Words(PopupManager.Top?.Object));
        Escape();
        Assert.Null(Shown("btnEquipBest"));
    }

    [Fact]
    public void WhoIsSentToTakeAPieceApartFindsTheLeastOfHisBag()
    {
        Own("OldSword", Rare);
        Own("TravelerBelt", Common, 5);
        Own("Crossbow", Common);
        GoHome();
        GameFeaturesUtils.GoToFeature(GameFeature.ScrapEquipment);
        Assert.Equal(SceneHome.HomeSubScreen.Loadout, Hub.m_CurHomeSubScreen);
        Assert.Contains("Crossbow", Words(PopupEquipmentDetail.getInstance().Object));
    }

    [Theory]
    [InlineData(SceneHome.HomeSubScreen.Battle)]
    [InlineData(SceneHome.HomeSubScreen.Shop)]
    public void WonGearFliesToItsTab(SceneHome.HomeSubScreen shown)
    {
        GoHome();
        Hub.OpenTab(shown);
        Seconds(1);
        CountFXManager.ShowFXCountRewards([new() { type = RewardType.equipment, e_name_code = "Crossbow" }], default);
        Seconds(0.5f);
        var tab = SceneObject.FindAll<UIBottomHome>().Single().listBtn[(int)SceneHome.HomeSubScreen.Loadout];
        var bag = CountFXManager.getInstance().Object.GetInChildren<Engine.Group>()!;
        Assert.Equal((1, tab.Icon.CanvasCenter), (bag.Opacity, bag.Object.Position));
    }

    [Fact]
    public void TheBagSortsInThreeOrdersAndHasCellsOnlyForWhatIsInView()
    {
        Own("TravelerBoots", Epic);
        Own("TravelerHelmet", Rare, 9);
        Own("OldSword", UnCommon, 5);
        DBHelper.AddNewItems(Enumerable.Range(0, 500).Select(_ => GearShare.NewPiece("TravelerBelt", Common)));
        OpenTab();
        Assert.Equal("TravelerBoots", Bag[0].equipmentModel?.m_NameCode);

        foreach (var (label, first) in new[] { ("By slot", "OldSword"), ("By level", "TravelerHelmet"), ("By grade", "TravelerBoots") })
        {
            Press("btnSort");
            Assert.Equal((label, first), (Words(Shown("btnSort")?.Object)[0], Bag[0].equipmentModel?.m_NameCode));
        }
        Assert.InRange(Bag.Count, BagRow.Columns, 5 * BagRow.Columns);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheArrowsPassTheHeroesButtonOnTheWayBetweenTheBagAndTheSlots(bool besidePets)
    {
        if (besidePets) State.SetUnlockedFeature(GameFeature.Pet);
        Own("TravelerGloves");
        OpenTab();
        Press("btnEquipBest");
        Own("TravelerGloves");
        OpenTab();
        Tap(Key.Down);
        Focus.Selected = Bag[0].Get<Button>();
        Tap(Key.Up);
        Assert.Equal("m_BtnHeroes", Focus.Selected?.Object.Name);

        Tap(Key.Up);
        Assert.NotNull(Focus.Selected?.Object.GetInParent<GearSlots>());
        Tap(Key.Down);
        Assert.Equal("m_BtnHeroes", Focus.Selected?.Object.Name);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(4)]
    public void ThePadGoesDownTheWholeBagAndUpAgain(int column)
    {
        DBHelper.AddNewItems(Enumerable.Range(0, 41).Select(_ => GearShare.NewPiece("TravelerBelt", Common)));
        Own("merge_material_belt", Epic);
        State.material["belt"] = 12;
        OpenTab();
        var view = Some(Bag[0].Object.GetInParent<ScrollView>());
        Tap(Key.PadDown);
        Focus.Selected = Bag[column].Get<Button>();

        StepThroughBag(Key.PadDown, () => Focus.Selected?.Get<EquipmentMaterial>() is not null);
        StepThroughBag(Key.PadUp, () => Focus.Selected?.Object.GetInParent<ScrollView>() is null);
        Assert.InRange(view.Scrolled.Y, 0, 20);

        // As fast as a held key repeats, which is faster than the list glides.
        static void StepThroughBag(Key key, Func<bool> isThere)
        {
            for (int taps = 0; taps < 100 && !isThere(); taps++) Tap(key);
            Assert.True(isThere(), $"{key} leads to {Focus.Selected?.Object}");
        }
    }

    [Fact]
    public void AnUnknownPieceIsAPlainCellAndALostOneAnEmptySlot()
    {
        Own("NoSuchThing", Epic);
        Own("OldSword");
        var slots = DBHelper.GetPlayerEquipment();
        slots.weapon = "lost";
        DBHelper.AddNewItem(slots);
        OpenTab();

        Assert.Equal(["NoSuchThing", "OldSword"], Bag.Select(cell => cell.equipmentModel?.m_NameCode));
        Press("ItemNoSuchThing");
        Assert.False(PopupEquipmentDetail.IsOpen);
        Assert.True(EquipmentUtils.CanEquipSome_Light());
    }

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
        Assert.Contains("Weaker than yours", Words(PopupEquipmentDetail.getInstance().Object));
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
        Assert.DoesNotContain("Weaker than yours", Words(PopupEquipmentDetail.getInstance().Object));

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
    [InlineData("m_ScrapTab", Epic, 1, false, true)]
    [InlineData("m_LevelDownTab", Common, 4, false, true)]
    [InlineData("m_DowngradeTab", Mythical_4, 1, false, true)]
    public void OnlyJunkIsTakenApartWithoutAQuestionThatKeepsIt(string way, ItemRarity grade, int level, bool isWorn, bool asks)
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

    [Fact]
    public void ChangesOfPowerThatComeTogetherAreToldAsOne()
    {
        GoHome();
        var notice = PopupPowerDelicate.getInstance();
        notice.OnUpdatePower(500, 500.001f);
        Seconds(0.5f);
        Assert.False(PopupPowerDelicate.IsOpen);

        notice.OnUpdatePower(500, 600);
        Seconds(0.1f);
        notice.OnUpdatePower(600, 750);
        Seconds(1.2f);
        Assert.Equal(["750", "250", "Power"], Words(notice.Object));
        Seconds(1);
        Assert.False(PopupPowerDelicate.IsOpen);
    }

    [Fact]
    public void ThereIsNeverASecondDancerAndNoneOutsideTheTab()
    {
        Own("OldSword");
        OpenTab();
        var page = InDialog<HeroPreview>("<HeroPreview/>");
        page.SetHero(Some(DBHelper.GetHeroByNameCode("Ninja")));
        Seconds(0.1f);
        Assert.Equal("Ninja", Assert.Single(Figures).m_HeroData.m_NameCode);

        page.Object.Destroy();
        Seconds(0.1f);
        Assert.Equal("Knight", Assert.Single(Figures).m_HeroData.m_NameCode);

        Hub.OpenTab(SceneHome.HomeSubScreen.Battle);
        Seconds(0.1f);
        Assert.Empty(Figures);
    }

    [Fact]
    public void AHundredVisitsLeaveNothingBehind()
    {
        Own("OldSword");
        OpenTab();
        AssertLeavesNothing(Visit);

        static void Visit()
        {
            Press("ItemOldSword");
            Press("btnScrap");
            Escape();
            Escape();
            Hub.OpenTab(SceneHome.HomeSubScreen.Battle);
            Press("BtnLoadout");
        }
    }

    [Fact]
    public void AHundredVisitsToTheSceneLeaveNothingBehind()
    {
        Own("OldSword");
        OpenTab();
        AssertLeavesNothing(() =>
        {
            SceneEquipment.Open();
            Seconds(0.5f);
            Assert.Single(SceneObject.FindAll<HeroController>(includeHidden: true));
            Escape();
            Assert.Empty(SceneObject.FindAll<HeroController>(includeHidden: true));
        });
    }

    [Theory]
    [InlineData("en")]
    [InlineData("pt")]
    public void TheTabAndTheSceneCanBeReadAndReached(string language)
    {
        LanguageUtils.SetLanguage(language);
        Own("OldSword");
        Own("merge_material_belt", Epic);
        State.material["weapon"] = 12;
        OpenTab();
        Assert.Empty(ScreenFaults.Of(Hub.Object));
        Assert.Equal("BtnLoadout", SceneObject.FindAll<ButtonBottomHome>().MaxBy(tab => tab.Get<Rect>()?.Width)?.Object.Name);

        OpenScene();
        Assert.Empty(ScreenFaults.Of(Some(Scenes.Root)));
        Press("btnLevelUpInfo");
        Press(SceneObject.FindActive("m_StarTab")?.Get<Toggle>());
        Assert.Empty(ScreenFaults.Of(Some(Scenes.Root)));
    }

    [Fact]
    public void InTheSceneAHeroFightsOnceHeIsTouchedButNotForBeingLookedAtOrUnlocked()
    {
        OpenScene();
        Press("ItemHeroNinja");
        Assert.Equal(("Knight", true), (DBHelper.GetCurrentHero()?.m_NameCode, Shown("btnUnlock") is not null));
        Escape();
        Assert.Equal("Knight", Assert.Single(Figures).m_HeroData.m_NameCode);

        DBHelper.SetHeroShard("Ninja", 999);
        Press("ItemHeroNinja");
        Press("btnUnlock");
        SeeThrough(() => !PopupUnlockHero2.IsOpen);
        Assert.Equal(("Knight", true), (DBHelper.GetCurrentHero()?.m_NameCode, Shown("btnLevelUp") is not null));
        Press("ItemHeroNinja");
        Assert.Equal("Ninja", DBHelper.GetCurrentHero()?.m_NameCode);

        Escape();
        Escape();
        Assert.NotNull(SceneHome.instance);
    }

    [Fact]
    public void InTheSceneThePowerIsToldByItsOwnBanner()
    {
        Own("OldSword");
        OpenScene();
        Press("ItemOldSword");
        Press("btnEquip");

        Assert.Equal((true, false), (Tour.Shows<PopupPowerUp>(), PopupPowerDelicate.IsOpen));
        Seconds(1.5f);
        Assert.False(Tour.Shows<PopupPowerUp>());
    }

    [Fact]
    public void NothingIsNewThatWasWornOrSeenInTheBag()
    {
        var (sword, belt) = (Own("OldSword", level: 9), Own("TravelerBelt"));
        APIHelper.DoEquip(Some(DBHelper.GetPlayerEquipmentItemByUid(sword.uid)));
        OpenTab();
        APIHelper.DoUnEquip(Some(DBHelper.GetPlayerEquipmentItemByUid(sword.uid)));
        Messages.Post(GameEvent.EVENT_RELOAD_EQUIPMENT);
        Seconds(0.5f);
        Assert.Equal(["TravelerBelt"], Marked());

        Press("BtnBattle");
        Own("Crossbow");
        Press("BtnLoadout");
        Assert.Equal(["Crossbow"], Marked());
        Assert.Equal(0, belt.onNew);

        static List<string?> Marked() =>
            [.. Bag.Where(cell => cell.Object.Find("iconNewLb") is { ActiveSelf: true }).Select(cell => cell.equipmentModel?.m_NameCode)];
    }

    static DBPlayerEquipmentItem Own(string name, ItemRarity rarity = Common, int level = 1)
    {
        var row = GearShare.NewPiece(name, rarity, level);
        row.onNew = 1;
        DBHelper.AddNewItem(row);
        return row;
    }

    static void OpenTab()
    {
        GameFeaturesUtils.SetUnlockFeature(GameFeature.Loadout);
        GoHome();
        Press("BtnLoadout");
    }

    static void OpenScene()
    {
        ActionUtils.DoGoTo("load_out");
        Seconds(1.5f);
    }
}
