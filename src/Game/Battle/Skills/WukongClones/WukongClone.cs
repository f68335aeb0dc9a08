using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Skills;

/// <summary>A monkey: it arrives with its special strike, and makes it again after every few plain ones.</summary>
public sealed class WukongClone : WalkingSummon
{
    const string AttackClip = "attack";
    const string SkillClip = "skill";

    /// <summary>The plain strikes between two special ones.</summary>
    public int specialAtk = 3;

    [Child] public PetDmgBox m_DmgBoxSkill = null!;
    [Child] PetDmgBox m_DmgBox = null!;

    int m_AttackCount;

    protected override PetDmgBox StrikeBox => m_Figure.Current().Name == SkillClip ? m_DmgBoxSkill : m_DmgBox;

    protected override string NextStrike()
    {
        bool isSpecial = m_AttackCount >= specialAtk;
        m_AttackCount = isSpecial ? 0 : m_AttackCount + 1;
        return isSpecial ? SkillClip : AttackClip;
    }

    protected override void Deploy()
    {
        base.Deploy();
        m_AttackCount = 0;
    }

    protected override void OnClipEvent(ClipPlay play, string name)
    {
        if (m_CurrentState is PetState.Attack or PetState.Appearing) Strike(StrikeBox);
    }

    protected override IEnumerable<string> Check() => base.Check().Concat(m_Figure.Lacks(AttackClip, SkillClip));
}
