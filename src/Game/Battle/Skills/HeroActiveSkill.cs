using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>A skill of a hero: once it is set, it counts its cooldown down and uses itself.</summary>
public abstract partial class HeroActiveSkill : Component
{
    const float UsualSight = 10;

    public PerkType perkName;

    /// <summary>The owner, set before the skill is first shown.</summary>
    public HeroController m_Hero = null!;

    public PerkModel? m_SkillData;

    /// <summary>The numbers of the present level, with the run's scale and the family's bonuses in them.</summary>
    public ActivePerkStat m_CurrentSkillStat = new();

    /// <summary>Counted from 1; 0 while the hero does not have the perk.</summary>
    public int m_Level;

    public bool m_Active;

    /// <summary>How far it looks for a target.</summary>
    public float detect_value = UsualSight;

    /// <summary>How far it strikes at size 1, if not as far as it looks.</summary>
    public float m_Reach = UsualSight;

    /// <summary>How fast the clips of its attacks play.</summary>
    public float m_AttackSpeedMultiplier = 1;

    /// <summary>How many of each thing that it puts on the field are made ahead.</summary>
    public int m_PoolSize = 10;

    // For the button of a hero's own skill; the last is told what is left of the cooldown, and its whole length.
    public Action? m_OnUsingSkillForSkillBtn;
    public Action? m_OnSetSkillStateEmpty;
    public Action<float, float>? m_OnUpdateCooldownForSkillBtn;

    protected float currentCooldown;

    public float CurrentCooldown => currentCooldown;

    protected ActivePerkStat Stat => m_CurrentSkillStat;

    /// <summary>How near a duellist has to be to his opponent for it to strike him.</summary>
    public float DuelReach => MathF.Min(detect_value, m_Reach * MathF.Max(Stat.size, 1));

    // In the arena a skill that is given before a round waits for it.
    protected virtual bool MayUse => m_Active && m_Hero.IS_ACTIVE && !InGameManager.IS_ENDED_PVP_ROUND;

    protected bool HeroCanAct => m_Hero.IS_ALIVE && !m_Hero.m_OnFreezing;

    public virtual void LoadPrefabs() { }

    public virtual void ClearSkillBtnCallback()
    {
        m_OnUsingSkillForSkillBtn = null;
        m_OnSetSkillStateEmpty = null;
        m_OnUpdateCooldownForSkillBtn = null;
    }

    public virtual void SetSkill(PerkModel perk) => SetSkill(perk, 1);

    public virtual void SetSkill(PerkModel perk, int level)
    {
        m_SkillData = perk;
        m_Level = level;
        m_CurrentSkillStat = new ActivePerkStat();
        detect_value = perk.m_DetectRange > 0 ? perk.m_DetectRange : UsualSight;
        if (perk.m_ActivePerkStats is { Count: > 0 } rows) SetIncreaseStat(rows[Math.Clamp(level, 1, rows.Count) - 1]);
        ActivateSkill();
    }

    /// <summary>Starts it, or lets it go on after <see cref="DeactiveSkill"/>.</summary>
    public virtual void ActivateSkill()
    {
        m_Active = true;
        Object.Show();
    }

    /// <summary>Takes the perk away.</summary>
    public virtual void DeactivateSkill()
    {
        m_Level = 0;
        m_SkillData = null;
        DeactiveSkill();
    }

    /// <summary>Pauses it; perk and level stay.</summary>
    public virtual void DeactiveSkill()
    {
        m_Active = false;
        StopSkill();
        Object.Hide();
    }

    public virtual void LevelUp()
    {
        if (m_SkillData?.m_ActivePerkStats is { } rows && m_Level < rows.Count) SetIncreaseStat(rows[m_Level++]);
    }

    public abstract void UseSkill();

    /// <summary>Stops what the skill itself has running; what it has thrown flies on.</summary>
    public virtual void StopSkill() => StopRoutines();

    /// <summary>The hero's weapon was locked.</summary>
    public virtual void StopSkillEffect() { }

    /// <summary>The hero's bonus on sizes has changed.</summary>
    public virtual void OnRangeChanged() { }

    public virtual void EnterCooldown() { }

    /// <summary>Takes the numbers of a level. A family adds its own bonuses after this.</summary>
    public virtual void SetIncreaseStat(ActivePerkStat row)
    {
        m_CurrentSkillStat = row.Clone();
        Stat.dmgRatio *= GameDataManager.getInstance().m_PerkScale;
    }

    /// <summary>Reads the perk's named numbers, before the first use.</summary>
    protected virtual void LoadConfig() { }

    /// <summary>Once a frame while the skill's object is shown.</summary>
    protected virtual void Tick()
    {
        if (m_Hero.m_OnFreezing) return;
        if (!m_Hero.IS_ALIVE) StopRoutines();
        else if (m_Active) CountDown();
    }

    protected void CountDown()
    {
        currentCooldown -= Clock.Delta;
        if (currentCooldown <= 0) UseSkill();
    }

    /// <summary>One of the perk's named numbers, unless it is missing or not above 0.</summary>
    protected float Tuned(string key, float otherwise) =>
        m_SkillData?.m_Data.GetValueOrDefault(key) is > 0 and var value ? value : otherwise;

    /// <summary>The same as a whole number.</summary>
    protected int TunedCount(string key, int otherwise) => (int)Tuned(key, otherwise) is > 0 and var count ? count : otherwise;

    /// <summary>A named number as it stands, 0 too; <paramref name="otherwise"/> only when it is missing.</summary>
    protected float Named(string key, float otherwise = 0) => m_SkillData?.m_Data.GetValueOrDefault(key, otherwise) ?? otherwise;

    /// <summary>A named number that counts as 0 when missing, unless the perk has no named numbers at all.</summary>
    protected float Listed(string key, float withoutAny) => m_SkillData is { m_Data.Count: > 0 } ? Named(key) : withoutAny;

    /// <summary>A template or its season skin, with a filled bin.</summary>
    protected Template? Pooled(Template? plain)
    {
        var run = GameDataManager.getInstance();
        string? skin = run.m_SeasonEventAvailable ? run.m_SeasonEventDataConfig?.GetPerkSkinName() : null;
        var template = plain is null || skin is null ? plain : Template.Find($"{plain.Path}_{skin}") ?? plain;
        GamePrefabManager.CreateRecyleBin(template, m_PoolSize);
        return template;
    }

    protected sealed override void OnFrame()
    {
        if (m_Hero != null && !InGameManager.IS_PAUSE) Tick();
    }
}
