/*
 * Follows a party of heroes up the endless tower, through swaps, falls, revives, thieves and gems,
 * to the payment and the event log. Most tests set the state directly, then let time pass and look
 * at which hero is in play, what is saved and what is paid. Mission.currentRound counts the floors
 * already won, so the floor shown to the player is one higher. Tests about resuming save or close
 * the run, then go through CrashAndClimbOn, after which scene, party and floor are read afresh.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Hud;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class EndlessClimbTests : EndlessTest
{
    /// <summary>For trying heroes out.</summary>
    [Fact]
    public void TheHeroesWhoStandInATestersSceneClimbInPlaceOfThePlayersTeam()
    {
        // The handler has to be in place before Climb builds the scene. It sees other templates
        // being built as well, so it leaves at once unless the root holds the endless mode.
        Template.Built += root =>
        {
            if (root.Get<SceneEndlessMode>() is not { } scene) return;
            scene.IS_TEST_HERO = true;
            foreach (string figure in new[] { "Ninja", "Santa" })
                Template.Load("Hero")?.Instantiate<HeroController>(root)?.m_SkeletonAnim.Data = Assets.Load<FigureData>(figure);
        };
        RunData.ClearMissionData();
        RunData.GoOnAs(GameMode.Endless);
        Climb();

        Assert.Equal(["Ninja", "Santa"], Party.Select(hero => hero.m_HeroData.m_NameCode));
        // The whole party exists in the scene, but only the hero in play is active; the others
        // wait hidden.
        Assert.Equal([true, false], Party.Select(hero => hero.Object.Active));
    }

    [Fact]
    public void ThePartyStandsClearOfTheWordsAboveIt()
    {
        var magnet = Scene.mainGameUI.Object.GetInChildren<BlessingButton>(includeHidden: true)!;
        magnet.UpdateUI(isAvailable: true);
        Seconds(1);
        var chosen = Buttons[0].Object.FindBelow("currentSelectBG")!.Get<Rect>()!.CanvasArea;
        // The centre less half the letter size is the lower edge of the words, which must lie
        // above the top of the marker around the chosen hero.
        Assert.All(magnet.Object.GetAllInChildren<Label>().Where(label => label.IsLive), label =>
            Assert.True(label.Rect.CanvasCenter.Y - label.LetterSize / 2 > chosen.Max.Y, label.Text));
    }

    [Fact]
    public void APartyClimbsOverABossFloorWithASwapAFallAndARevive()
    {
        Assert.Single(Thieves);
        ClimbTo(MissionEndlessController.FloorsToBoss);
        Assert.Empty(Thieves);
        // The list of gem types already used is empty again at the boss floor, so the floors after
        // it can draw on all types anew.
        Assert.Empty(RunData.m_EndlessUsedGemType);
        PlayChoosingPerks(() => Scene.m_Bosses.Count > 0, 8);
        Assert.Contains(Sound.Playing, voice => voice.Clip?.Name == "Audio/Music/sfx_bgm_boss");

        var (first, second, third) = (Party[0], Party[1], Party[2]);
        Controls.Tap(Key.D2);
        Frames(2);
        Assert.Equal((second, true, false), (Hero, second.Object.Active, first.Object.Active));
        // A swap puts the other living heroes on cooldown too, not just the one who left the
        // field.
        Assert.Equal([BtnHeroState.ON_COOLDOWN, BtnHeroState.USING, BtnHeroState.ON_COOLDOWN], Buttons.Take(3).Select(one => one.currentState));

        // While a fall waits for its outcome, the bar is deaf.
        Fell(second);
        // The third button is forced open, so if the key does nothing, only the pending fall can
        // be the cause.
        Buttons[2].SetState(BtnHeroState.CAN_SELECT);
        Controls.Tap(Key.D3);
        Seconds(1);
        Assert.Equal(second, Hero);
        PlayChoosingPerks(() => !Scene.IS_WAIT_REVIVE, 3);
        // The first living hero in party order takes over. That is why the first returns here, the
        // third comes after him, and the revive window opens only when the third falls and nobody
        // is left.
        Assert.Equal(first, Hero);
        Assert.Equal(BtnHeroState.DEAD, Buttons[1].currentState);

        Fell(first);
        PlayChoosingPerks(() => !Scene.IS_WAIT_REVIVE, 3);
        Assert.Equal(third, Hero);
        Data.ruby = 10_000;
        Fell(third);
        PlayChoosingPerks(() => PopupRevive.IsOpen, 3);
        Click("m_BtnRuby");
        Seconds(1);
        Click("BtnRuby");
        PlayChoosingPerks(() => !Scene.IS_WAIT_REVIVE && !InGameManager.IS_PAUSE, 8);
        Assert.Equal((third, true, 1), (Hero, Hero.IS_ALIVE, RunData.m_CountSaveByRuby));

        Hero.CAN_NOT_DIE = true;
        ClimbTo(6);
        Assert.Single(Thieves);
        Assert.Equal(third, Hero);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AGameThatEndsAsOneHeroFallsLeavesTheClimbToTheOthers(bool isClosed)
    {
        // An arbitrary reward that lets the test see whether the run's earnings came through the
        // restart.
        RunData.m_GameReward.ruby = 7;
        Fell(Party[0]);
        Seconds(1);
        // When the window is not closed, nothing here asks for a save, so the fall itself must
        // already have been written down before the crash.
        if (isClosed) Platform.Close();

        CrashAndClimbOn();

        Assert.Equal((false, Party[1], 7), (Party[0].IS_ALIVE, Hero, RunData.m_GameReward.ruby));
    }

    [Fact]
    public void AClimbClosedOverTheLastOfThePartyIsPaidAsIfItHadEnded()
    {
        // Five floors won at 500 gold each make the 2500 expected below.
        Mission.currentRound = 5;
        long gold = Data.gold;
        foreach (var hero in Party)
        {
            Fell(hero);
            // After each of the first two falls another hero steps in; after the last the hero
            // stays the same, and the revive window ends the wait.
            PlayChoosingPerks(() => hero != Hero || PopupRevive.IsOpen, 5);
        }
        Platform.Close();
        KillAndStart();
        // Nothing is resumed here: the next start of the game pays the run out and removes its
        // save.
        Assert.Equal((false, gold + 2500), (GameDataManager.IsSavedMission(), Data.gold));
    }

    [Fact]
    public void WhoHealsOnTheBenchShowsNoNumberOnTheField()
    {
        foreach (var hero in Party)
        {
            hero.m_HeroDataCurrent.m_HP = 1;
            hero.HealHeroRatio(0.5f, showText: true);
        }
        // Each had 1 point left and gained half of his full health, so the ratio lies just above
        // 0.5 for those on the bench as well.
        Assert.All(Party, hero => Assert.InRange(hero.GetHeroHPRatio(), 0.5f, 0.6f));
        Assert.Single(SceneObject.FindAll<TextDMGEffect>(), number => number.Object.Active);
    }

    [Fact]
    public void WhoTakesOverHasWhatTheOthersGoldAndPotionsEarned()
    {
        var next = Party[1].m_HeroData;
        // The bonuses belong to the second hero, while the potion and the gold are taken by the
        // first. One potion at 0.1 gives a speed of 1.1, and 2000 gold at 0.1 gives an attack of
        // 1.2, which is one step for each 1000.
        next.m_SpeedUpOnPotion = next.m_ATKOnGold = 0.1f;
        Hero.HealthPotionPickedUp();
        RunData.CollectCoin(2000);
        Controls.Tap(Key.D2);
        Frames(2);
        Assert.Equal(1.1f, Hero.m_HeroDataCurrent.m_MoveSpeed / next.m_MoveSpeed, 0.001f);
        Assert.Equal(1.2f, Hero.m_HeroDataCurrent.m_Dmg / next.m_Dmg, 0.001f);
    }

    [Fact]
    public void NothingHealsAFallenHeroInAContinuedClimb()
    {
        RunData.AddPerk(Some(GameDataManager.GetPerkData(nameof(PerkType.HerbalTea))));
        Fell(Party[0]);
        Seconds(1);

        CrashAndClimbOn();

        Party[0].m_HeroData.m_RegenOn200Kill = 0.1f;
        // The next kill is the 200th and would set off the healing given just above, unless the
        // fallen hero is passed over.
        RunData.m_KilledEnemiesTotal = 199;
        Place(EnemyNameCode.act1_orc1, Hero.Position + Vector2.One, health: 1).DoDie(1000, DamType.Bullet, true);
        Seconds(6);
        Assert.Equal((0, false), (Party[0].GetHeroHPRatio(), Party[0].IS_ALIVE));
    }

    [Theory]
    [InlineData(1f)]
    [InlineData(4f)]
    [InlineData(5.6f)]
    public void ARunThatIsLeftBetweenTwoFloorsBeginsTheNextOneAnew(float secondsAfterTheBoss)
    {
        ClimbTo(2);
        Seconds(12);
        RunData.m_ATK_Gem = 3;
        Party[1].m_HeroDataCurrent.m_HP = Party[1].m_HeroData.m_HP / 2;
        // Floor 2 counts as won from here on, so a save at any of the three moments must lead to
        // floor 3 and not repeat floor 2.
        Tower.SkipRound();
        Seconds(secondsAfterTheBoss);
        Scene.SaveRun();

        CrashAndClimbOn();

        Assert.Equal((3, 3), (Floor, RunData.m_ATK_Gem));
        Assert.Equal(0.5f, Party[1].GetHeroHPRatio(), 0.05f);
        // The difference is the time spent on the current floor. Near zero, it shows that the 12
        // seconds of floor 2 and the way up were not carried over.
        Assert.InRange(Scene.GetTimer() - RunData.m_TimeStartRoundEndless, 0, 1.5f);
        Assert.Single(Thieves);
        Assert.False(Scene.m_IsFightingBoss);
        // The tower holds its own count of gems besides the one in RunData, and both must agree
        // after a resume.
        Assert.Equal(3, SceneObject.FindAll<EndlessTower>().Single().m_Gem_ATK);
    }

    [Fact]
    public void ARunGoesOnWithWhoWasInPlayAndWithTheGemThatLayOnTheGround()
    {
        Controls.Tap(Key.D3);
        Seconds(6);
        RunData.m_ListPerkBan = [PerkType.Axe];
        RunData.m_PerkLimit = 4;
        string map = Mission.m_MapController.m_MapPartType.ToString();
        // With 1 point of health left, the thief surely falls to the hit and drops his gem, which
        // is saved while it still lies on the ground.
        Thieves[0].m_HP = 1;
        Thieves[0].DoHitted(Hit(1000));
        Frames(3);
        Assert.Contains(Scene.m_ListItemDrops, drop => drop.m_ItemDropType == ItemDropType.EndlessGem);
        Scene.SaveRun();

        CrashAndClimbOn();

        Assert.Equal((1, map, Party[2]), (Floor, Mission.m_MapController.m_MapPartType.ToString(), Hero));
        Assert.Equal(4, RunData.m_PerkLimit);
        Assert.DoesNotContain(RunData.m_ListAllPerks, perk => perk.m_PerkName == PerkType.Axe);
        // A thief who was caught before the save does not come back, or the floor would give a
        // second gem.
        Assert.Empty(Thieves);
        var gem = Assert.Single(Scene.m_ListItemDrops, drop => drop.m_ItemDropType == ItemDropType.EndlessGem);
        Seconds(1);
        gem.DoStartCollected();
        // The gem may be of any of four kinds, so the counters are added up: exactly one of them
        // must have risen by one.
        PlayUntil(() => RunData.m_ATK_Gem + RunData.m_ATK_Speed_Gem + RunData.m_CritRate_Gem + RunData.m_CritDmg_Gem == 1, 3);
    }

    [Fact]
    public void AFloorOnTheStorysGroundHasTheBoxesOfThatWorld()
    {
        (RunData.m_EndlessMapMissionType, RunData.m_CurWorld) = (MissionType.StoryMode, 2);
        // PickSpecific goes by the mission type and world set just above and reports whether it
        // found a map; TakeFloor then builds the floor from it.
        Assert.True(Mission.PickSpecific());
        Tower.TakeFloor();
        Assert.Equal(DBHelper.GetWorldByIndex(2)?.data?.box_config?.box_per_spawn, Mission.m_MapController.m_BoxesPerSpawn);
    }

    [Fact]
    public void AThiefIsNoBossAndNeedNotBeCaught()
    {
        PlayUntil(() => Thieves[0].IS_ALIVE, 4);
        var thief = Thieves[0];
        Scene.ForceKillAllMob();
        Assert.True(thief.IS_ALIVE);
        int bosses = RunData.m_KilledBossTotal;
        thief.DoDie(1000, DamType.Bullet, true);
        // His death neither counts as a boss beaten nor wins the floor, although he is killed in
        // the same way as any enemy.
        Assert.Equal((bosses, false), (RunData.m_KilledBossTotal, MissionEndlessController.IsFloorWon));

        ClimbTo(3);
        // Two floors were left behind, and each used a different type of gem.
        Assert.Equal(2, RunData.m_EndlessUsedGemType.Distinct().Count());
    }

    /// <summary>What was found, 500 gold a floor, and from the seventh floor on a box for each five.</summary>
    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(5, 2500, false)]
    [InlineData(6, 3000, true)]
    public void StoppingPaysForTheFloorsThatWereWon(int floorsWon, int gold, bool hasBox)
    {
        RunData.CollectCoin(40);
        RunData.CollectOffer(new() { ruby = 3 });
        // Stands in for climbing: the floors won are set directly, and the payment goes by this
        // number.
        Mission.currentRound = floorsWon;
        long before = Data.gold, rubies = Data.ruby;
        int items = DBHelper.GetList<DBPlayerEquipmentItem>().Count;

        Click(SceneObject.FindAll<Button>().Single(button => button.Object.Name == "m_BtnFinish"));
        Seconds(1);
        Click("m_BtnLeft");
        PlayUntil(() => UIMissionComplete.IsOpen, 5);

        Assert.Equal(floorsWon > 0, Shows("m_WinPanel"));
        Assert.Contains(Part<Rect>("m_Banner").Object.GetAllInChildren<Label>(), word => word.IsLive && word.Text == $"Floor {floorsWon + 1}");
        Assert.Equal(hasBox, DBHelper.GetList<DBPlayerEquipmentItem>().Count > items);
        // The 40 is what was picked up on the way. With a box the upper bound is 5000 higher, as
        // the box may hold gold too.
        Assert.InRange(Data.gold - before, gold + 40, gold + 40 + (hasBox ? 5000 : 0));
        Assert.Equal(rubies + 3, Data.ruby);
        // The record names the floor that was reached, not the last one won, so stopping with none
        // won still gives 1.
        Assert.Equal(floorsWon + 1, State.GetEndlessData().local_high_score.floor);
    }

    [Fact]
    public void AClimbIsDescribedToTheEventLogWordForWord()
    {
        // The values set here differ from their defaults, so each can be found again in the lines
        // of the log.
        Scene.SetTimer(62.5f);
        Mission.currentRound = 3;
        RunData.m_CurWorld = 4;
        RunData.m_RunID = "run-7";
        RunData.m_KilledEnemiesTotal = 33;
        (RunData.m_DmgReceived, RunData.m_DmgCaused) = (40.5f, 900);
        State.GetGamePlayCountEndless().m_PlayCount = 5;
        Scene.OnClickFinishNow();
        PlayUntil(() => UIMissionComplete.IsOpen);

        string hero = Hero.m_HeroData.m_NameCode;
        string perk = RunData.m_ListPerks[0].m_NameCode;
        // Five empty places; with the one written before them, each perk line always has six.
        const string Nulls = "null | null | null | null | null";
        Assert.Equal(
            [
                $"run_info: 62.5 | win | Endless | 4 | {hero} | 1 | 0 | 1 | Normal",
                "endless_run_info: 62.5 | 4",
                $"list_hero: {string.Join(" | ", Party.Select(one => $"{one.m_HeroData.m_NameCode}-1"))}",
                $"perk_active: {perk} | {Nulls}", $"perk_active_level: 1 | {Nulls}",
                $"perk_passive: null | {Nulls}", $"perk_passive_level: null | {Nulls}",
            ],
            LastEvent("match_end").Take(7).Select(line => $"{line.Key}: {line.Value}"));
        // The first seven lines were compared with their values; of the rest only the names and
        // their order are fixed here, and three values below.
        Assert.Equal(
            "equip equip_level equip_rarity run_id boss_hp boss_time stat_start stat_max stat_end dmgreceive_dmgdeal_monsterkill "
            + "ads_view ruby_spent game_play_count",
            string.Join(' ', LastEvent("match_end").Keys.Skip(7)));
        Assert.Equal(("100", "0", "5 | 1 | 0"),
            (LastEvent("match_end")["boss_hp"], LastEvent("match_end")["boss_time"], LastEvent("match_end")["game_play_count"]));
    }
}
