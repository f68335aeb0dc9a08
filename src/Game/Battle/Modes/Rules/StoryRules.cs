/*
 * Sets the story mode apart from the defaults of ModeRules, mostly by constant answers; a finished
 * run reaches RecordRun through RunRecords.Record, which skips a run ID it has just counted.
 */
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Talents;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Battle.Modes;

/// <summary>A world of the story.</summary>
public sealed class StoryRules : ModeRules
{
    public override bool PlaysStoryWorld => true;

    public override int Stamina => APIHelper.MissionStamina;

    public override bool AllowsEmergencyBlessings => true;

    public override bool OffersMoreGold => true;

    /// <summary>
    /// TemptsAtBoss returns this value unless overridden, so a nearly beaten boss tempts here too.
    /// </summary>
    public override bool TemptsNearEnd => true;

    public override int MaxReviveCount => Tuning.CF_SAVE_ME_STORYMODE_MAX;

    public override void RecordRun(bool isWin)
    {
        Deeds.Record(Deed.PlayMainChapter);
        UpgradeUtils.IncreasePlayModeCount(1);
        // A defeat still counts as a chapter played, but completes no world.
        if (isWin) Deeds.Record(Deed.CompleteWorld, RunData.m_CurWorld);
    }

    public override void AddPrize(OfferData reward, int world, bool isWin) => RunReward.AddWorldReward(reward, world, isWin);

    public override void OnLost() => UserData.SaveCurWorldID(RunData.m_CurWorld, reCalcUserSegment: true);
}
