/*
 * Rules for an endless climb paid for in stamina, where the floor reached matters more than
 * winning: Outcome shows the floor, and Report sends floor and time without saying whether the run
 * was won.
 */
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>The tower, floor after floor.</summary>
public sealed class EndlessRules : ModeRules
{
    public override bool CanFinishEarly => true;

    public override int Stamina => Tuning.CF_ENDLESS_STAMINA;

    public override bool RoundsClockAtBoss => false;

    public override bool TemptsAtBoss => true;

    public override string Title(int world) => Texts.Of("GameFeatures/EndlessMode");

    /// <summary>Every climb ends some day. What counts is where.</summary>
    public override string Outcome(bool isWin, int round) => Texts.Of("Endless/floor_number", round);

    public override string PrizeTerm(bool isWin) => "Endless/gold_for_floors";

    public override void RecordRun(bool isWin) => Deeds.Record(Deed.PlayEndlessMode);

    /// <summary>
    /// The current round counts from zero, so one is added: a climb that ends in round 9 is
    /// reported as floor 10.
    /// </summary>
    public override BaseRewardResponse? Report(InGameBase battle, bool isWin, OfferData reward) =>
        OfflineLogic.FinishEndless(battle.m_MissionController.currentRound + 1, battle.m_Timer, reward);

    public override void GiveBack()
    {
        // Returns the same Stamina that the mode names as its price, so the two cannot drift
        // apart.
        OfflineLogic.Grant(new OfferData { stamina = Stamina }, "endless_refund");
        Toast.Show(Texts.Of("Endless/cannot_start"));
    }

    public override void GoHome() => SceneHome.Open(SceneConfig.SCENE_ENDLESS, nameof(GameFeature.EndlessMode));
}
