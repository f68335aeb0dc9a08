using System.Numerics;
using Gildrun.Battle.Field;
using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>A summons at the event of a clip: one at each of the figure's numbered bones.</summary>
public sealed class Snail4Summon(
    BossController boss, EnemyNameCode enemyToSummon, int summonCount, string boneName, string animationName, string eventName)
    : IceTrollSummon(boss, animationName, eventName, enemyToSummon, summonCount)
{
    protected override IEnumerable<Vector2> Places(MapControllerGenerate map) => Enumerable.Range(1, SummonCount)
        .Select(number => $"{boneName}{number}")
        .Where(bone => Figure.Data?.HasBone(bone) == true)
        .Select(bone => Figure.BonePosition(bone));
}
