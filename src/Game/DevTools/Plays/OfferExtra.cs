/*
 * Steers a battle towards its offers: an emergency blessing first, then the speed-up, then the
 * next level of the magnet. Steers presses one button on the HUD, and Answer then works through
 * the dialogs that open, both held to one press in 0.3 seconds by m_NextPress. An emergency
 * blessing is counted only later, by CountPressed, once its button is seen to be inactive.
 */
using Gildrun.Battle.Hud;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>With --take-offers, presses the speed-up and every blessing as soon as the HUD offers it, and counts what came of it.</summary>
public sealed class OfferExtra : BattleExtra
{
    const float SecondsBetweenPresses = 0.3f;

    readonly SortedDictionary<string, int> m_Emergencies = [];
    EmergencyBlessingButton? m_Pressed;
    float m_NextPress;
    bool m_IsAsked;

    public override string Options => "[--take-offers]";

    static GameDataManager Run => GameDataManager.getInstance();

    static int MagnetLevel => Run.m_Blessings.GetValueOrDefault(BlessingType.Magnet);

    static bool WantsSpeed => !Run.CanUseBlessing_SpeedUp();

    /// <summary>
    /// False when the magnet has no stats, since a comparison with null is false. At level 2 the
    /// rubies must cover the price of level 3.
    /// </summary>
    static bool WantsMagnet =>
        MagnetLevel < Run.GetBlessingStat(BlessingType.Magnet)?.stats.Count
        && DBHelper.CurrentGameData.ruby >= PopupBlessing.GetPriceRuby(MagnetLevel + 1);

    public override void Prepare(Arguments arguments) => m_IsAsked = arguments.Has("take-offers");

    public override bool Steers()
    {
        if (!m_IsAsked || InGameManager.Battle is not { } battle) return false;
        if (Canvas.TopDialog is { } dialog) return Answer(dialog);
        if (!battle.TakesPresses || Clock.RealTime < m_NextPress) return false;

        // Has to come before m_Pressed is replaced, or the outcome of the last press would be
        // lost.
        CountPressed();
        var hud = battle.mainGameUI;
        m_Pressed = new[] { hud.m_BlessingPotion, hud.m_BlessingBomb, hud.m_BlessingMagnet }.FirstOrDefault(button => button.IS_ACTIVE);
        if (m_Pressed is not null) return Press(hud.Object, m_Pressed.Object.Name);
        // The magnet gets its turn only when the speed-up is not wanted or its button could not be
        // pressed.
        return WantsSpeed && Press(hud.Object, "m_X2SpeedButton") || WantsMagnet && Press(hud.Object, "m_BlessingBtn");
    }

    public override void Report(LastLine line)
    {
        if (!m_IsAsked) return;

        CountPressed();
        line["speed_ups"] = Run.m_SpeedUpAdWatched ? 1 : 0;
        line["blessing_level"] = MagnetLevel;
        line["emergency_blessings"] = m_Emergencies;
    }

    /// <summary>Whether the dialog is one of those on the way to an offer.</summary>
    bool Answer(Canvas dialog)
    {
        // Buttons are tried in order. A press that succeeds moves m_NextPress on, so the next name
        // is refused: rubies pay for the speed-up only where the ad's button cannot be pressed.
        string[] buttons = dialog.Get<Popup>() switch
        {
            PopupAd => ["m_BtnTake"],
            PopupSpeedUp => ["m_BtnSpeedUpAd", "m_BtnSpeedUpRuby"],
            PopupConfirmRuby => ["BtnRuby"],
            PopupBlessing => [WantsMagnet ? "btnClaim" : "BtnClose"],
            _ => [],
        };
        foreach (string button in buttons) Press(dialog.Object, button);
        // True for a known dialog even when the wait allowed no press; an unknown one is left
        // alone.
        return buttons.Length > 0;
    }

    bool Press(SceneObject screen, string name)
    {
        if (Clock.RealTime < m_NextPress) return false;
        if (!screen.GetAllInChildren<Button>().Exists(button => button.IsLive && button.Object.Name == name && Controls.Click(button))) return false;

        m_NextPress = Clock.RealTime + SecondsBetweenPresses;
        return true;
    }

    void CountPressed()
    {
        // A button that is still active took no effect and is not counted. Forgetting it
        // afterwards keeps Report from counting it twice.
        if (m_Pressed is { IS_ACTIVE: false, m_BlessingType: var type }) m_Emergencies[$"{type}"] = m_Emergencies.GetValueOrDefault($"{type}") + 1;
        m_Pressed = null;
    }
}
