using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Enemies.Bullets;
using Gildrun.Battle.Run;

namespace Gildrun.Tests.Battle.Enemies;

/// <summary>An empty field with an unarmed hero who outlasts any test, and a note of every hit that he takes.</summary>
public abstract class ArenaTest : BattleTest
{
    protected readonly List<(float Time, DamModel Hit)> Hurts = [];

    protected ArenaTest()
    {
        Disarm();
        foreach (var prop in SceneObject.FindAll<Prop>()) prop.Object.Hide();
        Hero.m_HeroData.m_HP = Hero.m_HeroDataCurrent.m_HP = 1_000_000;
        Hero.m_HeroDataCurrent.m_Stat_DodgeChance = -1;
        Hero.m_OnHitted += hit => Hurts.Add((Clock.Time, hit));
    }

    protected static Vector2 Chest => Hero.m_ZombieTargetAttack.Position;

    protected static List<E_BulletController> Bullets => [.. SceneObject.FindAll<E_BulletController>().Where(bullet => bullet.IS_ALIVE)];

    protected static DamModel Hit(float dam) => new() { m_Dam = dam, m_InstanceID = InGameManager.getInstance().GenDamInstanceID() };

    /// <summary>An enemy whose middle is at an offset from the hero's.</summary>
    protected static EnemyController Beside(EnemyNameCode kind, float x, float y = 0, float? health = null)
    {
        var enemy = Place(kind, Chest + new Vector2(x, y), health);
        enemy.Position += enemy.Position - enemy.Middle;
        return enemy;
    }

    /// <summary>The same, but it does not walk.</summary>
    protected static EnemyController Standing(EnemyNameCode kind, float x, float y = 0, float? health = null)
    {
        var enemy = Beside(kind, x, y, health);
        enemy.m_MoveSpeed = 0;
        return enemy;
    }
}
