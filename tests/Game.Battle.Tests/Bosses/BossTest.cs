using System.Numerics;
using Gildrun.Battle.Bosses;
using Gildrun.Battle.Enemies;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>An empty battlefield with a hero who neither shoots nor dies.</summary>
public abstract class BossTest : BattleTest
{
    protected const float HeroHealth = 1_000_000, BossHealth = 1000;

    protected BossTest()
    {
        Disarm();
        Hero.m_HeroData.m_HP = Hero.m_HeroDataCurrent.m_HP = HeroHealth;
    }

    /// <summary>A boss above the hero, past its entrance.</summary>
    protected BossController Enter(BossNameCode code, float distance = 4)
    {
        var boss = Assert.IsAssignableFrom<BossController>(Place(code, Hero.Position + new Vector2(0, distance), BossHealth));
        PlayUntil(() => boss.IS_APPEAR_FINISH);
        return boss;
    }

    /// <summary>Has a boss begin its behaviour of a kind now.</summary>
    protected static T Start<T>(BossController boss, float seconds = 0) where T : BossBehavior
    {
        var behavior = boss.Behaviors.OfType<T>().First();
        boss.SwitchBehavior(behavior, seconds > 0, seconds);
        return behavior;
    }

    protected static bool Hit(BossController boss, float damage) => boss.DoHitted(Hit(damage));

    /// <summary>Plays until a behaviour is over, and counts the bullets that were fired meanwhile.</summary>
    protected int ShotsOf(BossBehavior behavior)
    {
        List<E_BulletController> flying = [];
        int shots = 0;
        PlayUntil(() =>
        {
            var now = Bullets;
            shots += now.Except(flying).Count();
            flying = now;
            return !behavior.IS_ACTIVE;
        }, 20);
        return shots;
    }
}
