using Gildrun.Config;

namespace Gildrun.Meta.Rewards;

/// <summary>A hero's skill as a picture to tap.</summary>
public sealed class IconSkill : Component
{
    [Child] Image imageIcon = null!;

    HeroSkill? m_Skill;

    public Action<HeroSkill>? OnClickSkill { get; set; }

    public void SetSkill(HeroSkill skill)
    {
        m_Skill = skill;
        imageIcon.Picture = GameUtils.LoadSkillSprite(skill) ?? Assets.Load<Picture>("ui/power");
    }

    public void OnClick()
    {
        if (m_Skill is not null) OnClickSkill?.Invoke(m_Skill);
    }
}
