using Gildrun.Battle.Run;
using Gildrun.Battle.Skills;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Characters;

/// <summary>Holds a hero's skills: makes each from its template when he first gains it, and switches them on, up and off.</summary>
public sealed partial class HeroSkillController : Component
{
    public readonly List<HeroActiveSkill> m_ActiveSkills = [];
    public readonly List<HeroEquipmentPerkSkill> m_EquipmentPerkSkills = [];
    public readonly List<HeroUniqueSkill> m_UniqueSkills = [];

    /// <summary>The weapon and the active perks that he has, each with its level.</summary>
    public readonly List<PerkModel> m_ListActiveSkill = [];

    readonly Dictionary<PerkType, HeroActiveSkill> m_SkillDatabase = [];

    public HeroController m_Hero =>
        field ??= Object.GetInParent<HeroController>() ?? throw new InvalidOperationException($"{this} has no hero");
    public HeroActiveSkill? m_WeaponSkill { get; private set; }

    IEnumerable<HeroActiveSkill> SkillsInUse => [.. m_ActiveSkills, .. m_EquipmentPerkSkills, .. m_UniqueSkills];

    public void ResetData()
    {
        DeactiveAllSkill();
        m_Hero.StopRegenerate();
    }

    /// <summary>The hero's own object for a skill, hidden until it is set; null when the game has no such skill.</summary>
    public HeroActiveSkill? GetSkill(PerkType perk)
    {
        if (m_SkillDatabase.TryGetValue(perk, out var known)) return known;
        if (TemplateOf(perk)?.InstantiateHidden(Object).Get<HeroActiveSkill>() is not { } skill) return null;
        Register(perk, skill);
        return skill;
    }

    /// <summary>Makes a skill the one that serves a perk.</summary>
    public void Register(PerkType perk, HeroActiveSkill skill)
    {
        skill.perkName = perk;
        skill.m_Hero = m_Hero;
        m_SkillDatabase[perk] = skill;
    }

    /// <summary>Gives a weapon or an active perk, raises its level, or lets it take the place of those it evolves from.</summary>
    public void ApplyActivePerkSkill(PerkModel perkModel)
    {
        if (!perkModel.IsActive || GetSkill(perkModel.m_PerkName) is not { } skill) return;
        if (m_ListActiveSkill.Find(perk => perk.m_PerkName == perkModel.m_PerkName) is { } owned)
        {
            if (perkModel.IsEvolved) return;
            skill.LevelUp();
            owned.currentStacking = skill.m_Level;
            return;
        }
        if (!perkModel.IsEvolved && m_ListActiveSkill.Count >= GameDataManager.getInstance().m_PerkLimit) return;

        var taken = perkModel.Clone();
        taken.currentStacking++;
        if (perkModel.IsEvolved) RemoveAndReplaceActivePerk(taken);
        else m_ListActiveSkill.Add(taken);
        m_ActiveSkills.Add(skill);
        if (taken.m_Category == PerkCategory.Weapon) m_WeaponSkill = skill;
        skill.SetSkill(taken);
    }

    /// <summary>Loads ahead what he looks like, some cards, and what their skills, his own and his gear's will show.</summary>
    public void PreloadArt(List<PerkModel> cards)
    {
        var icons = cards.Select(card => GameUtils.LoadImgPerkObject(card.m_NameCode));
        var skills = cards.Select(card => card.m_PerkName)
            .Concat(m_Hero.m_HeroData.m_HeroSkills.Select(own => own.skillName))
            .Concat(SkillsOfGear().Select(PerkOf));

        // The figure that his template names stands in until he has his own.
        var lasting = m_Hero.Object.Template?.NamedAssets.Where(asset => asset is not FigureData);
        Assets.PreloadArtOf(
            [lasting, m_Hero.m_SkeletonAnim.Data, m_Hero.m_SkeletonAnim.Weapon, skills.Select(TemplateOf), icons]);
    }

    public void ApplyHeroUniqueSkills()
    {
        foreach (var (name, level) in m_Hero.m_HeroData.m_HeroSkills)
        {
            if (DBHelper.GetPerkModelByPerkNameType(name) is not { } perk) continue;
            if (perk.m_Category == PerkCategory.ActiveSkill && GetSkill(name) is HeroUniqueSkill skill)
            {
                m_UniqueSkills.AddOnce(skill);
                skill.SetSkill(perk.Clone(), Math.Max(level, 1));
            }
            ApplyLevels(perk, 0, level);
        }
    }

    public void ReActivateSkill()
    {
        foreach (var skill in SkillsInUse)
        {
            // One that was ended for good has given up its perk.
            if (skill.m_Level > 0) skill.ActivateSkill();
        }
    }

    /// <summary>Suspends every skill until <see cref="ReActivateSkill"/>.</summary>
    public void DeactiveSkill()
    {
        foreach (var skill in SkillsInUse) skill.DeactiveSkill();
    }

    /// <summary>Ends every skill for good.</summary>
    public void DeactiveAllSkill()
    {
        foreach (var skill in SkillsInUse) skill.DeactivateSkill();
    }

    public void Disarm()
    {
        foreach (var weapon in m_ListActiveSkill.FindAll(perk => perk.m_Category == PerkCategory.Weapon)) GiveUp(weapon);
        m_WeaponSkill = null;
    }

    static Template? TemplateOf(PerkType perk) => Template.Find(DBPerk.SkillPathOf($"{perk}"));

    // The first evolution of a run widens the view, to make room for what it does.
    static void ChangeCameraIfEvolve()
    {
        var run = GameDataManager.getInstance();
        if (run.m_EvolvedSkill || run.m_GameplayType == PlayType.BossSlayer || InGameManager.Battle is not { } battle) return;
        run.m_EvolvedSkill = true;
        var config = GameConfigManager.getInstance();
        var camera = battle.m_CameraController;
        camera.m_CamProps.m_CameraWidth =
            battle.m_IsFightingBoss ? config.CF_CAM_WIDTH_BOSS_WAVE_WITH_MAX : config.CF_CAM_WIDTH_NORMAL_WAVE_WITH_MAX;
        camera.SetCameraProperties(camera.m_CamProps, immediate: false);
    }

    // It takes the place of the first active perk that it needs; the passive ones stay.
    void RemoveAndReplaceActivePerk(PerkModel evolved)
    {
        var bases = evolved.m_PerkCondition.SelectMany(type => m_ListActiveSkill.Where(perk => perk.m_PerkName == type)).ToList();
        m_ListActiveSkill.Insert(bases.Count > 0 ? m_ListActiveSkill.IndexOf(bases[0]) : m_ListActiveSkill.Count, evolved);
        bases.ForEach(GiveUp);
        ChangeCameraIfEvolve();
    }

    void GiveUp(PerkModel perk)
    {
        var skill = m_SkillDatabase[perk.m_PerkName];
        skill.DeactivateSkill();
        m_ActiveSkills.Remove(skill);
        m_ListActiveSkill.Remove(perk);
    }
}
