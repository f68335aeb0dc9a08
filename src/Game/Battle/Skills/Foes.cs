using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>Whom a hero's skills may hurt: enemies, and in the arena the heroes of the other team.</summary>
public static class Foes
{
    public static Layer Layers => InGameManager.IsPVP() ? EnemyController.Layers | Layer.Hero : EnemyController.Layers;

    /// <summary>The foe that a collider belongs to: an enemy who can be hit now, or the opponent, who swallows what does not hurt him.</summary>
    public static CharacterBase? At(Collider collider, HeroController attacker) =>
        collider.Tag == GameTag.HERO && InGameManager.IsPVP() ? Opponent(collider.Get<HeroController>(), attacker) : EnemyAt(collider);

    public static EnemyController? EnemyAt(Collider collider) =>
        collider.Tag == GameTag.ENEMY && collider.Get<EnemyController>() is { } enemy && enemy.CanHitted() ? enemy : null;

    /// <summary>The hero, if he is of the other team.</summary>
    public static HeroController? Opponent(HeroController? hero, HeroController attacker) =>
        hero != null && hero.m_PlayTeam != attacker.m_PlayTeam ? hero : null;

    /// <summary>Whether a skill may aim at it.</summary>
    public static bool IsTarget(EnemyController enemy) =>
        enemy is { IsLive: true, CAN_GET_DAM: true, m_CurrentState: not ZombieState.Die } and not E_Fence && enemy.CanFocus();

    /// <summary>The nearest enemy within a radius of a point; in the arena, the hero's opponent.</summary>
    public static CharacterBase? Nearest(HeroController hero, Vector2 from, float radius)
    {
        if (!InGameManager.IsPVP()) return HeroController.GetClosestInRadius(from, radius);
        var opponent = hero.GetClosestEnemyHeroInRadius(float.MaxValue);
        return opponent != null && Vector2.Distance(from, opponent.Position) <= radius ? opponent : null;
    }

    public static bool IsBoss(CharacterBase foe) => foe is EnemyController { m_ZombieData.m_EnemyRank: EnemyRank.Boss };

    public static Vector2 MiddleOf(CharacterBase character) => HitBoxOf(character).Position;

    public static SceneObject HitBoxOf(CharacterBase character) => character switch
    {
        EnemyController enemy => enemy.m_HitBox,
        HeroController hero => hero.m_HitBox.Object,
        _ => character.Object,
    };
}
