using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Skills;

/// <summary>A shadow that stands still and throws steadily at the nearest foe. Its time includes its appearance.</summary>
public sealed class NinjaClone : Summon
{
    const string ThrowClip = "attack";
    const float Sight = 10;
    const float SightInArena = 100;

    /// <summary>The shuriken leaves at once, so the clip is played from the end of its wind-up.</summary>
    const float WindUpSeconds = 0.2f;

    /// <summary>The seconds from one throw to the next.</summary>
    public float m_FireRate = 1;

    ShadowClonesSkill m_Skill = null!;
    float m_ThrowsAt;

    public void Deploy(ShadowClonesSkill skill)
    {
        m_Skill = skill;
        Appear(new Vector2((int)m_Hero.m_TowardDirect, 0));
        DiesAt = Clock.Time + m_Duration;
    }

    protected override void Deploy()
    {
        base.Deploy();
        m_ThrowsAt = Clock.Time + m_FireRate;
    }

    protected override void Think()
    {
        if (Clock.Time < m_ThrowsAt) return;
        m_ThrowsAt += m_FireRate;
        if (GetClosestInRadius(InGameManager.IsPVP() ? SightInArena : Sight) is not { } target) return;

        var direction = DirectionTo(target);
        Face(direction);
        m_CurrentState = PetState.Attack;
        m_Figure.Play(ThrowClip).From(WindUpSeconds);
        m_Skill.ShootShuriken(m_AttackPos.Position, direction);
    }

    protected override IEnumerable<string> Check() => base.Check().Concat(m_Figure.Lacks(ThrowClip));
}
