using Gildrun.Config;

namespace Gildrun.Battle.Characters;

/// <summary>Shows the hero's unique skill: the seconds until it fires, or that it is at work. It takes no input.</summary>
public sealed class HeroUniqueSkillBtn : Component
{
    [Child] Image m_ImgSkill = null!;
    [Child] Image m_ProgressBar = null!;
    [Child] Label m_LbCountTime = null!;
    [Child] SceneObject m_IsUsingSkillImage = null!;
    [Child] SceneObject m_ImgShadow = null!;

    HeroUniqueSkill? m_SkillData;

    /// <summary>Answers whether it is a skill to show.</summary>
    public bool SetSkillData(HeroUniqueSkill? skill)
    {
        m_SkillData?.ClearSkillBtnCallback();
        if (skill?.m_SkillData is not { m_IsHeroUnique: true }) return false;
        m_SkillData = skill;
        m_ImgSkill.Picture = GameUtils.LoadImgPerkObject(skill.perkName.ToString());
        skill.m_OnUpdateCooldownForSkillBtn = UpdateTimeCount;
        skill.m_OnUsingSkillForSkillBtn = SetIsUsing;
        skill.m_OnSetSkillStateEmpty = SetEmptyState;
        ShowState(skill.IsUsing, isCounting: false);
        return true;
    }

    public void UpdateTimeCount(float time, float fullCooldown)
    {
        ShowState(isUsing: false, isCounting: true);
        time = MathF.Max(time, 0);
        m_LbCountTime.SetSecondsLeft(time);
        m_ProgressBar.Fill = fullCooldown > 0 ? time / fullCooldown : 1;
    }

    public void SetIsUsing() => ShowState(isUsing: true, isCounting: false);

    public void SetEmptyState() => ShowState(isUsing: false, isCounting: false);

    /// <summary>Shades it while the skill may not be used.</summary>
    public void SetCanActive(bool canActive) => m_ImgShadow.SetActive(!canActive);

    void ShowState(bool isUsing, bool isCounting)
    {
        m_IsUsingSkillImage.SetActive(isUsing);
        m_ProgressBar.SetActive(isCounting);
        m_LbCountTime.SetActive(isCounting);
    }
}
