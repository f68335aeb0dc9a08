/*
 * Lets a run consist of boss fights: the opening perks are called for before the base class starts
 * the rounds, and the end goes to a clan or a raid screen, depending on the rules of the run.
 */
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Battle.Modes;

/// <summary>A battle of bosses alone. The hero picks his perks at once, and the clock counts only while he fights.</summary>
public abstract class SceneBossMode : RunScene
{
    protected override bool ClockRuns => base.ClockRuns && m_IsFightingBoss;

    protected override float LevelUpSeconds => 1;

    protected override void LoadPrefabs()
    {
        base.LoadPrefabs();
        PopupPerkInstant.getInstance();
    }

    protected override void LayOutField() { }

    protected override void StartRounds()
    {
        Manager.CallInstantPerk(RunData.Rules.PicksAtStart);
        base.StartRounds();
    }

    protected override void ShowResult(bool isWin, long gold, BaseRewardResponse? response, OfferData reward)
    {
        // currentRound counts from zero, so a run that ends in its third fight holds 2 and shows
        // 3.
        var (screen, round) = (UIMissionComplete.getInstance(), m_MissionController.currentRound + 1);
        if (RunData.Rules is ClanRules) screen.ShowClanBattle(isWin, m_Timer, m_KilledEnemies, round, m_CurMission, response, reward);
        else screen.ShowBossRaid(isWin, m_Timer, m_KilledEnemies, round, m_CurMission, response, reward);
    }
}
