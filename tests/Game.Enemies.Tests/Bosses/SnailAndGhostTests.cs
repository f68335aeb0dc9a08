/*
 * Checks the summoning and the spit of the snails, and the poison that the ghost raises around the
 * hero. The tests let the boss reach the behaviour in question, then watch what it brings onto the
 * field: small enemies, bubbles, warnings or pools.
 */
using System.Numerics;
using Gildrun.Battle.Bosses;
using Gildrun.Battle.Enemies;
using Gildrun.Data;

namespace Gildrun.Tests;

public class SnailAndGhostTests : BossTest
{
    [Theory]
    [InlineData(BossNameCode.act19_snail1, 3)]
    [InlineData(BossNameCode.act24_snail4, 5)]
    public void ASnailOpensWithTheSmallOnesOfItsShell(BossNameCode code, int count)
    {
        var boss = Enter(code, distance: 6);
        var summon = Assert.IsType<Snail4Summon>(boss.m_CurrentSkill);

        PlayUntil(() => summon.enemiesSummoned.Any());

        Assert.Equal(count, summon.enemiesSummoned.Count());
        Assert.All(summon.enemiesSummoned, small => Assert.InRange(Vector2.Distance(small.Position, boss.Middle), 0, 2));
    }

    [Fact]
    public void EveryBubbleOfTheSpitArrivesAtItsPoint()
    {
        var boss = Waiting(BossNameCode.act24_snail4, new(0, 9));
        Scene.m_MissionController.m_MapController.Object.Hide();
        Dictionary<Snail4Bullet, float> missedBy = [];
        // Ends the shooting after one spit, so that a second one can't add to the 14 bubbles
        // counted.
        Start<Snail4ShootBehavior>(boss).OnEndSkill += () => boss.m_CanShoot = false;

        PlayUntil(() =>
        {
            // Overwritten at each check, so what remains for a bubble is its distance when it was
            // last seen flying.
            foreach (var bubble in Bullets.OfType<Snail4Bullet>()) missedBy[bubble] = Vector2.Distance(bubble.Position, bubble.TargetPoint);
            // Without the first condition the wait would end at once, as there are no bullets
            // before the spit.
            return missedBy.Count > 0 && Bullets.Count == 0;
        });

        Assert.Equal(14, missedBy.Count);
        Assert.All(missedBy.Values, distance => Assert.InRange(distance, 0, 0.4f));
    }

    [Fact]
    public void TheGhostGoesToTheMiddleAndRaisesPoisonUnderWarningsThatDieWithIt()
    {
        var fence = RaiseFence();
        // Moves the hero about 3.6 units off the centre, so that a ghost going to him would fail
        // the check of its place.
        Hero.Position += new Vector2(3, -2);
        var boss = Enter(BossNameCode.act28_ghost7);
        PlayUntil(() => boss.m_CurrentSkill is GhostMegaSummon);
        Assert.InRange(Vector2.Distance(boss.Position, fence.m_CenterPos), 0, 0.5f);

        PlayUntil(() => Warnings.Any());
        Seconds(0.9f);
        Assert.Empty(Pools);
        Seconds(2.3f);
        Assert.All(Pools, pool => Assert.True(fence.Encloses(pool.Position)));
        Assert.Contains(Warnings, warning => warning.Position == Hero.m_ZombieTargetAttack.Position);

        // Pools that already lie there may remain. Only new ones, from warnings still open when
        // the ghost dies, are refused.
        var before = Pools;
        boss.m_NotFromGroup = true;
        boss.ForceDie();
        Seconds(1.2f);
        Assert.Empty(Pools.Except(before));
    }

    static IEnumerable<E_SmallWarning> Warnings => SceneObject.FindAll<E_SmallWarning>();
}
