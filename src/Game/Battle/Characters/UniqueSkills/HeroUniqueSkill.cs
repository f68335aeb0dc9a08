using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Battle.Characters;

/// <summary>A skill that belongs to one hero. It fires by itself when the mission starts, and again after each cooldown.</summary>
public abstract class HeroUniqueSkill : HeroActiveSkill
{
    float m_FullCooldown;

    /// <summary>Between <see cref="BeginUse"/> and the cooldown that follows.</summary>
    public bool IsUsing { get; private set; }

    public override void SetSkill(PerkModel perk, int level)
    {
        LoadPrefabs();
        base.SetSkill(perk, level);
        UseSkill();
    }

    /// <summary>A level that the perk has no numbers for is ignored.</summary>
    public void SetLevel(int level)
    {
        if (m_SkillData is not { } perk || level < 1 || level > perk.m_ActivePerkStats.Count) return;
        perk.currentStacking = m_Level = level;
        SetIncreaseStat(perk.m_ActivePerkStats[level - 1]);
    }

    /// <summary>It grows by evolving the hero, never during a run.</summary>
    public sealed override void LevelUp() { }

    public override void StopSkill()
    {
        IsUsing = false;
        base.StopSkill();
    }

    public override void EnterCooldown()
    {
        currentCooldown = m_FullCooldown = PerkCooldown;
        IsUsing = false;
    }

    /// <summary>For a use that takes time: the button shows it, and nothing is counted until <see cref="EnterCooldown"/>.</summary>
    protected void BeginUse()
    {
        IsUsing = true;
        m_OnUsingSkillForSkillBtn?.Invoke();
    }

    protected override void Tick()
    {
        if (m_Hero.m_OnFreezing || IsUsing) return;
        base.Tick();
        if (!IsUsing && m_FullCooldown > 0) m_OnUpdateCooldownForSkillBtn?.Invoke(currentCooldown, m_FullCooldown);
    }
}
