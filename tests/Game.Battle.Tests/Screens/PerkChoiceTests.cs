using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class PerkChoiceTests : ScreenTest
{
    const string Ruby = "btnClaimRubyRight", Ad = "btnClaimAdRight", Free = "btnFreeReroll";

    static PopupPerkLevelUp Choice => PopupPerkLevelUp.getInstance();

    [Fact]
    public void OnlyTheFirstOfTwoQuickClicksPicksAndNoRerollCanChangeThePick()
    {
        BecomeVeteran();
        LevelUp();
        var (wanted, levels) = (Choice.m_ListPerks[1], LevelsHeld());
        int before = LevelOf(wanted);
        Assert.False(BattleRuns);

        Click(Choice.Cards.ElementAt(1));
        Assert.False(Shows(Ruby) || Shows(Ad));
        Click(Choice.Cards.First());
        Seconds(1);

        Assert.Equal((before + 1, levels + 1, 2), (LevelOf(wanted), LevelsHeld(), RunData.m_Level));
        Assert.True(BattleRuns && Hero.m_CanControl);
    }

    [Fact]
    public void APressThatWasMeantForTheFightPicksNothing()
    {
        RunData.EnqueueOrder(PopupPerkType.PerkLevelUp);
        PlayUntil(() => PopupPerkLevelUp.IsOpen);
        var card = Choice.Cards.ElementAt(1).Get<Button>()!.Rect.CanvasCenter;
        int levels = LevelsHeld();
        Controls.Click(card);
        Frames(2);
        Controls.PressPointer(card);
        Seconds(0.5f);
        Controls.ReleasePointer(card);
        Seconds(1);
        Assert.Equal((levels, true), (LevelsHeld(), Choice.CanChoose));

        Controls.Click(card);
        Seconds(1);
        Assert.Equal((levels + 1, false), (LevelsHeld(), PopupPerkLevelUp.IsOpen));
    }

    [Fact]
    public void OnASlowMachineNoHastyPressPicksACardThatHasNotTurnedUp()
    {
        RunData.EnqueueOrder(PopupPerkType.PerkLevelUp);
        PlayUntil(() => PopupPerkLevelUp.IsOpen);
        int levels = LevelsHeld();
        for (int frame = 0; frame < 5; frame++)
        {
            Controls.Tap(Key.Enter);
            Stage.Step(0.4f);
        }
        Seconds(2);
        Assert.Equal((levels, true), (LevelsHeld(), Choice.CanChoose));
    }

    [Fact]
    public void NeitherHasteNorASteeringHandBuysARerollAfterTheFirst()
    {
        BecomeVeteran();
        Data.ruby = 1000;
        LevelUp();
        Seconds(1);
        var reroll = Part<Button>(Ruby).Rect.CanvasCenter;
        for (int stroke = 0; stroke < 5; stroke++)
        {
            Controls.PressPointer(reroll - new System.Numerics.Vector2(40, 0));
            Frames(2);
            Controls.ReleasePointer(reroll);
            Frames(2);
        }
        Hammer(reroll, presses: 25, every: 0.2f);
        Assert.Equal(1000, Data.ruby);

        Seconds(1.5f);
        Hammer(reroll, presses: 25, every: 0.2f);
        Assert.Equal(1000 - RerollPrice.After(0), Data.ruby);
    }

    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.5f)]
    public void WhoGoesOnPressingTheFreeRerollBuysNone(float interval)
    {
        BecomeVeteran();
        Data.ruby = 1000;
        DBHelper.AddNewItem(new DBPlayerUpgrade { uid = "talent", upgrade_name = "RerollPerk", level = 1 });
        LevelUp();
        Seconds(1);
        var reroll = Part<Button>(Free).Rect.CanvasCenter + new System.Numerics.Vector2(80, 0);
        Hammer(reroll, presses: 25, interval);
        Assert.Equal((1, 1000), (RunData.m_CountFreeReroll, Data.ruby));
    }

    [Theory]
    [InlineData(2, Key.D3)]
    [InlineData(1, Key.PadRight, Key.PadRight, Key.PadA)]
    [InlineData(1, Key.Space, Key.Escape, Key.Right, Key.Enter)]
    public void KeysAndPadPick(int card, params Key[] keys)
    {
        LevelUp();
        var wanted = Choice.m_ListPerks[card];
        int before = LevelOf(wanted);
        foreach (var key in keys) Tap(key);
        Seconds(1);
        Assert.Equal(before + 1, LevelOf(wanted));
    }

    [Fact]
    public void PaidRerollsRiseInPriceRunOutAndStartAnewWithTheNextOffer()
    {
        BecomeVeteran();
        Tune("perk_max_reroll", "3");
        Data.ruby = 100;
        LevelUp();
        Click(Ruby);
        Seconds(1);
        Assert.Equal(("40", "You have 80"), (Part<Label>("txtRuby").Text, Part<Label>("m_TxtOwned").Text));

        WatchAd(Ad, toItsEnd: false);
        Assert.Equal(("40", 0, false), (Part<Label>("txtRuby").Text, RunData.m_CountRerollAd, BattleRuns));
        WatchAd(Ad);
        Seconds(1);
        Click(Ruby);
        Seconds(1);
        Assert.Equal((20, 80, 1), (Data.ruby, RunData.m_RerollRuby, RunData.m_CountRerollAd));
        Assert.False(Shows(Ruby) || Shows(Ad));
        Assert.Equal("No more rerolls", Part<Button>("btnNoReroll").Caption?.Text);

        Pick();
        LevelUp();
        Assert.False(Shows("btnNoReroll"));
        Assert.Equal("20", Part<Label>("txtRuby").Text);
    }

    [Fact]
    public void ARerollBringsAsManyOtherCardsAsThereAre()
    {
        BecomeVeteran();
        Tune("perk_max_reroll", "99");
        Tune("ruby_reroll", "1");
        Data.ruby = 100;
        RunData.m_PerkSelectTimes = 2;
        LevelUp();
        List<int> others = [];
        for (int rerolls = 0; rerolls < 40; rerolls++)
        {
            var before = Choice.m_ListPerks;
            Click(Ruby);
            Seconds(1);
            others.Add(Choice.m_ListPerks.Except(before).Count());
        }
        Assert.Equal((60, 3), (Data.ruby, others.Min()));
    }

    [Fact]
    public void NoRerollIsSoldOnceThereIsNothingElseToLearn()
    {
        BecomeVeteran();
        RunData.m_PerkSelectTimes = 2;
        for (int i = 0; GameDataManager.GetRandomPerkForLevelUp() is var offer && GameDataManager.HasOtherPerks(offer); i++)
        {
            Assert.True(i < 99);
            RunData.AddPerk(offer[0]);
        }
        LevelUp();
        Seconds(1);
        Assert.False(Shows(Ruby) || Shows(Ad));
        Assert.Equal((true, "No other cards"), (Shows("btnNoReroll"), Part<Button>("btnNoReroll").Caption?.Text));
    }

    [Fact]
    public void PlacesThatNoPerkOfTheseChaptersCanFillTellWhichOneOpensThem()
    {
        Assert.Equal([2, 4], RunData.LaterPlaces(isActive: true));
        Assert.Equal([2, 4], RunData.LaterPlaces(isActive: false));

        foreach (var perk in RunData.m_ListAllPerks.FindAll(perk => perk is { m_Category: PerkCategory.ActiveSkill, IsEvolved: false }))
            for (int level = 0; level < perk.LevelCount; level++) RunData.AddPerk(perk);
        Assert.Equal([2, 4], RunData.LaterPlaces(isActive: true));

        LevelUp();
        Assert.Equal(4, Choice.Object.GetAllInChildren<Label>().Count(label => label.Object.Name == "m_LbChapter" && label.IsLive));
    }

    [Theory]
    [InlineData(1, PerkType.Whetstone, "Evolves in chapter 2")]
    [InlineData(30, PerkType.WingedBoots, "Doesn't evolve yet")]
    [InlineData(31, PerkType.WingedBoots, "Evolves in chapter 34")]
    [InlineData(1, PerkType.OldTome, "Doesn't evolve")]
    public void ACardNamesTheChapterOfAnEvolutionOnlyWhenThatIsNear(int chapter, PerkType perk, string line)
    {
        UserData.SetBestWorld(chapter);
        LevelUp();
        var card = Choice.Cards.First();
        card.SetPerk(DBHelper.GetListPerkModels().Single(model => model.m_PerkName == perk), delayAnim: 0);
        var labels = card.Object.GetAllInChildren<Label>(includeHidden: true);
        Assert.Equal(line, labels.Single(label => label.Object.Name == "m_With").Text);
    }

    [Fact]
    public void ACardNamesAPartnerUntilThatOneHasEvolved()
    {
        LevelUp();
        var card = Choice.Cards.First();
        Assert.Equal((true, "Axe"), LineOf(PerkType.GiantBelt));
        Assert.Equal((true, "Crossbow MagicBall"), LineOf(PerkType.QuickHands));

        PerkType[] parts = [PerkType.GiantBelt, PerkType.QuickHands, PerkType.Axe, PerkType.Crossbow];
        foreach (var part in parts)
            while (LevelOf(Perk(part)) < Perk(part).LevelCount) RunData.AddPerk(Perk(part));
        RunData.AddPerk(Perk(PerkType.RedChopper));
        RunData.AddPerk(Perk(PerkType.RepeaterCrossbow));
        Assert.Equal((false, ""), LineOf(PerkType.GiantBelt));
        Assert.Equal((true, "MagicBall"), LineOf(PerkType.QuickHands));

        (bool IsShown, string Partners) LineOf(PerkType type)
        {
            card.SetPerk(Perk(type), delayAnim: 0);
            card.TurnUp();
            var pictures = card.Object.GetAllInChildren<PerkPartners>().SelectMany(line => line.Object.GetAllInChildren<Image>()).ToList();
            var partners = new[] { PerkType.Axe, PerkType.Crossbow, PerkType.MagicBall }
                .Where(partner => pictures.Exists(icon => icon.Picture == partner.Icon()));
            return (pictures.Count > 0, string.Join(' ', partners));
        }
    }

    [Theory]
    [InlineData(GameMode.StoryMode, PlayType.Standard, 1, "Attack +10%")]
    [InlineData(GameMode.Event, PlayType.BossSlayer, 5, "Attack +55%")]
    [InlineData(GameMode.ClanBattle_Normal, PlayType.Standard, 5, "Attack +55%")]
    public void ACardTellsWhatItsPickBrings(GameMode mode, PlayType play, int levels, string words)
    {
        LevelUp();
        RunData.GoOnAs(mode);
        RunData.m_GameplayType = play;
        var card = Choice.Cards.First();
        int Stars(string row) => card.Object.FindBelow(row)!.Get<Rating>()!.Value;
        foreach (var type in new[] { PerkType.Crossbow, PerkType.Axe, PerkType.Axe, PerkType.Whetstone })
        {
            card.SetPerk(Perk(type), delayAnim: 0);
            int promised = Math.Max(Stars("m_Stars"), Stars("m_AppliedStars"));
            RunData.AddPerk(Perk(type));
            Assert.Equal(LevelOf(Perk(type)), promised);
        }
        Assert.Equal((levels, words), (LevelOf(Perk(PerkType.Whetstone)), card.Object.FindBelow("m_LbPerkInfo")!.Get<Label>()!.Text));
    }

    [Theory]
    [InlineData("(count+1)*20")]
    [InlineData("0-100")]
    public void WithoutEnoughRubiesTheOfferStaysAndANegativePricePaysNobody(string price)
    {
        BecomeVeteran();
        Tune("ruby_reroll", price);
        Data.ruby = 19;
        LevelUp();
        var offer = Choice.m_ListPerks;
        Click(Ruby);
        Assert.NotSame(Choice, PopupManager.Top);
        Assert.Same(offer, Choice.m_ListPerks);
        Assert.Equal(19, Data.ruby);
    }

    [Fact]
    public void ABeginnerSeesNoRerollsAndTheTalentGivesOneForFreeEachRun()
    {
        DBHelper.AddNewItem(new DBPlayerUpgrade { uid = "talent", upgrade_name = "RerollPerk", level = 1 });
        LevelUp();
        Assert.False(Shows(Free) || Shows(Ruby) || Shows(Ad));
        Pick();

        BecomeVeteran();
        LevelUp();
        var offer = Choice.m_ListPerks;
        Assert.False(Shows(Ruby));
        Click(Free);
        Seconds(1);
        Assert.NotSame(offer, Choice.m_ListPerks);
        Assert.True(Shows(Ruby));
        Pick();

        LevelUp();
        Assert.False(Shows(Free));
    }

    [Fact]
    public void TimeRunsUpToItsSpeedOnceTheCardsAreGone()
    {
        Scene.UpdateSwitchX2SpeedState();
        LevelUp();
        Tap(Key.D1);
        PlayUntil(() => BattleRuns);
        var (real, game) = (Clock.RealTime, Clock.Time);
        Seconds(0.5f);
        Assert.InRange((Clock.Time - game) / (Clock.RealTime - real), 0.2f, 0.7f);

        Seconds(0.5f);
        Assert.Equal(2, Clock.Scale);
    }

    [Fact]
    public void LevelUpsAndAChestThatComeTogetherOpenOneAfterAnother()
    {
        int opened = 0, levels = LevelsHeld();
        PopupManager.Shown += _ => opened++;
        RunData.CollectInGameEXP(RunData.m_EXPToLevelUp * 4);
        RunData.EnqueueOrder(PopupPerkType.PerkChest);
        PlayChoosingPerks(() =>
        {
            Assert.InRange(PopupManager.Showing.Count, 0, 1);
            return !InGameManager.IS_SHOWING_POPUP_PERK && !RunData.isLevelingUp;
        }, mostSeconds: 40);

        Assert.True(RunData.m_Level > 2 && BattleRuns);
        Assert.Equal((RunData.m_Level, levels + RunData.m_Level), (opened, LevelsHeld()));
    }

    [Theory]
    [InlineData(PopupPerkType.PerkLevelUp)]
    [InlineData(PopupPerkType.PerkStart)]
    [InlineData(PopupPerkType.PerkInstant)]
    [InlineData(PopupPerkType.PerkChest)]
    [InlineData(PopupPerkType.PerkGoldChest)]
    public void WithNothingToOfferTheBattleGoesOn(PopupPerkType kind)
    {
        var weapon = RunData.m_ListPerks[0];
        weapon.currentStacking = weapon.LevelCount;
        RunData.m_ListAllPerks.RemoveAll(perk => perk.m_PerkName != weapon.m_PerkName);
        RunData.m_ListPerksForLevelUp.Clear();
        RunData.m_InstantPerkTimes = 2;
        RunData.EnqueueOrder(kind);
        Seconds(2);
        Assert.Empty(PopupManager.Showing);
        Assert.True(BattleRuns && Hero.m_CanControl && !InGameManager.IS_SHOWING_POPUP_PERK);
    }

    [Fact]
    public void OwedPicksAreServedInOneShowingAndAnAdBringsTheWholeFirstOffer()
    {
        int levels = LevelsHeld();
        RunData.m_InstantPerkTimes = 2;
        RunData.EnqueueOrder(PopupPerkType.PerkInstant);
        Seconds(1.5f);
        Pick();
        Assert.Equal("Pick a perk (1 left)", Part<Label>("lbGuide").Text);
        Pick();
        Assert.Equal((levels + 2, true), (LevelsHeld(), BattleRuns));

        RunData.EnqueueOrder(PopupPerkType.PerkStart);
        Seconds(1.5f);
        WatchAd(Ad);
        Tap(Key.D1);
        Seconds(1);
        Assert.Equal((levels + 5, true), (LevelsHeld(), BattleRuns));
    }

    [Fact]
    public void AHeroWhoFellJustBeforeTheChoiceStaysDown()
    {
        RunData.EnqueueOrder(PopupPerkType.PerkLevelUp);
        KillHero();
        Seconds(1.5f);
        Pick();
        Assert.True(Hero.IsDead && !Hero.m_CanControl);
    }

    [Fact]
    public void AnAdThatEndsAfterTheRunChangesNothing()
    {
        BecomeVeteran();
        LevelUp();
        Click(Ad);
        Scene.DoMissionFail();
        Seconds(PopupAd.Seconds + 0.5f);
        Click("m_BtnTake");
        Assert.Equal((0, false, true), (RunData.m_CountRerollAd, PopupPerkLevelUp.IsOpen, UIMissionComplete.IsOpen));
    }

    static void Pick()
    {
        Tap(Key.D1);
        Seconds(1.5f);
    }

    void LevelUp()
    {
        RunData.CollectInGameEXP(RunData.m_EXPToLevelUp - RunData.m_InGameEXP);
        PlayUntil(() => PopupPerkLevelUp.IsOpen);
        Seconds(1);
    }
}
