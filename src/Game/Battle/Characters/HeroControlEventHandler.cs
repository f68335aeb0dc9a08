using System.Numerics;
using Gildrun.Core;

namespace Gildrun.Battle.Characters;

/// <summary>The hero's part of the battle screen: the player's steering, the unique skill's button and the flash of a hit.</summary>
public sealed class HeroControlEventHandler : Component
{
    [Child] public BloodScreen m_BloodScreen = null!;
    [Child] public HeroUniqueSkillBtn m_HeroUniqueSkillBtn = null!;
    [Child] Stick m_MoveJoystick = null!;

    /// <summary>The player only watches.</summary>
    public bool IS_AUTO;

    /// <summary>Where keys, pad and stick point, of length 1 however gently they do; zero at rest.</summary>
    public Vector2 m_AxisVector => IS_AUTO || !IsLive ? Vector2.Zero : Controls.Axis.Normalized();

    public void StartControl() => this.Show();

    public void StopControl() => this.Hide();

    public void ResetControl() => m_MoveJoystick.Release();

    public void ShowBtnMove(bool isShow) => m_MoveJoystick.SetActive(isShow);

    /// <summary>Shows the skill on the button; without a unique skill there is no button.</summary>
    public void SetHeroActiveSkill(HeroUniqueSkill? skill) => m_HeroUniqueSkillBtn.SetActive(m_HeroUniqueSkillBtn.SetSkillData(skill));

    // The setting can change behind a pause.
    protected override void OnEnable()
    {
        var chosen = (JoystickType)GameSetting.getInstance().JOYSTICK_TYPE;
        m_MoveJoystick.Mode = Enum.IsDefined(chosen) ? chosen : JoystickType.Floating;
    }
}
