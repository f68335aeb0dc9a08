/*
 * Keeps one slot of the party in step with its hero through a small state machine. SetHero ties
 * the slot to the hero's health and death events, and SetState turns a state into icons, a grey
 * face and a shown or hidden health bar. A cooldown begins in EnterCooldown, runs down as the
 * owner calls UpdateCDTimer, and ends in CAN_SELECT. A press only goes out through
 * m_OnClickSwitchHero; the slot does not change its own state for it.
 */
using Gildrun.Battle.Characters;
using Gildrun.Config;

namespace Gildrun.Battle.Hud;

/// <summary>One hero of the party on the battle's screen: his face, his health, and when he can take over.</summary>
public sealed class BtnHeroInGame : Component
{
    const float Pulse = 0.12f, PulseSeconds = 0.5f;

    /// <summary>The bar's handler for a press that counts.</summary>
    public Action<BtnHeroInGame>? m_OnClickSwitchHero;

    [Child] Group m_Face = null!;
    [Child] Image heroImg = null!;
    [Child] SceneObject currentSelectBG = null!;
    [Child] SceneObject cooldownBG = null!;
    [Child] SceneObject canSelectIcon = null!;
    [Child] SceneObject m_DeadIcon = null!;
    [Child] BloodBar m_BloodBar = null!;
    [Child] Label m_CooldownText = null!;
    [Child] SceneObject m_Key = null!;
    [Child] Label m_KeyOnPad = null!;

    /// <summary>It stands for a hero of the party.</summary>
    public bool IS_USING { get; set; }

    public HeroController? hero { get; private set; }
    public BtnHeroState currentState { get; private set; }
    public float m_CurrentCooldown { get; private set; }

    public void SetHero(HeroController newHero)
    {
        hero = newHero;
        newHero.m_OnUpdateHPBar += UpdateHPBar;
        newHero.m_OnHeroDie += OnHeroDie;
        heroImg.Picture = GameUtils.LoadHeroAva(newHero.m_HeroData);
    }

    public void SetState(BtnHeroState state)
    {
        currentState = state;
        bool isDead = state == BtnHeroState.DEAD;
        m_Face.Grey = isDead ? 1 : 0;
        currentSelectBG.SetActive(state == BtnHeroState.USING);
        cooldownBG.SetActive(state == BtnHeroState.ON_COOLDOWN);
        canSelectIcon.SetActive(state == BtnHeroState.CAN_SELECT);
        m_DeadIcon.SetActive(isDead);
        m_BloodBar.SetActive(!isDead);
        if (state == BtnHeroState.CAN_SELECT) canSelectIcon.PunchScale(Pulse, PulseSeconds);
    }

    public void EnterCooldown(float seconds)
    {
        SetState(BtnHeroState.ON_COOLDOWN);
        ShowCooldown(seconds);
    }

    public void UpdateCDTimer(float deltaTime)
    {
        if (currentState != BtnHeroState.ON_COOLDOWN) return;
        // ShowCooldown clamps at 0, so with 0.01 s left and a step of 0.016 s the label gets 0 and
        // the slot becomes selectable in the same call.
        ShowCooldown(m_CurrentCooldown - deltaTime);
        if (m_CurrentCooldown <= 0) SetState(BtnHeroState.CAN_SELECT);
    }

    /// <summary>Shows the pad's button that calls him, which may be none; null stands for a player without a pad.</summary>
    public void ShowKeyOnPad(string? button)
    {
        // Null shows m_Key alone. An empty string hides it too, but leaves the pad's label active
        // without a letter.
        m_Key.SetActive(button is null);
        m_KeyOnPad.SetActive(button is not null);
        m_KeyOnPad.SetText(button);
    }

    public void UpdateHPBar(float rate) => m_BloodBar.SetValue(rate);

    public void OnHeroDie(HeroController fallen)
    {
        SetState(BtnHeroState.DEAD);
        m_BloodBar.SetValue(0);
    }

    public void OnClickButtonHero()
    {
        // The "or" joins two patterns, not two conditions, so IS_USING is required for both
        // states; a slot on cooldown or with a dead hero swallows the press.
        if (IS_USING && currentState is BtnHeroState.USING or BtnHeroState.CAN_SELECT) m_OnClickSwitchHero?.Invoke(this);
    }

    void ShowCooldown(float seconds)
    {
        m_CurrentCooldown = MathF.Max(0, seconds);
        m_CooldownText.SetSecondsLeft(m_CurrentCooldown);
    }
}
