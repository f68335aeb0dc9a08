using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Battle.Skills;

namespace Gildrun.Battle.Characters;

// Whom it goes for, and when it strikes.
public sealed partial class BasePetController
{
    /// <summary>How near it comes to its place beside the hero.</summary>
    const float AtItsPlace = 0.4f;

    Quarry m_Target;
    float currentAtkCD;

    /// <summary>What it has dealt to enemies so far.</summary>
    public float DamageDealt { get; set; }

    /// <summary>Its target, as long as that is on the field and can be aimed at.</summary>
    public CharacterBase? Target => m_Target.Foe switch
    {
        EnemyController enemy => Foes.IsTarget(enemy) ? enemy : null,
        { } hero => hero.CanFocus() ? hero : null,
        _ => null,
    };

    /// <summary>Seen from its hero, so that several pets do not stand in one heap.</summary>
    public Vector2 PlaceByHero { get; set; }

    public Vector2 PlaceBesideHero => m_Hero.Position + PlaceByHero;

    public bool CanAttack => IS_ALIVE && !IS_FAINTED && currentAtkCD <= 0;

    /// <summary>Whether the hero was so near at the last check that it may look after its own affairs.</summary>
    public bool IsNearHero { get; private set; }

    /// <summary>Whether its target was in reach at the last check.</summary>
    public bool IsNearEnemy { get; private set; }

    public bool CheckDistancePlayer() =>
        IsNearHero = Vector2.DistanceSquared(Position, m_Hero.Position) < m_PetModel.m_SqrFollowRange;

    /// <summary>Whether it has caught up with the hero. Going on to its place, it need not start again at once.</summary>
    public bool CheckBesidePlayer() => IsNearHero = Vector2.Distance(Position, PlaceBesideHero) < AtItsPlace;

    /// <summary>Whether it can strike, and knows whom, without losing its hero.</summary>
    public bool CheckReadyToFight()
    {
        if (!CanAttack || !CheckDistancePlayer()) return false;
        SearchForEnemy();
        return Target is not null;
    }

    public bool CheckEnemyInRange() =>
        IsNearEnemy = Target is { } target && Vector2.DistanceSquared(Position, target.Position) <= m_PetModel.m_SqrAtkRange;

    /// <summary>Goes for the nearest enemy around it, else for the nearest around its hero; in the arena, for the other hero.</summary>
    public void SearchForEnemy()
    {
        float radius = m_PetModel.m_DetectRange;
        CharacterBase? found = InGameManager.IsPVP()
            ? m_Hero.GetClosestEnemyHeroInRadius(float.MaxValue)
            : HeroController.GetClosestInRadius(Position, radius) ?? m_Hero.GetClosestInRadius(radius);
        if (found != null) m_Target = new Quarry(found);
    }

    /// <summary>Plays its attack, whose event looses the shot.</summary>
    public void Attack()
    {
        if (Target is { } target) FacePoint(target.Position);
        currentAtkCD = m_PetModel.m_AtkCD;
        m_CurrentState = PetState.Attack;
        m_SkeletonAnim.Play(AtkClip).AtSpeed(m_PetModel.m_AtkSpeedMultiplier);
    }

    internal void DoSpawnProjectile() => m_AttackSkill.Shoot();
}
