using Gildrun.Battle.Run;
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Battle.Characters;

/// <summary>A skill that belongs to one hero. It fires by itself when the mission starts, and again after each cooldown.</summary>
public abstract class HeroUniqueSkill : HeroActiveSkill
{
    const float CastSeconds = 0.5f;

    float m_FullCooldown;

    /// <summary>Between <see cref="BeginUse"/> and the cooldown that follows.</summary>
    public bool IsUsing { get; private set; }

    // Its cooldown is long, so in a duel it waits until the opponent is in reach.
    protected override bool MayUse =>
        base.MayUse && (!InGameManager.IsPVP() || m_Hero.GetClosestEnemyHeroInRadius(DuelReach) != null);

    public sealed override void SetSkill(PerkModel perk, int level)
    {
        LoadPrefabs();
        base.SetSkill(perk, level);
        LoadConfig();
        UseSkill();
    }

    /// <summary>A level that the perk has no numbers for is ignored.</summary>
    public void SetLevel(int level)
    {
        if (m_SkillData is not { } perk || level < 1 || level > perk.m_ActivePerkStats.Count) return;
        m_Level = level;
        perk.currentStacking = level;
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
        m_FullCooldown = PerkCooldown;
        currentCooldown = m_FullCooldown;
        IsUsing = false;
    }

    /// <summary>For a use that takes time: the button shows it, and nothing is counted until <see cref="EnterCooldown"/>.</summary>
    protected void BeginUse()
    {
        IsUsing = true;
        m_OnUsingSkillForSkillBtn?.Invoke();
    }

    /// <summary>A use that is announced: half a second later comes <see cref="OnCast"/>, and then the cooldown.</summary>
    protected void Cast()
    {
        if (!MayUse || IsUsing) return;
        BeginUse();
        Run(ICast());
    }

    protected virtual void OnCast() { }

    protected override void Tick()
    {
        if (m_Hero.m_OnFreezing || IsUsing) return;
        base.Tick();
        if (!IsUsing && m_FullCooldown > 0) m_OnUpdateCooldownForSkillBtn?.Invoke(currentCooldown, m_FullCooldown);
    }

    IEnumerator<Wait> ICast()
    {
        yield return Wait.Seconds(CastSeconds);
        if (m_Hero.IS_ALIVE) OnCast();
        EnterCooldown();
    }
}
