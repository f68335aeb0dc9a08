using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Heroes;

/// <summary>A hero's own skill, to be leafed through by the stars at which it grows; hidden for a hero without one.</summary>
public sealed class HeroSkillCard : Component
{
    [Child] Image m_Icon = null!;
    [Child] Label m_TxtSkill = null!;
    [Child] Label m_TxtDesc = null!;
    [Child] Label m_TxtStars = null!;
    [Child] Button m_BtnPrevSkill = null!;
    [Child] Button m_BtnNextSkill = null!;

    PerkType m_Skill;
    int[] m_Stars = [];
    int m_Index;

    public void SetHero(HeroModel hero)
    {
        var perk = DBHelper.GetHeroConfigByNameCode(hero.m_NameCode)?.perk;
        m_Skill = Enums.Named<PerkType>(perk?.skill_name);
        m_Stars = m_Skill == PerkType.None ? [] : perk?.evolve_levels ?? [];
        Object.SetActive(m_Stars.Length > 0);
        LoadSkill(0);
    }

    public void NextHeroSkillLevel() => LoadSkill(m_Index + 1);

    public void PrevHeroSkillLevel() => LoadSkill(m_Index - 1);

    void LoadSkill(int index)
    {
        if (index < 0 || index >= m_Stars.Length) return;

        int stars = m_Stars[index];
        m_Index = index;
        if (DBHelper.LoadIconHeroSkill(m_Skill, stars) is { } icon) m_Icon.Picture = icon;
        m_TxtSkill.Term = $"Hero/{m_Skill}{stars}";
        m_TxtDesc.Term = $"Hero/desc_{m_Skill}{stars}";
        m_TxtStars.Text = Texts.Of("Hero/StarSkillDesc", stars);
        PageArrows.Show(m_BtnPrevSkill, m_BtnNextSkill, index, m_Stars.Length);
    }
}
