using System.Numerics;
using Gildrun.Battle.Bosses;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>An empty battlefield with a hero who neither shoots, dodges nor dies.</summary>
public abstract class BossTest : BattleTest
{
    protected const float HeroHealth = 1_000_000, BossHealth = 1000;

    protected BossTest()
    {
        Disarm();
        Hero.m_HeroData.m_HP = Hero.m_HeroDataCurrent.m_HP = HeroHealth;
        Hero.m_HeroDataCurrent.m_Stat_DodgeChance = -1;
    }

    protected static List<E_PoisonousSmoke> Pools => [.. SceneObject.FindAll<E_PoisonousSmoke>().Where(pool => pool.IS_ACTIVE)];

    /// <summary>Raises the fence, and puts the hero in the middle of it.</summary>
    protected static BossFence RaiseFence()
    {
        var map = Scene.m_MissionController.m_MapController;
        BossFight.RaiseFence(map);
        Hero.Position = map.m_BossFence.m_CenterPos;
        return map.m_BossFence;
    }

    /// <summary>A boss that stands at some way from the hero, and waits to be told what to do.</summary>
    protected BossController Waiting(BossNameCode code, Vector2 way)
    {
        var boss = Enter(code, way.Length());
        Start<IdleBehavior>(boss, 1000);
        boss.Position += Hero.m_ZombieTargetAttack.Position + way - boss.Middle;
        return boss;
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
