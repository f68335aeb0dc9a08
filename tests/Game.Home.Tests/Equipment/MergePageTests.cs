/*
 * Works the merge pages for gear and stones, their results, and the circle in which stones are
 * worn. A test stores pieces or stones, opens a page, waits for it to settle, and then picks by
 * place with Choose or presses buttons, keys and pad. Cells, Gear and Circle are read anew at each
 * use, because a pick re-sorts the list and a merge replaces what is stored. Many checks concern
 * presses that come too early, twice or out of habit, and must neither use up a piece nor change
 * what is worn.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;
using static Gildrun.Data.ItemRarity;
using static Gildrun.Meta.Equipment.ItemFuseStatus;

namespace Gildrun.Tests;

/// <summary>The pages for merging, and the stones' circle, by their buttons.</summary>
public sealed class MergePageTests : HomeTest
{
    const string Gloves = "HunterGloves", Arrow = "ArrowStone";

    static List<DBPlayerEquipmentItem> Gear => DBHelper.GetList<DBPlayerEquipmentItem>();

    /// <summary>
    /// One uid for each of the six sockets, null where it is empty. The first three are for attack.
    /// </summary>
    static List<string?> Circle => DBHelper.GetListEquippedAlchemyStones().ConvertAll(stone => stone?.m_Uid);

    [Fact]
    public void ThePageLocksWhatDoesNotFitAndShowsFirstWhatTheMergeThenMakes()
    {
        DBHelper.ReplaceItems([Piece(Gloves, Epic_1, 4), Piece("MinerGloves", Epic, 20), Piece("merge_material_gloves", Epic),
            Piece(Gloves, Common), Piece("HunterBoots", Common)]);
        int reloads = 0;
        var panel = PanelFuse.Open();
        // Watched from after the opening, so the count shows what the merge and the closing send.
        Messages.Observe(this, GameEvent.EVENT_RELOAD_EQUIPMENT, () => reloads++);
        Seconds(1);
        Assert.Equal([Default, Default, Default, Default, OnLock], Cells<EquipmentModel>().Select(cell => cell.Status));

        // A dear piece is offered last, but may be taken.
        Choose<EquipmentModel>(1);
        Choose<EquipmentModel>(2);
        // A press on a locked cell changes nothing. The open place between the two checked ones is
        // the dear piece, which is passed over.
        Choose<EquipmentModel>(3);
        Assert.Equal([OnCheck, Default, OnCheck, OnLock], Cells<EquipmentModel>().Select(cell => cell.Status));
        // The piece picked first carries the others: giving it back empties the whole selection.
        Choose<EquipmentModel>(0);
        Assert.False(panel.Selection.isListAny());

        // Places refer to the list as it is re-sorted after each pick. The second press on place 1
        // therefore takes another piece instead of giving the first one back.
        foreach (int place in new[] { 1, 1, 2 }) Choose<EquipmentModel>(place);
        // Kept from before the merge, to be compared with what is stored and what the result
        // shows.
        var promised = Words(panel.Object.FindBelow("m_MainStat"));
        Press("btnFuse");
        Assert.Contains("Miner's Gloves", PopupGiveUp.instance?.Message);
        // Enter on the question keeps the pieces: all five are still there and the selection is
        // complete. The merge needs the other button.
        Tap(Key.Enter);
        Seconds(1);
        Assert.Equal((5, true), (Gear.Count, panel.Selection.CheckCanMerge()));
        Press("btnFuse");
        Press("m_BtnLeft");
        var made = Assert.Single(DBHelper.GetListPlayerEquipmentItems(Gloves, (int)Epic_2));
        // The result takes over the highest level of what was used, 20 rather than 4, and the stat
        // that was promised.
        Assert.Equal((20, $"{GearCard.MainStatOf(made)}"), (made.m_Level, promised[^1]));
        Assert.Equal(promised, Words(PopupFusionResult.instance?.Object.FindBelow("m_MainStat")));

        Escape();
        // The rest of the game is told to reload once, when the page closes, and not after the
        // merge itself.
        Assert.Equal((true, 0), (PanelFuse.IsOpen, reloads));
        Escape();
        Assert.Equal(1, reloads);
    }

    [Fact]
    public void ThePageAsksForWhatTheMergeLacksOnlyWhereThePlayerHasIt()
    {
        DBHelper.ReplaceItems([Piece(Gloves, Common), Piece(Gloves, Common), Piece("HunterBoots", Common)]);
        var panel = PanelFuse.Open();
        Seconds(1);
        Choose<EquipmentModel>(0);
        Assert.Contains("Now pick what goes with it", Words(panel.Object));
        Choose<EquipmentModel>(1);
        // Common gloves merge in threes. Both are picked now and no third is owned, so the page no
        // longer asks for a pick.
        Assert.Contains("Nothing goes with it yet", Words(panel.Object));
    }

    [Fact]
    public void WhoComesByAClickToTheGreyMergeAndPressesOnReadsWhatItLacks()
    {
        Own(Arrow, Epic);
        PopupAlchemy.Open();
        Seconds(1);
        // A point beside the middle of the button, to be pressed twice. The first press opens the
        // merge page, and the second meets that page's grey button in the same spot.
        var place = Some(Shown("m_MergeBtn")).Rect.CanvasCenter - new System.Numerics.Vector2(60, 0);
        Hammer(place, presses: 2, every: 1);
        Assert.Equal((true, Texts.Of("Alchemy/merge_guide")), (PanelAlchemyFuse.IsOpen, Toast.instance?.Text));
    }

    [Theory]
    [InlineData(0, 0.2f)]
    [InlineData(2, 0.2f)]
    public void ADoubleClickPicksOnePieceWhereverTheListSortsIt(int place, float seconds)
    {
        DBHelper.ReplaceItems([Piece(Gloves, Epic_1), Piece(Gloves, Epic_1), Piece("MinerGloves", Epic_1), Piece("merge_material_gloves", Epic),
            Piece("MinerGloves", Epic)]);
        var panel = PanelFuse.Open();
        Seconds(1);
        var cell = Cells<EquipmentModel>()[place];
        // Remembered before the clicks, because the cell may show another piece once the list has
        // been re-sorted.
        var picked = cell.Item;
        var point = Some(cell.Get<Button>()).Rect.CanvasCenter;
        Controls.MovePointer(point);
        Seconds(0.1f);
        Hammer(point, presses: 2, seconds);
        // The second click falls on whatever lies there now. It must neither pick that nor give
        // the first piece back.
        Assert.Equal([picked?.m_Uid, null, null], panel.Selection.Selected.Select(piece => piece?.m_Uid));
    }

    [Fact]
    public void WhatDoesNotFitSaysWhy()
    {
        DBHelper.ReplaceItems([Piece("merge_material_gloves", Legendary), Piece(Gloves, Legendary_1), Piece(Gloves, Legendary_2),
            Piece("MinerGloves", Epic_2), Piece(Gloves, Epic_2), Piece(Gloves, Epic_2)]);
        var panel = PanelFuse.Open();
        Seconds(1);

        Press(Shown("listFuseSlot"));
        Assert.Equal(Texts.Of("Equipment/select_merge"), Toast.instance?.Text);
        // The same kind of locked cell answers by situation: nothing picked yet, a wrong grade, no
        // place left, or another name. The test goes through these in turn.
        Assert.Contains("First pick what you want", Answer(Legendary));
        panel.OnSelectItem(PieceOf(Legendary_1));
        Assert.Contains("takes Legendary, not Legendary 2", Answer(Legendary_2));
        // The legendary material completes the set, so the reason changes from the grade to the
        // lack of a free place.
        Choose<EquipmentModel>(1);
        Assert.True(panel.Selection.CheckCanMerge());
        Assert.Contains("Free one first", Answer(Legendary_2));

        panel.Selection.Clear();
        panel.OnSelectItem(PieceOf(Epic_2));
        // At this grade a piece of the same name is needed, so the other gloves are refused
        // despite their equal grade.
        Assert.Contains("the same fits: Hunter", Answer(Epic_2, "MinerGloves"));

        static EquipmentModel PieceOf(ItemRarity rarity) => DBHelper.GetListPlayerEquipmentItems(Gloves, (int)rarity)[0];

        static string? Answer(ItemRarity rarity, string? name = null)
        {
            Seconds(0.1f);
            // Without a name the cell is compared with its own name, so any locked piece of the
            // grade will do.
            Press(Cells<EquipmentModel>()
                .Find(cell => cell.Status == OnLock && cell.Item?.m_Rarity == (int)rarity && (name ?? cell.Item.m_NameCode) == cell.Item.m_NameCode)
                ?.Get<Button>());
            return Toast.instance?.Text;
        }
    }

    [Fact]
    public void WhatTheBadgeOfTheStonesCallsForIsMarkedOnTheirPage()
    {
        for (int count = 0; count < 3; count++) Own(Arrow, Epic);
        Own("OrbStone", Epic);
        PanelAlchemyFuse.Open();
        Seconds(1);
        // A merge is possible and the badge calls, yet there is no button to merge everything, so
        // the marks have to show the way.
        Assert.Equal((true, null), (OfflineLogic.CanFuseAlchemy(), Shown("btnMergeAll")));
        // Three equal stones make a set; the single one of another name stays unmarked.
        Assert.Equal([true, true, true, false], Marks());

        Choose<AlchemyStoneModel>(0);
        // Once a stone is picked its own mark goes, and the two that complete the set keep theirs.
        Assert.Equal([false, true, true, false], Marks());

        static IEnumerable<bool> Marks() =>
            Cells<AlchemyStoneModel>().Select(cell => cell.Object.FindBelow("icon_notice") is { ActiveSelf: true });
    }

    [Fact]
    public void APadAloneMergesASet()
    {
        // The boots have the higher grade but nothing to merge with, so the pad can't just start
        // with the best piece.
        DBHelper.ReplaceItems([Piece("HunterBoots", Epic), .. Enumerable.Range(0, 3).Select(_ => Piece(Gloves, Common))]);
        PanelFuse.Open();
        Seconds(1);

        // The first piece is marked at once, and then what goes with it, wherever that lies.
        Tap(Key.PadUp);
        LayThreeInAndMerge();
        Assert.Equal(((int)UnCommon, true), (Gear.Single(piece => piece.e_name_code == Gloves).rarity, PopupFusionResult.IsOpen));

        Seconds(1);
        Tap(Key.PadA);
        Assert.IsType<PanelFuse>(PopupManager.Top);
        Seconds(1);
        // After the result the mark has to be back on a piece, or a pad alone couldn't go on.
        Assert.Contains(Focus.Selected?.Object, Cells<EquipmentModel>().Select(cell => cell.Object));

        foreach (string stone in new[] { "OrbStone", Arrow, Arrow, Arrow }) Own(stone, Epic);
        PanelAlchemyFuse.Open();
        Seconds(1);
        LayThreeInAndMerge();
        // The stones' result follows a show of its own, so it is waited for instead of expected at
        // once.
        PlayUntil(() => PopupFusionAlchemyResult.IsOpen);

        static void LayThreeInAndMerge()
        {
            for (int press = 0; press < 4; press++)
            {
                Tap(Key.PadA);
                // Three presses lay pieces in and the fourth merges. The longer pause comes before
                // the fourth, because a merge isn't accepted right after its last piece is laid
                // in.
                Seconds(press == 2 ? 1 : 0.5f);
            }
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AWornSetIsWornOnAndABetterSpareOneIsPutOnByOnePress(bool isWorn)
    {
        DBHelper.ReplaceItems(Enumerable.Range(0, 3).Select(_ => Piece(Gloves, Common)));
        GoHome();
        TurnOffersAway();
        if (isWorn) APIHelper.DoEquip(DBHelper.GetPlayerEquipmentFromDB(Gear[0])!);
        // Lets the notice of power from putting the gloves on run out, so it can't be taken for
        // that of the merge.
        Seconds(3);
        PanelFuse.Open();
        Seconds(1);
        for (int place = 0; place < 3; place++) Choose<EquipmentModel>(place);
        Press("btnFuse");
        Seconds(2);
        // A result of worn pieces is worn already and offers no button; a spare one offers it. In
        // neither case is the gain in power told yet.
        Assert.Equal((false, isWorn), (PopupPowerDelicate.IsOpen, Shown("m_BtnEquip") is null));

        Tap(Key.Enter);
        Seconds(1);
        // Enter leads back to the merge page, and the notice still waits. It appears when that
        // page is closed too.
        Assert.Equal((true, false), (PanelFuse.IsOpen, PopupPowerDelicate.IsOpen));
        Escape();
        Seconds(0.6f);
        Assert.Equal(Gear[0].uid, DBHelper.GetPlayerEquipment().gloves);
        Assert.Equal((true, 0), (PopupPowerDelicate.IsOpen, PopupPowerDelicate.instance?.Object.FindBelow("imgArrow")?.Rotation));
    }

    [Fact]
    public void HammeredEnterLaysPiecesInButOnlyWhoHasSeenTheMergeMakesIt()
    {
        DBHelper.ReplaceItems(Enumerable.Range(0, 2).Select(_ => Piece(Gloves, Epic)));
        PanelFuse.Open();
        Seconds(1);
        Tap(Key.Down);
        // Two epic gloves make a set, and twenty presses lay both in but don't merge them: 0.3
        // seconds between presses is too short a time to have seen the result.
        Hammer(presses: 20, every: 0.3f);
        Assert.Equal(2, Gear.Count);
        Seconds(1);
        // After a full second of rest the same key merges.
        Tap(Key.Enter);
        Seconds(1);
        Assert.Single(Gear);
    }

    [Fact]
    public void AResultOfABetterGradeThatWouldWeakenTheHeroIsNotPutOnByEnter()
    {
        // Worn at level 30, while the merge makes an epic pair at level 1: the better grade, but
        // the weaker hero.
        var worn = Piece("MinerGloves", Rare, level: 30);
        DBHelper.ReplaceItems([worn, .. Enumerable.Range(0, 3).Select(_ => Piece(Gloves, Rare))]);
        GoHome();
        TurnOffersAway();
        APIHelper.DoEquip(DBHelper.GetPlayerEquipmentFromDB(worn)!);
        PanelFuse.Open();
        Seconds(1);
        for (int place = 0; place < 3; place++) Choose<EquipmentModel>(place);
        Press("btnFuse");
        Seconds(2);
        Tap(Key.Enter);
        Seconds(1);

        var made = Assert.Single(Gear, piece => piece.rarity == (int)Epic);
        // The new pair could be worn, so Enter has left it off by choice and not because it was
        // barred.
        Assert.True(EquipmentUtils.CanEquipEquipment(DBHelper.GetPlayerEquipmentFromDB(made)!));
        Assert.Equal((false, worn.uid), (PopupFusionResult.IsOpen, DBHelper.GetPlayerEquipment().gloves));
    }

    [Fact]
    public void OfManyThatWouldBeMissedTheDearestAreNamedAndTheRestCounted()
    {
        GoHome();
        // Levels 2 to 6, which with the sword makes six pieces. Four are named and two are
        // counted.
        var raised = Enumerable.Range(2, 5).Select(level => Piece(Gloves, Common, level));
        List<Possession> missed = [.. raised.Append(Piece("SwordOfLight", Common))
            .Select(row => Possession.Of(DBHelper.GetPlayerEquipmentFromDB(row)!, []))];

        // Not awaited, since the question stays open and nobody answers it here.
        Farewell.AskAsync(missed, "Gone.", "Merge").Forget("Asking");

        // The sword comes first although it was added last and has no levels; the gloves follow
        // from level 6 downwards.
        Assert.StartsWith("<b>Sunrise Sword", PopupGiveUp.instance?.Message);
        Assert.Contains("Lv. 6", PopupGiveUp.instance?.Message);
        Assert.EndsWith("and 2 more\n\nGone.", PopupGiveUp.instance?.Message);
    }

    [Fact]
    public void TheQuestionSpeaksOfLevelsOnlyWhereThereAreSome()
    {
        // Both are at level 1, so nothing that was spent on levels would be lost and the message
        // ends with the plain warning.
        DBHelper.ReplaceItems([Piece("OldSword", Epic), Piece("SwordOfLight", Epic)]);
        PanelFuse.Open();
        Seconds(1);
        for (int press = 0; press < 2; press++) Choose<EquipmentModel>(1);
        Press("btnFuse");
        Assert.EndsWith("\n\nThe merge uses this up for good.", PopupGiveUp.instance?.Message);
    }

    [Theory]
    [InlineData(Rare, true)]
    [InlineData(Epic, false)]
    public void AStoneThatOnlyGivesMoreHealthHasNoNewAbility(ItemRarity merged, bool hasAbility)
    {
        // The parameter is the grade of the stones laid in. Three rare ones make an epic with a
        // new ability, three epic ones a stone that just gives more health.
        for (int count = 0; count < 3; count++) Own("TorchStone", merged);
        PanelAlchemyFuse.Open();
        Seconds(1);
        for (int place = 0; place < 3; place++) Choose<AlchemyStoneModel>(place);
        Press("btnFuse");
        // The question about dear stones doesn't come for every grade, so it is answered where it
        // appears.
        if (PopupGiveUp.IsOpen) Press("m_BtnLeft");
        PlayUntil(() => PopupFusionAlchemyResult.IsOpen);
        Assert.Equal(hasAbility, PopupFusionAlchemyResult.instance?.Object.FindBelow("m_NewSkillBox")?.ActiveSelf);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void MergeAllPressedTwiceShowsItsResultOnceAlsoWhenItIsCutShort(bool cutShort)
    {
        DBHelper.ReplaceItems(Enumerable.Range(0, 9).Select(_ => Piece(Gloves, Common)));
        int pages = 0;
        // Counts the result pages as they are shown, since a second one could close again before
        // the end.
        PopupManager.Shown += popup => pages += popup is PopupChestOpen2 ? 1 : 0;
        PanelFuse.Open();
        Seconds(1);
        var button = Some(Shown("btnMergeAll"));
        button.Press();
        // Pressed again with no frame in between, before the page could hide the button.
        button.Press();
        // Nine common pairs make three of the next grade and those make one rare. It is stored
        // before any show has played.
        Assert.Equal((int)Rare, Assert.Single(Gear).rarity);

        Seconds(0.5f);
        if (cutShort) Escape();
        PlayUntil(() => PopupChestOpen2.IsOpen);
        Seconds(0.3f);
        // Presses meant for the show must not close the result unread.
        Hammer(presses: 4, every: 0.2f);
        Assert.True(PopupChestOpen2.IsOpen);
        Seconds(3);
        SeeThrough(() => PopupManager.Top is PanelFuse);
        Assert.Equal((1, null), (pages, Shown("btnMergeAll")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AStoneIsStoredBeforeItsShowWhichTakesNoSecondMerge(bool leaves)
    {
        for (int count = 0; count < 6; count++) Own(Arrow, Rare);
        var panel = PanelAlchemyFuse.Open();
        Seconds(1);
        for (int place = 0; place < 3; place++) Choose<AlchemyStoneModel>(place);
        panel.ClickFuse();
        // Neither this nor the next call may touch the other three stones while the show runs:
        // three of grade 2 remain beside the one of grade 3.
        panel.ClickFuse();
        panel.ClickFuseAll();
        Assert.Equal([2, 2, 2, 3], DBHelper.GetListPlayerAlchemyItems().Select(stone => stone.m_Rarity).Order());

        if (leaves) Escape();
        Seconds(2);
        // Leaving during the show drops the result page, but the merged stone is already stored.
        Assert.Equal((!leaves, false), (PopupFusionAlchemyResult.IsOpen, PopupMessage.IsOpen));
    }

    [Fact]
    public void TheChooserSaysWhatEachStoneDoesOrWillDo()
    {
        Own(Arrow, Rare);
        Own(Arrow, Legendary);
        PopupEquipAlchemyStone.getInstance().ShowItem(AlchemySlotType.ATK_Slot_1, "");
        Seconds(1);
        var words = Words(PopupEquipAlchemyStone.instance?.Object);
        // The legendary stone lists both of its abilities. The rare one has neither yet and names
        // the first together with the grade that brings it.
        Assert.Contains("Compass arrows fly 20% faster\nCompass arrows: +1", words);
        Assert.Contains("Epic: Compass arrows fly 20% faster", words);
    }

    [Fact]
    public void TheChooserLeavesWornStonesWhereTheyAreAndRefusesASecondOfAName()
    {
        string better = Own(Arrow, Epic).uid;
        Own(Arrow, Rare);
        string other = Own("OrbStone", Common).uid;
        PopupAlchemy.Open();
        Seconds(1);
        Equip("SlotAlchemyATK1", row: 0);
        Assert.Equal([better, null, null, null, null, null], Circle);
        Assert.Contains("+7", Words(PopupAlchemy.instance?.Object));

        // Row 1 is the second stone of the name already worn. It is refused even in another
        // socket, and the circle stays as it was.
        Equip("SlotAlchemyATK3", row: 1);
        Assert.Contains(Texts.Of("Alchemy/cannot_equip"), Words(Toast.instance?.Object));
        Press("btnGetMore");
        Escape();
        Escape();
        // Row 0 is now the common stone of another name, ahead of the rare one that can't be put
        // in.
        Equip("SlotAlchemyATK2", row: 0);
        Assert.Equal([better, other, null, null, null, null], Circle);

        // The list of all stones ticks those two.
        Press("m_MyStonesBtn");
        Seconds(1);
        var ticked = SceneObject.FindAll<AlchemySlotItem>().Where(cell => cell.Object.FindBelow("iconIsEquipped") is { ActiveSelf: true });
        Assert.Equal([better, other], ticked.Select(cell => cell.alchemyModel?.m_Uid));

        static void Equip(string socket, int row)
        {
            Press(SceneObject.FindActive(socket)?.GetInChildren<Button>());
            // The button is looked for within the row, since each row has one of the same name.
            Press(Shown("m_EquipBtn", Part<RecyclingList>("m_AlchemyEquipAdapter").CellAt(row)));
        }
    }

    [Theory]
    [InlineData(Arrow, 0)]
    [InlineData("HeartStone", 3)]
    public void TheTutorialLeadsTheFirstStoneToASocketOfItsKind(string name, int socket)
    {
        DBHelper.AddNewItem(Piece(Gloves, Common));
        GameFeaturesUtils.GetListNewFeatureUnlock().ForEach(GameFeaturesUtils.SetUnlockFeature);
        string stone = Own(name, Common).uid;
        // Set once the pieces are stored and the features unlocked, so the tutorial finds them
        // when the home opens.
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOULD_SHOW_TUT, true);
        GoHome();

        var bot = new Bot();
        // The bot stops where the chooser opens, after at most 3600 frames. The last press is the
        // player's.
        for (int frame = 0; frame < 60 * 60 && !PopupEquipAlchemyStone.IsOpen; frame++)
        {
            bot.Act();
            Stage.Step();
        }
        Seconds(1);
        // The tutorial counts as done at this point and its mask is gone, so leaving here wouldn't
        // start it again.
        Assert.Equal((true, false), (TutorialMgr.IsTutorialOpened("Alchemy"), PopupTutorialMask.m_IsTutShowing));
        Press("m_EquipBtn");
        // An attack stone goes into the first socket of the circle, the other kind into index 3,
        // the first one after the three for attack.
        Assert.Equal(stone, Circle[socket]);
    }

    [Fact]
    public void BackFromTheChoiceOfAnotherStoneLeadsToTheOneInTheCircle()
    {
        var stone = Own(Arrow, Epic);
        APIHelper.DoEquip(Some(DBHelper.GetPlayerAlchemyStoneFromDB(stone)), AlchemySlotType.ATK_Slot_1);
        PopupAlchemy.Open();
        Seconds(1);
        Press(SceneObject.FindActive("SlotAlchemyATK1")?.GetInChildren<Button>());
        // The chooser opens over the stone's own page, so Escape goes back one page at a time.
        Press("btnReplace");
        Assert.IsType<PopupEquipAlchemyStone>(PopupManager.Top);
        Escape();
        Assert.IsType<PopupAlchemyStoneDetail>(PopupManager.Top);
        Escape();
        Assert.IsType<PopupAlchemy>(PopupManager.Top);
    }

    [Fact]
    public void ByKeysEachPressFillsTheNextPlaceOfTheCircleAndNoneIsLostOnARow()
    {
        foreach (string stone in new[] { Arrow, "OrbStone" }) Own(stone, Epic);
        PopupAlchemy.Open();
        Seconds(1);

        // The first one only shows the mark.
        for (int press = 0; press < 5; press++)
        {
            Tap(Key.Enter);
            Seconds(1);
        }
        Assert.Equal(2, Circle.Count(stone => stone is not null));
        // The rows of abilities can't be reached by keys, where a press would do nothing.
        Assert.DoesNotContain(Focus.Reachable(), control => control.Object.Get<AlchemyPerkItem>() is not null);
    }

    [Fact]
    public void HammeredEnterTakesNoStoneOutOfTheCircleNorPutsAnotherIntoItsPlace()
    {
        var worn = Own(Arrow, Epic);
        APIHelper.DoEquip(Some(DBHelper.GetPlayerAlchemyStoneFromDB(worn)), AlchemySlotType.ATK_Slot_1);
        Own("OrbStone", Rare);
        PopupAlchemy.Open();
        Seconds(1);
        Tap(Key.Down);
        // Puts the mark straight on the filled socket, so that Enter opens the stone's page with
        // its buttons for taking out and replacing.
        Focus.Selected = SceneObject.FindActive("SlotAlchemyATK1")?.GetInChildren<Button>();
        Tap(Key.Enter);
        Assert.IsType<PopupAlchemyStoneDetail>(PopupManager.Top);

        // Press by press, since the one after the next might put it back.
        for (int press = 0; press < 8; press++)
        {
            Hammer(presses: 1, every: 0.4f);
            Assert.Equal(worn.uid, DBHelper.GetPlayerEquipment().atk_alchemy_1);
        }
    }

    [Fact]
    public void AHundredVisitsLeaveNothingBehind()
    {
        Own(Arrow, Rare);
        AssertLeavesNothing(Visit);

        static void Visit()
        {
            Popup[] pages =
            [
                PanelFuse.Open(), PopupAlchemy.Open(), PanelAlchemyItem.Open(), PanelAlchemyFuse.Open(), PopupInventory.Open(),
                PopupUserProfile.Open(), PopupChestReview.Open(),
            ];
            // One Escape for each page opened. The check for an empty top then shows that none was
            // skipped or opened another.
            for (int left = pages.Length; left > 0; left--) Tap(Key.Escape);
            Seconds(0.5f);
            Assert.Null(PopupManager.Top);
        }
    }

    static DBPlayerEquipmentItem Piece(string name, ItemRarity rarity, int level = 1) => GearShare.NewPiece(name, rarity, level);

    static DBPlayerAlchemyStoneItem Own(string name, ItemRarity rarity)
    {
        var row = StoneShare.NewStone(name, rarity);
        DBHelper.AddNewItem(row);
        return row;
    }

    /// <summary>
    /// In reading order, and without the cells that aren't live, so that an index means a place on
    /// the screen.
    /// </summary>
    static List<FuseWrapper<T>> Cells<T>() where T : class => [.. SceneObject.FindAll<FuseWrapper<T>>()
        .Where(cell => cell.IsLive)
        .OrderByDescending(cell => cell.Object.Position.Y).ThenBy(cell => cell.Object.Position.X)];

    /// <summary>
    /// Looks the cells up at each call, since a pick may have moved them.
    /// </summary>
    static void Choose<T>(int index) where T : class => Press(Cells<T>()[index].Get<Button>());
}
