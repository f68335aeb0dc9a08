/*
 * Runs the row of hero slots: SetHeroes binds the party to the buttons, SelectHero sets their
 * first states, and presses come back through OnClickSwitchHeroBtn. There InGameManager must
 * accept the switch before any button changes; then the pressed slot is in play and the other
 * living heroes go on cooldown. While the game runs unpaused, OnFrame advances the cooldowns,
 * turns the pad's shoulder buttons into presses on the slots that Next finds, and renews the key
 * labels.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Battle.Hud;

/// <summary>The party at the edge of the battle's screen: a press hands the controls to another of its heroes.</summary>
public sealed class HeroTeamController : Component
{
    public const int MAX_HERO_DEPLOYABLE = 4;

    [Child] BtnHeroInGame[] m_ListBtnHero = [];

    public IReadOnlyList<BtnHeroInGame> Buttons => m_ListBtnHero;

    /// <summary>
    /// Without a battle this is true as well, since null does not match the pattern.
    /// </summary>
    static bool IsDeaf => InGameManager.IS_PAUSE || InGameManager.Battle is not { TakesPresses: true };

    public void SetHeroes(IReadOnlyList<HeroController> party)
    {
        // An empty party returns before ClearHeroes, so the slots keep what they had.
        if (party.Count == 0) return;
        this.Show();
        ClearHeroes();
        // Zip stops at the shorter side: three heroes on four buttons leave the fourth as
        // ClearHeroes left it, hidden and not in use.
        foreach (var (button, hero) in m_ListBtnHero.Zip(party.Take(MAX_HERO_DEPLOYABLE)))
        {
            button.SetHero(hero);
            // Assigned rather than added, so that calling SetHeroes again does not make one press
            // run the handler twice.
            button.m_OnClickSwitchHero = OnClickSwitchHeroBtn;
            button.IS_USING = true;
            button.Show();
        }
    }

    /// <summary>Marks the hero in play; every other one who lives can take over at once.</summary>
    public void SelectHero(HeroController selected)
    {
        foreach (var button in m_ListBtnHero)
        {
            if (!button.IS_USING || button.hero is not { } hero) continue;
            if (hero == selected) button.SetState(BtnHeroState.USING);
            else if (hero.IS_ALIVE) button.SetState(BtnHeroState.CAN_SELECT);
            else button.OnHeroDie(hero);
        }
    }

    public void ClearHeroes()
    {
        foreach (var button in m_ListBtnHero)
        {
            button.IS_USING = false;
            button.Hide();
        }
    }

    /// <summary>While a fall waits for its outcome, or the next floor is on its way, the party stays as it is.</summary>
    public void OnClickSwitchHeroBtn(BtnHeroInGame pressed)
    {
        if (IsDeaf || !pressed.IS_USING || pressed.hero is not { } hero) return;
        // A refused switch ends here, with no sound and with states and cooldowns untouched.
        if (!InGameManager.getInstance().SwitchHero(hero)) return;

        SoundConfig.getInstance().PlaySoundHeroSwap();
        foreach (var button in m_ListBtnHero)
        {
            if (button.IS_USING && button.hero is { } other) Settle(button, other, isPressed: button == pressed);
        }
    }

    protected override void OnFrame()
    {
        if (!InGameManager.IS_ON_GAME || InGameManager.IS_PAUSE) return;
        foreach (var button in m_ListBtnHero)
        {
            if (button.IS_USING) button.UpdateCDTimer(Clock.Delta);
        }
        if (Controls.Pressed(Key.PadR)) Next(1)?.OnClickButtonHero();
        if (Controls.Pressed(Key.PadL)) Next(-1)?.OnClickButtonHero();
        NameKeys();
    }

    /// <summary>
    /// Sets one slot after a successful switch. A living hero who was not pressed gets the full
    /// cooldown, even if his last one had not yet run out.
    /// </summary>
    static void Settle(BtnHeroInGame button, HeroController hero, bool isPressed)
    {
        if (isPressed) button.SetState(BtnHeroState.USING);
        else if (hero.IS_ALIVE) button.EnterCooldown(GameConfigManager.getInstance().CF_ENDLESS_SWAP_HERO_CD);
        else button.OnHeroDie(hero);
    }

    void NameKeys()
    {
        bool isByPad = Controls.Device == InputDevice.Pad;
        // With a single selectable hero both directions find the same button; RB is tested first,
        // so that is its label, though LB reaches him too.
        var (before, after) = isByPad ? (Next(-1), Next(1)) : default;
        foreach (var button in m_ListBtnHero)
            button.ShowKeyOnPad(!isByPad ? null : button == after ? "RB" : button == before ? "LB" : "");
    }

    /// <summary>Goes round from the hero in play to the next who can take over.</summary>
    BtnHeroInGame? Next(int way)
    {
        int count = m_ListBtnHero.Length;
        int current = Array.FindIndex(m_ListBtnHero, button => button.IS_USING && button.currentState == BtnHeroState.USING);
        for (int step = 1; step < count; step++)
        {
            // Adding count keeps the index from going below 0: from slot 0 of 4, a way of -1
            // visits 3, 2 and 1. Steps end before count, so the slot in play is not visited again.
            var button = m_ListBtnHero[(current + way * step + count) % count];
            if (button.IS_USING && button.currentState == BtnHeroState.CAN_SELECT) return button;
        }
        return null;
    }
}
