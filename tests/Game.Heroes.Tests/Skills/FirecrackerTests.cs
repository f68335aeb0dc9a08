/*
 * Tests the two exploding skills that burst into smaller projectiles: whom the splinters hit, for
 * what share of the damage, and when they vanish. Most tests place dummies, give the skill and
 * count the recorded hits. ThrowOnce keeps the skill to a single use, without which the counts
 * would mean nothing.
 */
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class FirecrackerTests : SkillTest
{
    [Fact]
    public void ItsSplintersReachTheNearestOthersAndNotItsTarget()
    {
        var target = Dummy(1.5f);
        EnemyController[] others = [Dummy(1.5f, 3.5f), Dummy(1.5f, -3), Dummy(4.5f)];
        var tooFar = Dummy(-3.5f);
        ThrowOnce(PerkType.Firecracker, level: 5);
        // The 1 taken off is the first blow on the target. One hit on each of the others gives 3 +
        // 1 - 1 = 3.
        Assert.Equal(3, others.Sum(HitsOn) + HitsOn(target) - 1);
        Assert.InRange(others.Count(other => HitsOn(other) == 1), 2, 3);
        Assert.Equal(0, HitsOn(tooFar));
    }

    [Theory]
    [InlineData(PerkType.Firecracker, new[] { 1f, 1 })]
    [InlineData(PerkType.EndlessExplosion, new[] { 1, 1, 0.5f })]
    public void ALoneTargetTakesOneOfEachGenerationWithoutTheBonusOnFullHealth(PerkType type, float[] shares)
    {
        Stats.m_DmgOnHP = 1;
        Dummy(3);
        float whole = Hero.m_DmgWithBuff * ThrowOnce(type).dmgRatio;
        // Hits are compared in order, as shares of a full blow, so a bonus on any of them would
        // show.
        Assert.Equal(shares, Hits.Select(hit => MathF.Round(hit.Damage / whole, 2)));
    }

    [Fact]
    public void ASplinterFizzlesOutWhenItsTargetHasComeBackAsAnother()
    {
        Dummy(2);
        var other = Dummy(5);
        Give(PerkType.Firecracker);
        PlayUntil(() => InFlight<FirecrackerBullet_Small>().Count > 0);
        other.DoDisappear();
        // The pool hands back the same object, so the splinter can't tell by reference alone that
        // its target is a new enemy.
        Assert.Same(other, Dummy(5));
        Frames(3);
        Assert.Empty(InFlight<FirecrackerBullet>());
        Assert.Single(Hits);
    }

    [Fact]
    public void GearAddsThrowsAndWithoutSpeedTheyBurstAtOnce()
    {
        Dummy(4);
        Gear.m_FirecrackerPlus = 2;
        var launches = Launches(PerkType.Firecracker);
        GiveTuned(PerkType.Firecracker, perk => perk.m_ActivePerkStats[0].speed = 0);
        Frames(4);
        Assert.Equal(3, launches.Count);
        Assert.Empty(InFlight<FirecrackerBullet>());
    }

    ActivePerkStat ThrowOnce(PerkType type, int level = 1)
    {
        var skill = Give(type, level);
        Frames(2);
        // Two frames are enough for the first throw, and the lock then prevents a second one while
        // the splinters land.
        Hero.LOCK_WEAPON = true;
        Seconds(3);
        return skill.m_CurrentSkillStat;
    }
}
