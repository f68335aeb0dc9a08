using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Skills;

/// <summary>Whom a hero's skills may hurt: enemies, and in the arena the heroes of the other team.</summary>
public static class Foes
{
    public static Layer Layers => InGameManager.IsPVP() ? EnemyController.Layers | Layer.Hero : EnemyController.Layers;

    /// <summary>The foe that a collider belongs to, if it can be hit now.</summary>
    public static CharacterBase? At(Collider collider, HeroController attacker)
    {
        CharacterBase? foe = collider.Tag switch
        {
            GameTag.ENEMY => collider.Get<EnemyController>(),
            GameTag.HERO when InGameManager.IsPVP() && collider.Get<HeroController>() is { } hero
                && hero.m_PlayTeam != attacker.m_PlayTeam => hero,
            _ => null,
        };
        return foe != null && foe.CanHitted() ? foe : null;
    }

    public static Vector2 MiddleOf(CharacterBase character) => HitBoxOf(character).Position;

    public static SceneObject HitBoxOf(CharacterBase character) => character switch
    {
        EnemyController enemy => enemy.m_HitBox,
        HeroController hero => hero.m_HitBox.Object,
        _ => character.Object,
    };
}
