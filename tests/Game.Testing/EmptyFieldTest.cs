using System.Numerics;
using Gildrun.Battle;
using Gildrun.Battle.Enemies;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>An empty field with an unarmed hero who outlasts any test, and a note of every hit that he takes.</summary>
public abstract class EmptyFieldTest : BattleTest
{
    protected readonly List<(float Time, DamModel Hit)> Hurts = [];

    protected EmptyFieldTest()
    {
        Disarm();
        foreach (var prop in SceneObject.FindAll<Prop>()) prop.Object.Hide();
        Hero.m_HeroData.m_HP = Hero.m_HeroDataCurrent.m_HP = 1_000_000;
        Hero.m_HeroDataCurrent.m_Stat_DodgeChance = -1;
        Hero.m_OnHitted += hit => Hurts.Add((Clock.Time, hit));
    }

    protected static Vector2 Chest => Hero.m_ZombieTargetAttack.Position;

    /// <summary>A copy of a template, by its name or written out, at an offset from the hero's middle.</summary>
    protected static T Make<T>(string template, float x = 0, float y = 0) where T : Component
    {
        var found = template.StartsWith('<') ? Template.Define($"Tests/Made{template.GetHashCode():X}", template) : Template.Load(template);
        Assert.NotNull(found);
        GamePrefabManager.CreateRecyleBin(found, 0);
        return Assert.IsAssignableFrom<T>(TrashMan.spawn(found, Chest + new Vector2(x, y))?.GetInChildren<T>(includeHidden: true));
    }

    protected static void Wall(Vector2 middle, Vector2 size) =>
        new SceneObject("Wall") { Layer = Layer.Ground, Tag = GameTag.GROUND, Position = middle }.Add<BoxCollider>().Size = size;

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
