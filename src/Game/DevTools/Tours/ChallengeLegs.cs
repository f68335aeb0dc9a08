using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;

namespace Gildrun.DevTools;

/// <summary>The events' page, and a run at the gold mine.</summary>
public sealed class GoldMineLeg : ModesTourLeg
{
    public override async Task Go(Tour tour)
    {
        await tour.Open<PopupDailyEvent>("btnDailyEvent");
        await PressOnCard<GoldMineMode>(tour, Tour.StartButton);
        await LeaveRun(tour, "gold mine");
        await tour.See<PopupDailyEvent>();
        await tour.Back();
    }
}

/// <summary>The boss raid, from its card.</summary>
public sealed class BossRaidLeg : ModesTourLeg
{
    public override async Task Go(Tour tour)
    {
        await tour.Open<PopupDailyEvent>("btnDailyEvent");
        await PressOnCard<BossRaidMode>(tour, Tour.StartButton);
        await LeaveRun(tour, "boss raid");
        await tour.See<PopupDailyEvent>();
        await tour.Back();
    }
}

/// <summary>The back of the world's card: its rules, a chest, and a run.</summary>
public sealed class DailyChallengeLeg : ModesTourLeg
{
    public override async Task Go(Tour tour)
    {
        await tour.Open<PopupDailyChallengeRule>("m_ToDailyChallengeBtn");
        await tour.SettleAtHome();
        await tour.Reach("challenge of the day", Tour.Shows<DailyChallengeUI>);
        await tour.Press("m_AdvantageTransform");
        await tour.Press("m_DisadvantageTranform");
        await tour.Press("btnChest1");
        await tour.SettleAtHome();
        tour.Expect(DailyChallengeUtils.StepOf(1) > PrizeStep.Ready, "the first chest to be taken");
        await tour.Press("btnStart");
        await LeaveRun(tour, "daily challenge");
        await tour.SettleAtHome();
    }
}

/// <summary>The trials' tab: a prize, the rules of one, and a run.</summary>
public sealed class TrialsLeg : ModesTourLeg
{
    public override async Task Go(Tour tour)
    {
        await tour.Press("BtnChallengeMode");
        await tour.Reach("trials", Tour.Shows<UITrials>);
        await tour.Press("btnClaim");
        await tour.SettleAtHome();
        tour.Expect(TrialUtils.FirstUnclaimed() is null, "the trial's prize to be taken");
        await tour.Open<PopupTrialsDetail>("btnPlay");
        await tour.Press("btnPlay", button => button.Object.GetInParent<PopupTrialsDetail>() is not null);
        await LeaveRun(tour, "trial");
        await tour.Reach("trials", Tour.Shows<UITrials>);
    }
}

/// <summary>The dungeons: a difficulty, a run there and one in an event's own world, both left, and the way back to the events' page.</summary>
public sealed class DungeonsLeg : ModesTourLeg
{
    public override async Task Go(Tour tour)
    {
        await tour.Open<PopupDailyEvent>("btnDailyEvent");
        await PressOnCard<DungeonMode>(tour, "btnEnterDungeons");
        await tour.Reach("dungeons", () => Scenes.Root?.Get<SceneEvent>() is not null);
        await tour.Press("btnDifficult");
        await tour.Press("layoutBtnPlay");
        await LeaveRun(tour, "dungeon");
        await tour.Reach("dungeons", () => Scenes.Root?.Get<SceneEvent>() is not null);
        await PressOnCard<ItemEventWorld>(tour, "btnStartEvent");
        await LeaveRun(tour, "event's own world");
        await tour.Reach("dungeons", () => Scenes.Root?.Get<SceneEvent>() is not null);
        Hand.GoBack();
        await tour.See<PopupDailyEvent>();
        await tour.Back();
    }
}
