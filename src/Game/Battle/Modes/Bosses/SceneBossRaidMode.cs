/*
 * Plays a row of boss rounds on the mission that CreateMission builds; the goal popup, the
 * progress bar and the match report read the bosses back from it through Raid. The popup gets
 * StartRounds as its callback, so the fights begin once it has closed. A boss leaves a health kit
 * only while another round is to come.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Battle.Hud;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Startup;

namespace Gildrun.Battle.Modes;

/// <summary>One boss after another: the daily raid, and the usual stages of a clan's expedition.</summary>
public sealed class SceneBossRaidMode : SceneBossMode
{
    const float BelowMiddle = 2.06f;

    /// <summary>His bosses come to the middle.</summary>
    protected override Vector2 HeroStartPos =>
        new(0, Map.m_MapExpandType == MapExpandType.Square ? -Map.Inside.Height / 4 : -BelowMiddle);

    /// <summary>
    /// The cast holds because CreateMission builds this very type; change both together, and read
    /// this only once the mission exists.
    /// </summary>
    MissionBossRaidController Raid => (MissionBossRaidController)m_MissionController;

    /// <inheritdoc cref="SceneStoryMode.Open"/>
    public static void Open() => OpenScene(SceneConfig.SCENE_BOSS_RAID_MODE);

    public override void OnEnemyDie(EnemyController enemy)
    {
        base.OnEnemyDie(enemy);
        // Skipped for an enemy outside the groups, for one below boss rank, and in the last round,
        // after which there is no fight left to heal for.
        if (enemy.m_NotFromGroup || enemy.m_ZombieData.m_EnemyRank != EnemyRank.Boss || Raid.IsLastRound) return;
        DropItemOnBossKilled(enemy, RewardType.health_kit);
    }

    protected override MissionStoryModeController CreateMission(MapFile level) =>
        MissionStoryModeController.Create<MissionBossRaidController>(level, m_MapParent);

    protected override void DoOpenMissionObjective() =>
        PopupMissionObjective.getInstance().ShowTextNormal(Raid.RoundCount, StartRounds, ObjectiveSeconds);

    protected override void SetProgressBar()
    {
        // With four bosses the segments end at 0.25, 0.5, 0.75 and 1; without the cast to float
        // the division would drop its fraction.
        var ends = Enumerable.Range(1, Raid.RoundCount).Select(boss => new SegmentProgress(1, (float)boss / Raid.RoundCount));
        mainGameUI.m_LevelProgressBar.SetSegments([.. ends]);
    }

    protected override void WelcomeBack(Action goOn) => goOn();

    protected override void ContinueRounds()
    {
        base.ContinueRounds();
        Manager.CallInstantPerk();
    }

    protected override MatchReport DescribeFights(MatchReport report)
    {
        report.Bosses(Raid.RoundCount);
        if (RunData.Rules is ClanRules) report.Add("boss_id", [.. Raid.m_ListBoss.Select(boss => (object)(int)boss)]);
        return report.HeroHealth(Raid.RoundCount);
    }
}
