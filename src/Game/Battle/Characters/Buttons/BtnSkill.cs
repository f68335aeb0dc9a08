using System.Numerics;
using Gildrun.Config;
using Gildrun.UI;

namespace Gildrun.Battle.Characters;

/// <summary>
/// The button of a skill with charges. It tells of presses and refills one charge with each cooldown; its owner spends them, by
/// lowering <see cref="m_CurCharge"/> and calling <see cref="UpdateChargeState"/>.
/// </summary>
public sealed class BtnSkill : HeroControlBtn
{
    const float IdleIconScale = 1.5f, IdleIconScaleWithCharges = 1.2f;
    const float StickReach = 64;

    public int m_CurCharge;

    /// <summary>It can be used as often as the skill has charges, and then never again.</summary>
    public bool IS_ONE_TIME;
    public bool IS_ENABLE = true;

    /// <summary>The cooldown's shade while no charge is ready, and while there is one.</summary>
    public Color m_ProgressNormal, m_ProgressHighlight;

    [Child] Image m_ImgSkill = null!;
    [Child] CountDownProgress m_Progress = null!;
    [Child] Label m_LbCountTimeNormal = null!;
    [Child] Label m_LbCountTimeSmall = null!;
    [Child] Label m_LbCharge = null!;
    [Child] SceneObject m_ImgShadow = null!;
    [Child] SceneObject m_Joystick = null!;
    [Child] SceneObject m_Knob = null!;

    HeroSkill m_SkillData = new(HeroSkill.NameCode.None, coolDown: 0);
    int m_CountUseSkill;
    bool m_IsHeld;

    public event Action? OnPrepareSkill;
    public event Action? OnActiveSkill;

    /// <summary>Whether its owner allows a use now.</summary>
    public bool CAN_ACTIVE { get; private set; } = true;

    /// <summary>Where the pointer has been drawn from the button, up to length 1.</summary>
    public Vector2 Aim => ((Controls.Pointer - m_Joystick.Position) / StickReach).Limited(1);

    bool IsInService => IS_ENABLE && !(IS_ONE_TIME && m_CountUseSkill < 1);

    public bool CanActive() => IsInService && m_CurCharge >= 1 && CAN_ACTIVE;

    /// <summary>Takes up a skill, with all its charges ready.</summary>
    public void SetSkillData(HeroSkill skill)
    {
        m_SkillData = skill.Clone();
        m_ImgSkill.Picture = GameUtils.LoadSkillSprite(skill) ?? m_ImgSkill.Picture;
        Setup();
    }

    /// <summary>Makes all charges ready, and a one-time skill usable again.</summary>
    public void Setup()
    {
        m_CurCharge = m_CountUseSkill = m_SkillData.m_Charge;
        UpdateChargeState();
    }

    public void UpdateChargeState()
    {
        int most = m_SkillData.m_Charge;
        m_CurCharge = Math.Clamp(m_CurCharge, 0, most);
        m_LbCharge.Text = m_CurCharge > 0 ? $"{m_CurCharge}/{most}" : $"<color=#f00>0</color>/{most}";
        m_LbCharge.SetActive(most > 1);
        if (m_CurCharge < most) StartCoolDown(1);
        UpdateTimeCount(0);
    }

    /// <param name="percentStart">The share of the cooldown that is still to run. One that runs already goes on as it is.</param>
    public void StartCoolDown(float percentStart)
    {
        if (!IsInService) return;

        m_Progress.Get<Image>()?.Color = m_CurCharge > 0 ? m_ProgressHighlight : m_ProgressNormal;
        m_Progress.StartCountDown(m_SkillData.m_CoolDown, percentStart);
    }

    public void SetCanActive(bool canActive)
    {
        CAN_ACTIVE = canActive;
        m_ImgShadow.SetActive(!canActive);
    }

    public void Press()
    {
        if (!CanActive()) return;

        m_IsHeld = true;
        m_Joystick.SetActive(m_SkillData.m_RequireJoystick);
        DoPrepareSkill();
        if (!m_SkillData.m_RequireAim) DoActiveSkill();
    }

    public void Release()
    {
        if (m_IsHeld && m_SkillData.m_RequireAim) DoActiveSkill();
        ResetControl();
    }

    /// <summary>Lets go without firing.</summary>
    public void ResetControl()
    {
        m_IsHeld = false;
        m_Joystick.Hide();
    }

    public void DoPrepareSkill()
    {
        if (CanActive()) OnPrepareSkill?.Invoke();
    }

    public void DoActiveSkill()
    {
        if (!CanActive()) return;

        // Counted first, so that a last use starts no cooldown when the owner spends its charge.
        m_CountUseSkill--;
        m_BtnFX.DoAnimActive();
        OnActiveSkill?.Invoke();
    }

    protected override void OnCreate()
    {
        m_Progress.OnCounting += UpdateTimeCount;
        m_Progress.OnCountDownFinish += () =>
        {
            m_CurCharge++;
            UpdateChargeState();
        };
    }

    protected override void OnDisable() => ResetControl();

    protected override void OnFrame()
    {
        if (m_IsHeld) m_Knob.LocalPosition = Aim * StickReach;
    }

    void UpdateTimeCount(float time)
    {
        bool counts = m_Progress.COUNTING;
        m_LbCountTimeNormal.SetActive(counts && m_CurCharge == 0);
        m_LbCountTimeSmall.SetActive(counts && m_CurCharge > 0);
        (m_CurCharge > 0 ? m_LbCountTimeSmall : m_LbCountTimeNormal).SetSecondsLeft(time);
        m_ImgSkill.Object.LocalScale = new Vector2(counts ? 1 : m_SkillData.m_Charge > 1 ? IdleIconScaleWithCharges : IdleIconScale);
    }
}
