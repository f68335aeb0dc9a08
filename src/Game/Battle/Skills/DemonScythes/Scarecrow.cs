using System.Numerics;
using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Skills;

/// <summary>A decoy that stands where an enemy fell, draws the mobs around it, and swings its skill's scythe at the nearest.</summary>
public sealed class Scarecrow : Summon
{
    const string AttackClip = "attack_normal";
    const string RoundClip = "attack_evo";
    const float Sight = 10;

    /// <summary>Whether it slashes all around after every few plain swings.</summary>
    public bool allowCircularSlash;

    public int attackCountNum = 3;

    [Child] ShroomProvoke m_Provoke = null!;

    DemonScytheSkill m_Skill = null!;
    Vector2 m_AttackDirection;
    int m_AttackCount;
    float m_Cooldown;

    /// <param name="size">Scales how far it draws mobs.</param>
    public void Deploy(DemonScytheSkill skill, float size)
    {
        m_Skill = skill;
        m_Provoke.SetProvokerArea(m_Hero, size);
        m_AttackDirection = Vector2.UnitX;
        m_AttackCount = 0;
        m_Cooldown = 0;
        Appear(m_AttackDirection);
    }

    protected override void Think()
    {
        m_Cooldown -= Clock.Delta;
        if (m_Cooldown <= 0) Attack();
    }

    protected override void OnClipEvent(ClipPlay play, string name)
    {
        if (m_CurrentState == PetState.Attack) m_Skill.SlashForScarecrow(m_AttackPos.Position, m_AttackDirection, play.Name == RoundClip);
    }

    protected override IEnumerable<string> Check() => base.Check().Concat(m_Figure.Lacks(AttackClip, RoundClip));

    void Attack()
    {
        if (GetClosestInRadius(Sight) is { } target) m_AttackDirection = DirectionTo(target);
        Face(m_AttackDirection);

        bool endsRound = m_AttackCount >= attackCountNum;
        m_AttackCount = endsRound ? 0 : m_AttackCount + 1;
        m_Cooldown = m_Skill.m_CurrentSkillStat.cooldown;
        m_CurrentState = PetState.Attack;
        m_Figure.Play(endsRound && allowCircularSlash ? RoundClip : AttackClip);
    }
}
