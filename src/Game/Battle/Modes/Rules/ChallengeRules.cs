/*
 * Turns a story world into a trial whose level decides the hardships. OnStartMission writes three
 * flags to RunData from the current challenge, and the enemy properties read them back, so it has
 * to run before the enemies are asked for. The field pays no loot; HintTerm names the prizes of
 * the card after a win, and Report passes the challenge on.
 */
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Meta.Talents;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Startup;

namespace Gildrun.Battle.Modes;

/// <summary>A story world under hardships, which pays nothing on the field.</summary>
public sealed class ChallengeRules : ModeRules
{
    public override bool PlaysStoryWorld => true;

    public override bool AllowsEmergencyBlessings => true;

    public override bool PaysLoot => false;

    public override bool HasGold => false;

    public override bool TemptsNearEnd => true;

    public override int MaxReviveCount => Tuning.CF_SAVE_ME_CHALLENGE_MAX;

    public override bool HasFasterEnemies => RunData.m_EnemyMoveFaster;

    public override bool HasStrongerEnemies => RunData.m_StrongerEnemies;

    public override bool HasDualBosses => RunData.m_DualBosses;

    public override void Brief(InGameBase battle, Action start) =>
        Later.Call(BriefingDelay, () => PopupChallengeRule.getInstance().Show(start), battle.Object);

    /// <summary>Its card pays, and that is where the player arrives.</summary>
    public override string HintTerm(bool isWin)
    {
        // After a defeat, or without a current challenge, there is no prize to name and the usual
        // hint stands.
        if (!isWin || RunData.m_CurrentChallengeModel is not { } played) return base.HintTerm(isWin);

        // The row is found by chapter and mission number together, since the number is searched
        // for only within its chapter's list.
        var trial = DBHelper.GetlistChallengeByChapter(played.m_ChapNumber).Find(row => row.number == played.m_MissionNumber);
        var prizes = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(trial?.rewards).GetListItemRewardData();
        return Texts.Of("Ingame/trial_pays", string.Join(", ", prizes.Select(prize => prize.GetNameAndCount())));
    }

    /// <summary>Each level adds one hardship to those before it.</summary>
    public override void OnStartMission()
    {
        int level = RunData.m_CurrentChallengeModel?.m_MissionNumber ?? 0;
        // Level 1 makes enemies faster, level 2 also stronger, and level 3 adds dual bosses.
        // Without a challenge the level is 0, which clears flags left by an earlier run.
        RunData.m_EnemyMoveFaster = level > 0;
        RunData.m_StrongerEnemies = level > 1;
        RunData.m_DualBosses = level > 2;
    }

    /// <summary>
    /// Counts the run whether it was won or lost.
    /// </summary>
    public override void RecordRun(bool isWin)
    {
        Deeds.Record(Deed.PlayChallengeMode);
        UpgradeUtils.IncreasePlayModeCount(1);
    }

    /// <summary>
    /// Without a current challenge there is nothing to report, and the answer is null.
    /// </summary>
    public override BaseRewardResponse? Report(InGameBase battle, bool isWin, OfferData reward) =>
        RunData.m_CurrentChallengeModel is { } challenge ? OfflineLogic.FinishChallenge(isWin, challenge) : null;

    public override void GoHome() => SceneHome.Open(SceneConfig.SCENE_STORY_MODE, HomeTarget.Trials);
}
