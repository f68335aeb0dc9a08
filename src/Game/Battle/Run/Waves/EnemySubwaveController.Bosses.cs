/*
 * Places the bosses of a subwave in one row. SpawnBoss takes the subwave's groups, lets
 * CompanionOf find a partner if there is only one, and hands each group its point, stats and size;
 * the group's Place then does the spawning and the counting.
 */
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

// Bosses stand side by side across their arena.
public sealed partial class EnemySubwaveController
{
    const int GiantEveryRounds = 5;
    const int LastOrdinaryBoss = 1999;

    void SpawnBoss()
    {
        var tuning = GameConfigManager.getInstance();
        // The round is counted from 0 here, so giants come when m_CurRound is 4, 9 or 14.
        bool giants = RunData.IsEndless && (RunData.m_CurRound + 1) % GiantEveryRounds == 0;
        var (buff, size) = giants ? (tuning.CF_ENDLESS_BOSS_BUFF_VALUE, tuning.CF_ENDLESS_BOSS_SIZE_BUFF_VALUE) : (1, 1);

        // A companion is as strong as the boss whom it joins.
        var row = m_Groups.ConvertAll(group => (Group: group, Kind: group.m_EnemyData));
        if (row is [var alone] && CompanionOf(alone.Group) is { } companion) row.Add((companion, alone.Kind));

        // A wave that can place nobody at all is noticed by its tally.
        if (m_Groups.Exists(group => group.CanPlace) && m_Groups.Exists(group => !group.CanPlace))
            InGameManager.Battle?.PassOver($"A part of {m_Wave.Object.Name}");

        for (int place = 0; place < row.Count; place++)
        {
            // A group without a row is skipped but keeps its place, so the others do not close up.
            if (row[place].Kind is not { } kind) continue;

            var at = BossFight.PlaceInRow(Map, place, row.Count);
            var stats = RunData.GetBossStats(kind, Minute).WithStrength(value => value * buff) * RunData.Rules.BossScale;
            row[place].Group.Place(new(at, HeroPosition), stats, size);
        }
    }

    EnemyGroupController? CompanionOf(EnemyGroupController boss)
    {
        // Outside endless mode the companion is the same group, which then stands in the row twice
        // and is placed twice.
        if (!RunData.IsEndless) return RunData.Rules.HasDualBosses ? boss : null;

        var codes = Enum.GetValues<BossNameCode>().Where(code => code != BossNameCode.None && (int)code <= LastOrdinaryBoss).ToList();
        Dice.Shuffle(codes);
        // Groups are made one by one, only until one can be placed; each code tried in vain leaves
        // a warning in the log.
        return codes
            .Select(code => new EnemyGroupController(boss.m_EnemyGroupData.With(code), m_Tally))
            .FirstOrDefault(group => group.CanPlace);
    }
}
