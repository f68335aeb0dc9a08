/*
 * Shows the piggy bank of the current level, animates what was saved since the last look, and
 * starts its sale once it is full. Level, Points and IsBankFull read the saved state afresh each
 * time, so calling Show again is enough to refresh the popup. Show leaves early if there is no
 * bank; otherwise ShowBank draws the labels and the button, and Fill runs the bar. A full bank
 * also gets a countdown, at whose end OnTimeOut asks for the next level.
 */
using System.Numerics;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Shop;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>The pig that saves rubies while the player fights, and is sold when it is full.</summary>
public sealed class PopupPiggyBank : SingletonPopup<PopupPiggyBank>
{
    /// <summary>
    /// Preference keys for the points and rubies shown last. Fill starts its animation from them
    /// and then overwrites them.
    /// </summary>
    public const string PIGGYBANK_POINT = "piggybank_point", PIGGYBANK_OLD_VALUE = "piggybank_old_value";

    const float FillSeconds = 1, ToastSeconds = 2, FullScale = 1.1f;

    [Child] Label m_Title = null!;
    [Child] Figure m_Piggy = null!;
    [Child] CountingLabel m_Saved = null!;
    [Child] SceneObject m_Complete = null!;
    [Child] Label m_Message = null!;
    [Child] ProgressBar m_Progress = null!;
    [Child] Label m_Start = null!;
    [Child] Label m_Goal = null!;
    [Child] TimeLeft m_Timer = null!;
    [Child] PriceButton m_BtnBuy = null!;
    [Child] SceneObject m_TesterButtons = null!;

    static int Level => DBHelper.State.piggy_bank_level;
    static int Points => DBHelper.State.piggy_bank_point;
    /// <summary>
    /// A level beyond the list of goals gets a goal of 0, and so counts as full from 0 points on.
    /// </summary>
    static bool IsBankFull => Points >= PiggyBankConfig.GetPiggyPointGoal().ElementAtOrDefault(Level);

    /// <summary>
    /// Levels count from 0 and shop names from 1, so level 0 sells PiggyBank1. Null when the shop
    /// has no such row.
    /// </summary>
    static ShopOrder? Order => DBHelper.GetShopByNameCode($"PiggyBank{Level + 1}") is { } row ? new ShopOrder(row) : null;

    public void Show(bool home_click)
    {
        Show();
        if (home_click) Report(QLGameLogCode.piggy_click_home);
    }

    public override void Show()
    {
        base.Show();
        DBHelper.CheckPiggyBankPurchase();
        // Asked after CheckPiggyBankPurchase, so that its result is already taken into account.
        // The steps below need a bank, since Fill indexes the goals by Level.
        if (!DBHelper.HasPiggyBank())
        {
            RemovePopup();
            return;
        }
        ShowBank();
        Fill();
        m_Timer.SetActive(IsBankFull);
        if (IsBankFull) m_Timer.Count(SecondsKept, OnTimeOut);
        m_TesterButtons.SetActive(GameUtils.IsTester());
    }

    public void ClickBuy()
    {
        if (!IsBankFull)
        {
            Toast.Show(Texts.Of("PiggyBank/piggy_bank_msg_click_not_full"), ToastSeconds);
            return;
        }
        Report(QLGameLogCode.piggy_click_buy);

        // The sale outlives the popup, whose countdown could otherwise change the bank behind the store.
        Order?.ToSale().Start(this);
        RemovePopup();
    }

    public void Test_AddPiggyBankPoint()
    {
        DBHelper.AddPiggybankPoint();
        Show();
    }

    public void Test_ResetPiggyBankPoint()
    {
        DBHelper.ResetPiggyBank();
        Show();
    }

    /// <summary>
    /// A negative duration counts as 0, so the countdown cannot exceed the limit. With a limit of
    /// 100 and a bank full for 30 seconds, 70 remain.
    /// </summary>
    static double SecondsKept() => DBHelper.GetPiggyBankMaxTimeKeepFull() - Math.Max(0, DBHelper.GetPiggyBankFullDuration());

    static Deal DealNow()
    {
        // Without a shop row the button gets a deal with none left. A bank that is not full keeps
        // its real deal, but locked with the reason.
        var deal = Order?.Deal ?? new Deal(Price.Free) { Left = 0 };
        return IsBankFull ? deal : deal with { Locked = "PiggyBank/piggy_bank_msg_click_not_full" };
    }

    static void Report(string eventName) => QLGameLog.LogEvent(
        eventName, ("level", Level), ("progress", DBHelper.GetCurrentPiggyBankReward()),
        ("min", DBHelper.GetPiggyBankReward(Level)), ("max", DBHelper.GetPiggyBankReward(Level + 1)));

    void ShowBank()
    {
        m_Title.Text = $"{Texts.Of("GameFeatures/PiggyBank")}  ({Texts.Of("Common/level_number", Level + 1)})";
        m_Piggy.Play(IsBankFull ? "fill_full" : "idle", loop: true);
        m_Complete.SetActive(IsBankFull);
        m_Message.Term = IsBankFull ? "PiggyBank/piggybank_full_desc" : "PiggyBank/piggybank_desc";
        m_Start.SetNumber(DBHelper.GetPiggyBankReward(Level));
        m_Goal.SetNumber(DBHelper.GetPiggyBankReward(Level + 1));
        m_Goal.Object.LocalScale = new Vector2(IsBankFull ? FullScale : 1);
        m_BtnBuy.Show(DealNow);
    }

    /// <summary>Bar and rubies run on from what the player saw last.</summary>
    void Fill()
    {
        int required = PiggyBankConfig.GetPiggyPointGoal()[Level];
        int saved = DBHelper.GetCurrentPiggyBankReward();
        // A goal of 0 gives a full bar instead of a division by zero; 30 points of 120 give 0.25.
        float ShareOf(int points) => required > 0 ? (float)points / required : 1;

        m_Progress.Caption?.Text = Texts.Of("PiggyBank/piggybank_rounds", $"{Points}/{required}");
        // Stops a run left over from an earlier Show, which would go on writing its own values to
        // the bar.
        Tween.KillAll(m_Progress.Object);
        m_Progress.Value = ShareOf(GamePlayerPrefs.GetInt(PIGGYBANK_POINT));
        Tween.Value(m_Progress.Value, ShareOf(Points), FillSeconds, share => m_Progress.Value = share, m_Progress.Object).InRealTime();
        m_Saved.SetValue(GamePlayerPrefs.GetInt(PIGGYBANK_OLD_VALUE));
        m_Saved.CountTo(saved, FillSeconds);
        // Stored only after the animation has taken its starting values. Opening again before more
        // is saved then shows no movement.
        GamePlayerPrefs.SetInt(PIGGYBANK_POINT, Points);
        GamePlayerPrefs.SetInt(PIGGYBANK_OLD_VALUE, saved);
    }

    // The last bank has none to make way for, and stays on offer.
    void OnTimeOut()
    {
        // Level reads the live state, so the old value is kept to tell whether the upgrade moved
        // it.
        int level = Level;
        DBHelper.UpgradePiggyBank();
        if (Level == level) m_Timer.Hide();
        else Show();
    }
}
