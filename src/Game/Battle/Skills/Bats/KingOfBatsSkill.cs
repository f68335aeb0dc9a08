using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>Dracula's skill: nothing hurts him while a ring of bats drains his foes, and three large ones sweep out of his cape.</summary>
public sealed class KingOfBatsSkill : HeroUniqueSkill
{
    const float UsualInterval = 1;

    [Child] DraculaBigDmgBox m_MainDmgBox = null!;
    [Child] WeaponDamBox[] m_SubDmgBoxes = [];

    /// <summary>Carries the small boxes, from the moment that his cape opens to the end of his clip.</summary>
    [Child] SceneObject m_Sweep = null!;

    string AnimName => m_Level switch { 3 => "skill_5s", 2 => "skill_3s", _ => "skill_1s" };

    public override void UseSkill()
    {
        if (!MayUse || IsUsing) return;
        BeginUse();
        Run(IAttack());
    }

    public override void StopSkill()
    {
        if (IsUsing) OnDoneAttack();
        base.StopSkill();
        m_MainDmgBox.End();
    }

    protected override void LoadConfig()
    {
        m_MainDmgBox.m_AbsorbRate = Named($"absorbRate{m_Level}");
        m_MainDmgBox.Pulse.m_DmgIntervals = Tuned("dmgInterval", UsualInterval);
        foreach (var box in m_SubDmgBoxes)
        {
            box.m_Hero = m_Hero;
            box.m_OwnerSkill = this;
            box.m_MeleeDmgMultiplier = Tuned($"subDmgMultiplier{m_Level}", 1);
        }
    }

    IEnumerator<Wait> IAttack()
    {
        m_Hero.CAN_NOT_DIE = true;
        SoundConfig.getInstance().PlaySoundBats();
        m_MainDmgBox.Arm(m_Hero, perkName, Stat.dmgRatio);
        m_MainDmgBox.StartRadiating(Duration);
        foreach (var box in m_SubDmgBoxes) box.Refresh();

        var clip = m_Hero.DoSkillAttack(AnimName).OnEvent(_ => m_Sweep.Show());
        while (m_MainDmgBox.IS_ACTIVE)
        {
            if (!clip.IsRunning) m_Sweep.Hide();
            yield return Wait.NextFrame;
        }
        OnDoneAttack();
    }

    void OnDoneAttack()
    {
        m_Hero.CAN_NOT_DIE = false;
        m_Hero.EndSkillAttack();
        m_Sweep.Hide();
        EnterCooldown();
    }
}
