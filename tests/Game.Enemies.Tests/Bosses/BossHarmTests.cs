/*
 * Sends the hero into each kind of harmful bullet and pool that a boss brings out, and checks that
 * each one hurt him and none is drawn among his own effects. Things are told apart by their
 * Template: the sets seen and hidden grow while the game plays, felt grows in the m_OnHurt
 * handler, and they are compared after the last behaviour.
 */
using System.Numerics;
using Gildrun.Battle.Bosses;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>Bosses share bullets and pools, so a change for one can make another's attack harmless without a sign.</summary>
public class BossHarmTests : BossTest
{
    const float SecondsOfAnAttack = 4;

    /// <summary>
    /// Pools without damage are left out, since they would be seen but could never be felt.
    /// </summary>
    static IEnumerable<SceneObject> Harmful =>
        [.. Bullets.Select(bullet => bullet.Object), .. Pools.Where(pool => pool.m_Dam > 0).Select(pool => pool.Object)];

    [Theory]
    [MemberData(nameof(BossLifeTests.All), MemberType = typeof(BossLifeTests))]
    public void EachKindOfItsBulletsAndPoolsHurtsAHeroWhoStepsInAndIsNotHiddenByHisOwnEffects(BossNameCode code)
    {
        // The moment of safety after a hit would let one attack hide the next.
        GameConfigManager.getInstance().CF_HERO_IMMORTAL_AFTER_HIT = 0;
        var centre = RaiseFence().m_CenterPos;
        var boss = Enter(code, distance: 3);
        HashSet<Template?> seen = [], felt = [], hidden = [];
        Hero.m_OnHurt += (hit, _) => felt.Add(hit.m_Source?.Template);

        foreach (var behavior in boss.Behaviors.Where(one => one is not (IdleBehavior or SummonBehavior)))
        {
            boss.Position = centre + Vector2.UnitY * 2;
            boss.SwitchBehavior(behavior, false, 0);
            float end = Clock.Time + SecondsOfAnAttack;
            PlayUntil(() =>
            {
                seen.UnionWith(Harmful.Select(thing => thing.Template));
                hidden.UnionWith(Harmful.Where(IsAmongHerosEffects).Select(thing => thing.Template));
                // The hero is moved to the first thing whose kind has not hurt him yet, or waits 3
                // units below the centre. A behaviour is done only when its 4 seconds are over and
                // nothing untried is left.
                var untried = Harmful.FirstOrDefault(thing => !felt.Contains(thing.Template));
                Expose(untried?.Position ?? centre - Vector2.UnitY * 3);
                return Clock.Time > end && untried is null;
            }, 20);
        }
        Assert.Empty(seen.Except(felt).Select(template => template?.Name));
        Assert.Empty(hidden.Select(template => template?.Name));
    }

    static bool IsAmongHerosEffects(SceneObject thing) =>
        thing.GetAllInChildren<Drawable>().Exists(drawable => drawable.Order == Orders.Effects);

    static void Expose(Vector2 at)
    {
        // The point that gets hit is m_ZombieTargetAttack, not Position, so he is moved by the
        // difference. With the target at (0, 1), a thing at (4, 3) moves him by (4, 2).
        Hero.Position += at - Hero.m_ZombieTargetAttack.Position;
        Hero.m_HeroDataCurrent.m_HP = HeroHealth;
    }
}
