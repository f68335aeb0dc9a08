/*
 * Shows the stamina balance with its countdown and claims what has regenerated. While the header
 * is shown, OnLateFrame runs a check about once a second, and showing the header runs one at once.
 * Each check works out a Regain from the start time, requests anything earned, then redraws
 * through SetStamina.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;

namespace Gildrun.UI;

// Stamina comes back here, while the bar is shown; the time spent elsewhere is paid at the next showing.
public sealed partial class UIHeader
{
    const int UsualGainSeconds = 900;

    [Child] IconStamina iconStamina = null!;
    [Child] SceneObject btnAddStamina = null!;
    [Child] Label txtStaminaCountdown = null!;

    float m_NextCheck;

    public void SetStamina(DBGameData gameData)
    {
        // Only the label leaves out stamina still in flight; RegainOf judges by the full balance,
        // so a label below the maximum can stand without a countdown.
        iconStamina.SetValueWithMax(gameData.stamina, Arrived(CountType.Stamina, gameData.stamina.value));
        btnAddStamina.SetActive(gameData.stamina.type != DBStamina.Unlimited);
        ShowCountdown(RegainOf(gameData));
    }

    public void goToAddStamina() => PopupStamina.getInstance().Show("ui_header", null);

    protected override void OnLateFrame()
    {
        if (isShow && Clock.RealTime >= m_NextCheck) CheckGainStamina();
    }

    /// <summary>Null while nothing comes back.</summary>
    static Regain? RegainOf(DBGameData gameData)
    {
        var stamina = gameData.stamina;
        // A missing gain amount falls back to 0, which turns regeneration off.
        int amount = DBHelper.GetConfigInt("stamina_gain_value", 0), seconds = DBHelper.GetConfigInt("stamina_gain_time", UsualGainSeconds);
        bool regains = amount > 0 && seconds > 0 && stamina.type == DBStamina.Regenerating && stamina.value < GameUtils.GetMaxStamina();
        if (!regains) return null;

        // Begun is handed a setter for start_time, so working out a Regain can also change the
        // player's data.
        var start = DBHelper.Begun(stamina.start_time, time => stamina.start_time = time);
        return new Regain(amount, seconds, (MyTimeManager.Now - start).TotalSeconds);
    }

    void CheckGainStamina()
    {
        // Rounds up to the next whole second, 12.4 to 13, and is set before the work so that a
        // failed check also waits its turn.
        m_NextCheck = MathF.Floor(Clock.RealTime) + 1;
        Log.Guard("Regaining stamina", GainStamina);
    }

    void GainStamina()
    {
        if (DBHelper.GetGameData() is not { } gameData) return;

        if (RegainOf(gameData) is { Earned: > 0 and var earned })
            APIHelper.GainStamina(earned, (_, _, _) => Messages.Post(GameEvent.UPDATE_STAMINA));
        SetStamina(gameData);
    }

    // Over a popup it would lie on the title.
    void ShowCountdown(Regain? regain)
    {
        txtStaminaCountdown.SetActive(regain is not null && !m_Ground.Active);
        if (regain is { } next)
            txtStaminaCountdown.SetTerm("Home/stamina_countdown", next.Amount, MyUtils.FormatTimeSeconds(next.SecondsLeft));
    }

    readonly record struct Regain(int Amount, int Interval, double Elapsed)
    {
        /// <summary>
        /// Only whole intervals count: with 1 per 900 seconds, 2000 seconds earn 2, and SecondsLeft
        /// stays at 0 until the start time moves.
        /// </summary>
        public int Earned => (int)(Amount * Math.Floor(Elapsed / Interval));

        public int SecondsLeft => (int)Math.Max(0, Interval - Elapsed);
    }
}
