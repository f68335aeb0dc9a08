using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Characters;

// His figure: clips, weapon and the effects around him.
public sealed partial class HeroController
{
    // Higher tracks lie over lower ones.
    const int PoseTrack = 1, SkillTrack = 6, HitTrack = 10, AttackTrack = 15;

    /// <summary>The speed at which the run clip's feet keep to the ground.</summary>
    const float StrideSpeed = 3;
    const float HitRumble = 0.1f, DeathRumble = 0.4f;
    const float KillingBlowLingers = 5, LessonSeconds = 5;

    [Child] public Figure m_SkeletonAnim = null!;

    /// <summary>Mirrored with him when he faces left.</summary>
    [Child] public SceneObject m_SkeletonHolder = null!;
    [Child] public HeroEquipmentManager m_EquipManager = null!;
    [Child] FlashingEffect m_Flash = null!;
    [Child] SceneObject m_BloodOnHitted = null!;
    [Child] SceneObject m_FXHPUp = null!;
    [Child] SceneObject m_Magnet = null!;
    [Child] SceneObject m_LevelUpAnimation = null!;
    [Child] SceneObject m_BubbleAnchor = null!;

    public Action<WeaponModel>? m_OnUpdateWeapon;
    public Action? m_OnWin;

    public WeaponModel m_CurrentWeapon { get; private set; } = new();

    CharacterBubbleChat? BubbleChat => field = field != null ? field : CharacterBubbleChat.Over(m_BubbleAnchor);
    int Pose => (int)m_CurrentWeapon.m_Pose;

    /// <summary>The weapon's attack clip; it carries an event of the same name at the moment of the strike.</summary>
    public string GetWeaponAnimByPose() => HeroAnimUtils.GetAttackAnim(Pose);

    /// <summary>Takes up the weapon of his live stats.</summary>
    public void UpdateWeapon()
    {
        m_CurrentWeapon = m_HeroDataCurrent.m_Weapon.Clone();
        SetAnimPose();
        m_OnUpdateWeapon?.Invoke(m_CurrentWeapon);
        m_EquipManager.EquipWeapon(m_CurrentWeapon, m_HeroDataCurrent.m_SkinWeaponName);
    }

    /// <summary>Changes only what his weapon looks like.</summary>
    public void ReplaceWeaponImage(WeaponModel weapon, string skin)
    {
        m_HeroDataCurrent.m_SkinWeaponName = skin;
        m_EquipManager.EquipWeapon(weapon, skin);
    }

    public void StopWeaponEffect() => m_SkillsController.m_WeaponSkill?.StopSkillEffect();

    public ClipPlay DoAnimAttack(float timeScale = 1) => PlayOver(GetWeaponAnimByPose(), AttackTrack).AtSpeed(timeScale);

    public ClipPlay DoSkillAttack(string animName, float timeScale = 1, bool loop = false) =>
        PlayOver(animName, SkillTrack, loop).AtSpeed(timeScale);

    public void EndSkillAttack() => m_SkeletonAnim.ClearTrack(SkillTrack);

    public void DoWin()
    {
        if (m_CurrentState is HeroState.Die or HeroState.Win) return;
        StopControl();
        m_CurrentState = HeroState.Win;
        m_OnWin?.Invoke();
    }

    /// <summary>Leaves nothing of him but his figure, which then also moves while the game's clock stands.</summary>
    public void StandOnScreen()
    {
        StopControl();
        foreach (var part in Object.Children) part.SetActive(part == m_SkeletonHolder);
        m_SkeletonAnim.RealTime = true;
    }

    public void DoDance() => Dance(appearsFirst: false);

    public void DoAppearAndDance() => Dance(appearsFirst: true);

    /// <summary>Slows the battle for some real seconds, to savour a boss's end.</summary>
    public void DoCanKillBossEffect()
    {
        InGameManager.DoSlowMotionStart();
        Later.CallInRealTime(KillingBlowLingers, InGameManager.DoSlowMotionEnd, Object);
    }

    public void DoMagnetFX() => m_Magnet.Replay();

    public void DoLevelUpFX() => m_LevelUpAnimation.Replay();

    public void ShowFXHPUp() => m_FXHPUp.Replay();

    public void HideFxHpUp() => m_FXHPUp.Hide();

    /// <param name="timeLife">In seconds; with 0 the bubble stays.</param>
    public void ShowTextBubble(string txt, float timeLife) => BubbleChat?.ShowChatBubble(txt, timeLife);

    public void ShowTextBubbleTutorial(TutorialItem tutItem, float timeLife) => BubbleChat?.ShowChatBubble(tutItem, timeLife);

    /// <summary>Says what has just happened, once in a player's life. Answers whether he does.</summary>
    public bool Teach(TutorialItem lesson)
    {
        if (UserData.GetIsFinishTutItem(lesson)) return false;

        ShowTextBubbleTutorial(lesson, LessonSeconds);
        UserData.SaveIsFinishTutItem(lesson, true);
        return true;
    }

    public void EndTextBubbleTutorial(TutorialItem tutItem, float timeLeft) => BubbleChat?.EndHint(tutItem, timeLeft);

    void Dress()
    {
        Object.LocalScale = new Vector2(m_HeroData.m_Stat_SizeScale);
        m_SkeletonAnim.Data = GameUtils.LoadHeroSkeletonDataAsset(m_HeroData) ?? m_SkeletonAnim.Data;
        m_EquipManager.SetSkin(m_HeroData.m_SkinName);
        UpdateWeapon();
        PlayState();
    }

    void HandleStateChanged(HeroState newState)
    {
        if (newState == m_CurrentState) return;
        m_CurrentState = newState;
        PlayState();
    }

    void PlayState()
    {
        if (IsDead)
        {
            m_SkeletonAnim.Rest();
            m_SkeletonAnim.Play(HeroAnimUtils.DIE_ANIM);
        }
        else if (m_IsRunning) m_SkeletonAnim.Play(HeroAnimUtils.RUN_ANIM, loop: true).AtSpeed(m_HeroDataCurrent.m_MoveSpeed / StrideSpeed);
        else m_SkeletonAnim.Play(HeroAnimUtils.IDLE_ANIM, loop: true);
    }

    void SetAnimPose() => m_SkeletonAnim.Play(HeroAnimUtils.GetPoseAnim(Pose), track: PoseTrack, blend: 0);

    ClipPlay PlayOver(string clip, int track, bool loop = false) => IsDead ? default : m_SkeletonAnim.Play(clip, loop, track);

    // A finished clip would hold its last pose over his running.
    void ClearFinishedClip(ClipPlay play)
    {
        if (play.Track > PoseTrack && !m_SkeletonAnim.Current(play.Track).IsRunning) m_SkeletonAnim.ClearTrack(play.Track);
    }

    void AnimHitted()
    {
        PlayOver(HeroAnimUtils.HITTED_ANIM, HitTrack);
        m_Flash.Flash();
    }

    void Bleed()
    {
        m_BloodOnHitted.Replay();
        SoundConfig.getInstance().PlaySoundHeroHurt();
        Vibrate(HitRumble);
        if (Tuning.ENABLE_UI_HITTED_EFFECT) m_HeroControlEventHandler?.m_BloodScreen.DoHitted();
    }

    void Vibrate(float seconds)
    {
        if (!IS_AI_CONTROLLED) InGameManager.VibrateDevice(seconds);
    }

    void Dance(bool appearsFirst)
    {
        DoIdle();
        m_CurrentState = HeroState.Dance;
        m_CanControl = false;
        m_RigidBody.Simulated = false;
        m_SkeletonAnim.Rest();
        SetAnimPose();
        if (appearsFirst) m_SkeletonAnim.Play(HeroAnimUtils.APPEAR);
        m_SkeletonAnim.Queue(HeroAnimUtils.GetDanceAnim(Pose));
        m_SkeletonAnim.Queue(HeroAnimUtils.IDLE_ANIM, loop: true);
    }
}
