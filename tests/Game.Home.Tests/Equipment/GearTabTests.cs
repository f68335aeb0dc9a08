/*
 * Drives the gear's tab and the equipment scene as a player would, by button names, keys and pad,
 * and compares the screen with the stored equipment. A test first stores pieces with Own, then
 * opens the tab or the scene, since the lists are filled from what is stored. Bag gives the
 * visible cells in reading order and Figures the dancing heroes; both look anew at each use.
 * Pauses after a press let pages open and lists settle before they are read.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Modes;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.UI;
using static Gildrun.Data.ItemRarity;

namespace Gildrun.Tests;

/// <summary>The gear's tab and the equipment scene, by their buttons.</summary>
public sealed class GearTabTests : GearTest
{
    /// <summary>
    /// Hidden figures count as well, so one that was merely switched off and left behind would be
    /// found.
    /// </summary>
    static List<HeroController> Figures => [.. SceneObject.FindAll<HeroController>(includeHidden: true)];

    [Fact]
    public void TheFirstPieceIsPutOnByTheTutorialAndByNothingElse()
    {
        var sword = Own("OldSword");
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOULD_SHOW_TUT, true);
        GoHome();
        // Coming home alone puts nothing on; the sword is worn after the bot has followed the
        // tutorial.
        Assert.Equal("", DBHelper.GetPlayerEquipment().weapon);

        var bot = new Bot();
        // At most 1800 frames, in each of which the bot acts before the stage moves on, so it
        // reacts to what the frame before has shown.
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

        // A better grade but another kind of weapon: the first press leaves it in the bag, and the
        // button then offers it as a new weapon.
        Own("Crossbow", Epic);
        Own("TravelerBelt", Common, 5);
        // The belt of the higher grade wins at level 1 over the common one at level 5.
        var (sword, belt) = (Own("OldSword", Rare), Own("TravelerBelt", UnCommon));
        OpenTab();
        Press("btnEquipBest");
        var worn = DBHelper.GetPlayerEquipment();
        Assert.Equal((sword.uid, belt.uid, 0), (worn.weapon, worn.belt, belt.onNew));

        Assert.Contains("New weapon", Words(Shown("btnEquipBest")?.Object));
        // For another kind of weapon the button opens the piece instead of putting it on. Once it
        // has been looked at, the button is gone.
        Press("btnEquipBest");
        Assert.Contains("Crossbow", Words(PopupManager.Top?.Object));
        Escape();
        Assert.Null(Shown("btnEquipBest"));
    }

    [Fact]
    public void OfTheNewPiecesThatMustGrowFirstOnlyTheBestOfASlotIsShownAndThenCallsNoMore()
    {
        // The worn armour is rare but at level 30, so the new ones of higher grade would weaken
        // the hero for now. That is why neither the tab nor a cell calls, and the button just
        // shows the piece.
        var worn = Own("HunterArmor", Rare, 30);
        Rules.OfflineLogic.DoEquip(DBHelper.GetPlayerEquipmentFromDB(worn)!);
        Own("DuelistArmor", Epic, 6);
        Own("TravelerArmor", Epic_1);
        OpenTab();
        Assert.Equal((false, false), (IsCalled(), LoadoutDoor.Row.Sign?.Invoke() is not null));
        Assert.Contains("New piece", Words(Shown("btnEquipBest")?.Object));

        Press("btnEquipBest");
        // The coat is Epic_1 and so goes before the other new armour, which is Epic at level 6.
        Assert.Contains("Traveler's Coat", Words(PopupEquipmentDetail.getInstance().Object));
        Escape();
        Seconds(0.5f);
        Assert.Null(Shown("btnEquipBest"));
        Assert.False(IsCalled());

        static bool IsCalled() => Bag.Exists(IsMarkedAsBetter);
    }

    // By grade the gloves would be better, too, and by the main stat neither is.
    [Fact]
    public void TipTabMarksAndButtonAllMeanWhatMakesTheHeroStronger()
    {
        Wear("TravelerBoots", Exalted, 150);
        Wear("HunterArmor", UnCommon, 20);
        Wear("HunterGloves", Rare, 30);
        var coat = Own("TravelerArmor", Epic);
        Own("DuelistGloves", Epic);
        // Notes the pieces as seen, so that what follows can't come from their being new.
        Rules.Novelty.NoteSeen(DBHelper.GetList<DBPlayerEquipmentItem>().Select(item => item.uid));
        OpenTab();
        Assert.Equal((true, LoadoutDoor.Wear), (IsTipToWear(), LoadoutDoor.Row.Sign?.Invoke()));
        // The epic gloves stay unmarked beside the rare ones at level 30; the coat alone would
        // raise the power.
        Assert.Equal("TravelerArmor", Assert.Single(Bag, IsMarkedAsBetter).equipmentModel?.m_NameCode);

        float before = Data.total_power;
        Press("btnEquipBest");
        Assert.Equal((coat.uid, true), (DBHelper.GetPlayerEquipment().armor, Data.total_power > before));
        // Tip, tab, marks and button have to fall silent together, or one of them would send the
        // player to a tab with nothing to do.
        Assert.Equal((false, null), (IsTipToWear(), LoadoutDoor.Row.Sign?.Invoke()));
        Assert.DoesNotContain(Bag, IsMarkedAsBetter);
        Assert.Null(Shown("btnEquipBest"));

        static void Wear(string name, ItemRarity rarity, int level) =>
            Rules.OfflineLogic.DoEquip(Some(DBHelper.GetPlayerEquipmentFromDB(Own(name, rarity, level))));

        static bool IsTipToWear() => ModeRules.Of(GameMode.StoryMode).HintTerm(isWin: false) == "Ingame/defeat_hint_wear";
    }

    /// <summary>
    /// A cell without the icon counts as unmarked, just like one whose icon is switched off.
    /// </summary>
    static bool IsMarkedAsBetter(BasicSlotItem cell) => cell.Object.FindBelow("iconEquip") is { ActiveSelf: true };

    [Fact]
    public void WhoIsSentToTakeAPieceApartFindsTheLeastOfHisBag()
    {
        Own("OldSword", Rare);
        Own("TravelerBelt", Common, 5);
        Own("Crossbow", Common);
        GoHome();
        GameFeaturesUtils.GoToFeature(GameFeature.ScrapEquipment);
        Assert.Equal(SceneHome.HomeSubScreen.Loadout, Hub.m_CurHomeSubScreen);
        // The crossbow is both common and at level 1. The belt has the same grade but a higher
        // level, and the sword a higher grade.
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
        // The buttons are indexed by the value of their screen, so their order has to match that
        // of the enum.
        var tab = SceneObject.FindAll<UIBottomHome>().Single().listBtn[(int)SceneHome.HomeSubScreen.Loadout];
        var bag = CountFXManager.getInstance().Object.GetInChildren<Engine.Group>()!;
        // The bag is fully visible and sits on the middle of the tab's icon, whichever tab is
        // open.
        Assert.Equal((1, tab.Icon.CanvasCenter), (bag.Opacity, bag.Object.Position));
    }

    [Fact]
    public void TheBagSortsInThreeOrdersAndHasCellsOnlyForWhatIsInView()
    {
        Own("TravelerBoots", Epic);
        Own("TravelerHelmet", Rare, 9);
        Own("OldSword", UnCommon, 5);
        // Five hundred belts beside the three pieces, so a list that made a cell for each piece
        // would go far over the limit of five rows below.
        DBHelper.AddNewItems(Enumerable.Range(0, 500).Select(_ => GearShare.NewPiece("TravelerBelt", Common)));
        OpenTab();
        Assert.Equal("TravelerBoots", Bag[0].equipmentModel?.m_NameCode);

        // Grade is the order at the start, and each press moves on by one, so the third comes back
        // to it. Each of the three pieces is the first in just one order.
        foreach (var (label, first) in new[] { ("By slot", "OldSword"), ("By level", "TravelerHelmet"), ("By grade", "TravelerBoots") })
        {
            Press("btnSort");
            Assert.Equal((label, first), (Words(Shown("btnSort")?.Object)[0], Bag[0].equipmentModel?.m_NameCode));
        }
        Assert.InRange(Bag.Count, BagRow.Columns, 5 * BagRow.Columns);
    }

    [Theory]
    [InlineData(false, "m_BtnHeroes")]
    [InlineData(true, "m_BtnPet")]
    public void TheArrowsPassNoRowOverOnTheWayBetweenTheBagAndTheSlots(bool hasPets, string page)
    {
        if (hasPets) State.SetUnlockedFeature(GameFeature.Pet);
        Own("TravelerGloves");
        OpenTab();
        // One pair of gloves is worn and a second one stored after that, so that there is
        // something both in the slots and in the bag.
        Press("btnEquipBest");
        Own("TravelerGloves");
        OpenTab();
        Tap(Key.Down);
        Focus.Selected = Bag[0].Get<Button>();
        // Two rows lie between the bag and the slots, the merge button's and that of the pages.
        // With pets unlocked the way leads over their button instead of the heroes'.
        foreach (string above in (string[])["btnMerge", page])
        {
            Tap(Key.Up);
            Assert.Equal(above, Focus.Selected?.Object.Name);
        }

        Tap(Key.Up);
        Assert.NotNull(Focus.Selected?.Object.GetInParent<GearSlots>());
        // Down from the slots has to find the same button that Up passed through.
        Tap(Key.Down);
        Assert.Equal(page, Focus.Selected?.Object.Name);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(4)]
    public void ThePadGoesDownTheWholeBagAndUpAgain(int column)
    {
        DBHelper.AddNewItems(Enumerable.Range(0, 41).Select(_ => GearShare.NewPiece("TravelerBelt", Common)));
        Own("merge_material_belt", Epic);
        // Gives a material cell below the pieces, which serves as the end of the way down.
        State.material["belt"] = 12;
        OpenTab();
        var view = Some(Bag[0].Object.GetInParent<ScrollView>());
        Tap(Key.PadDown);
        Focus.Selected = Bag[column].Get<Button>();

        StepThroughBag(Key.PadDown, () => Focus.Selected?.Get<EquipmentMaterial>() is not null);
        StepThroughBag(Key.PadUp, () => Focus.Selected?.Object.GetInParent<ScrollView>() is null);
        // Back at the top the list has to be scrolled back as well, to within 20 of its beginning.
        Assert.InRange(view.Scrolled.Y, 0, 20);

        // As fast as a held key repeats, which is faster than the list glides.
        static void StepThroughBag(Key key, Func<bool> isThere)
        {
            // The bound of 100 taps ends the loop where the mark is stuck, and the assertion then
            // tells where it stopped.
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
        // A uid that belongs to no stored piece, as if the worn weapon had been lost.
        slots.weapon = "lost";
        DBHelper.AddNewItem(slots);
        OpenTab();

        Assert.Equal(["NoSuchThing", "OldSword"], Bag.Select(cell => cell.equipmentModel?.m_NameCode));
        Press("ItemNoSuchThing");
        Assert.False(PopupEquipmentDetail.IsOpen);
        // The lost weapon leaves its slot free, so the sword in the bag can be put on.
        Assert.True(EquipmentUtils.CanEquipSome());
    }

    [Fact]
    public void ChangesOfPowerThatComeTogetherAreToldAsOne()
    {
        GoHome();
        var notice = PopupPowerDelicate.getInstance();
        // A change of 0.001 is too small to be told.
        notice.OnUpdatePower(500, 500.001f);
        Seconds(0.5f);
        Assert.False(PopupPowerDelicate.IsOpen);

        notice.OnUpdatePower(500, 600);
        Seconds(0.1f);
        // Comes 0.1 seconds after the first change, so both are told as one: from 500 over 600 to
        // 750 makes 250.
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
        // The second preview takes the one figure over from the tab. When it is destroyed, the tab
        // has to get its own hero back.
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
        // The visit has to end where it began, on the gear's tab, or the next round wouldn't find
        // the sword's cell.
        AssertLeavesNothing(Visit);

        static void Visit()
        {
            Press("ItemOldSword");
            Press("btnScrap");
            // The first press leaves the page for taking apart, the second the piece's own.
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
            // Checked within the visit as well, since a figure doubled for a moment would be gone
            // again at its end.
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
        // The open tab is the widest, so this also proves that the gear's tab is the one selected.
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
        // The hero is still locked, so the press shows him with the button to unlock and leaves
        // the Knight as the current one.
        Press("ItemHeroNinja");
        Assert.Equal(("Knight", true), (DBHelper.GetCurrentHero()?.m_NameCode, Shown("btnUnlock") is not null));
        Escape();
        Assert.Equal("Knight", Assert.Single(Figures).m_HeroData.m_NameCode);

        DBHelper.SetHeroShard("Ninja", 999);
        Press("ItemHeroNinja");
        Press("btnUnlock");
        SeeThrough(() => !PopupUnlockHero2.IsOpen);
        // Unlocking doesn't choose him either. It takes one more press on his cell.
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

        // The scene has a banner of its own for power, so the home's notice must stay closed or
        // the gain would be told twice.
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
        // The sword was worn while the tab opened and comes back to the bag by this reload. It is
        // still not marked, although it was stored as new.
        Messages.Post(GameEvent.EVENT_RELOAD_EQUIPMENT);
        Seconds(0.5f);
        Assert.Equal(["TravelerBelt"], Marked());

        // Leaving and coming back ends the novelty of what the bag has shown, so just the piece
        // won in between is marked.
        Press("BtnBattle");
        Own("Crossbow");
        Press("BtnLoadout");
        Assert.Equal(["Crossbow"], Marked());
        Assert.Equal(0, belt.onNew);

        static List<string?> Marked() =>
            [.. Bag.Where(cell => cell.Object.Find("iconNewLb") is { ActiveSelf: true }).Select(cell => cell.equipmentModel?.m_NameCode)];
    }

    /// <summary>
    /// Goes by the name of the place instead of a button and waits until the scene stands, so
    /// callers can press at once.
    /// </summary>
    static void OpenScene()
    {
        ActionUtils.DoGoTo("load_out");
        Seconds(1.5f);
    }
}
