using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>
/// What the five games share: the day's plays, how many at once, their price, the chest, and the way of a play. A game asks its rule,
/// which has decided and paid all before anything moves; then it moves to that answer, which is shown once, skipped or not.
/// </summary>
public abstract class SeasonEventMiniGamePanel : SeasonEventPanel
{
    const int UsualMostPlays = 100;
    const float Inset = 22, Gap = 14;

    static readonly int[] s_Amounts = [1, 3, 5, 10, 20, 50];
    static readonly Color s_TooDear = new(1, 0, 0);

    [Child] Label txtChancesCount = null!;
    [Child] TimeLeft txtChancesTime = null!;
    [Child] Label txtPushToSpin = null!;
    [Child] Label txtDecreaseToken = null!;
    [Child] Label txtSkip = null!;
    [Child] AmountPicker mulRewardHolder = null!;
    [Child] Button btnPlay = null!;
    [Child] SceneObject m_SkipPanel = null!;
    [Child] SeasonEventChest? m_Chest = null;

    BaseResponse? m_Answer;
    Routine? m_Motion;
    bool m_IsRevealing, m_IsInAd;

    /// <summary>From the ad or the answer until its result is presented. The hub stays as it is meanwhile.</summary>
    public bool IsPlaying => m_IsInAd || m_Answer is not null;

    public bool HasChest => m_Chest is not null;

    /// <summary>The amounts that can be played at once.</summary>
    protected virtual int[] Amounts => s_Amounts;

    /// <summary>How many plays the game has room for just now.</summary>
    protected virtual int Room => int.MaxValue;

    /// <summary>Where its ads are watched; null for a game that is not played for ads.</summary>
    protected virtual string? AdPlace => null;

    /// <summary>While a question stands, skipping does nothing.</summary>
    protected virtual bool CanSkip => true;

    /// <summary>Whether <see cref="IOpen"/> follows a motion that was skipped too.</summary>
    protected virtual bool OpensWhenSkipped => true;

    /// <summary>Whether there is something to play for. Else neither button nor picker is shown.</summary>
    protected virtual bool CanPlay => true;

    static SeasonEventData State => SeasonEventUtils.GetSeasonEventUserData();

    static int PlaysLeft => DBHelper.GetConfigInt("se_max_daily_spin", UsualMostPlays) - State.today_spin;

    /// <summary>Without a token, a few plays a day can be had for an ad each.</summary>
    bool IsForAd => AdPlace is not null && State is { season_event_token: < 1, season_event_spin_ad: > 0 } && PlaysLeft > 0;

    public override void Show()
    {
        mulRewardHolder.Offer(Amounts);
        base.Show();
        txtChancesTime.UntilNextDay();
    }

    public override void UpdateUI()
    {
        Hub.UpdateCurrency(coins: false);
        txtChancesCount.SetTerm("SeasonEvent/plays_left", Math.Max(0, PlaysLeft));
        m_Chest?.UpdateUI();
        if (!IsPlaying)
        {
            mulRewardHolder.Limit(Room);
            mulRewardHolder.Afford(State.season_event_token);
        }
        UpdateButton();
    }

    /// <summary>The main button: plays, skips, or sells what is missing. On a day that has no plays left it sells nothing.</summary>
    public void OnClickPlay()
    {
        if (IsPlaying) Skip();
        else if (PlaysLeft <= 0) Toast.Show(Texts.Of("SeasonEvent/max_spin_today"));
        else if (State.season_event_token >= mulRewardHolder.Amount) Play();
        else if (IsForAd) PlayAd().Forget("A play for an ad");
        else Hub.SellTokens(mulRewardHolder.Amount - State.season_event_token);
    }

    /// <summary>Goes at once to where the motion would have ended.</summary>
    public void Skip()
    {
        if (m_Answer is not { } answer || !CanSkip) return;

        m_Motion?.Stop();
        if (m_IsRevealing) OnSpinEnd();
        else m_Motion = Run(DoSpinEnd(answer, OpensWhenSkipped));
    }

    /// <summary>For the picker and the button.</summary>
    public void UpdateButton()
    {
        bool isForAd = IsForAd;
        int plays = isForAd ? 1 : mulRewardHolder.Amount;
        txtPushToSpin.SetActive(!IsPlaying);
        txtDecreaseToken.SetActive(!IsPlaying);
        txtSkip.SetActive(IsPlaying);
        btnPlay.SetActive(CanPlay || IsPlaying);
        btnPlay.Look = IsPlaying ? "go" : PlaysLeft <= 0 ? "off" : isForAd ? "special" : "go";

        btnPlay.Main = IsPlaying || (PlaysLeft > 0 && !isForAd && State.season_event_token >= plays);
        btnPlay.Costs = isForAd && !IsPlaying ? Toll.Ad : Toll.None;
        mulRewardHolder.SetActive(!isForAd && (CanPlay || IsPlaying));
        txtDecreaseToken.Text = $"{plays}";
        txtDecreaseToken.Color = isForAd || State.season_event_token >= plays ? Color.White : s_TooDear;
        txtDecreaseToken.Icon = isForAd ? PriceButton.AdIcon : SeasonEventArt.Token;
        txtPushToSpin.Room = btnPlay.Rect.Width - 2 * Inset - Gap - txtDecreaseToken.Measure().X;
    }

    /// <summary>Has the rule decide, pay and count so many plays.</summary>
    protected abstract BaseResponse Ask(int plays, bool byAd);

    /// <summary>The motion toward the answer, which skipping cuts short.</summary>
    protected abstract IEnumerator<Wait> RunAnimSpin(BaseResponse answer);

    /// <summary>Puts everything where the motion ends. It runs once for each play, whether or not the motion was skipped.</summary>
    protected abstract void Land(BaseResponse answer);

    /// <summary>What follows when all has landed, before the prize is presented. Skipping cuts this short too.</summary>
    protected virtual IEnumerator<Wait>? IOpen(BaseResponse answer) => null;

    /// <summary>The answer whose prize is presented; a game that pays at the end pays now.</summary>
    protected virtual BaseResponse Settle(BaseResponse answer) => answer;

    /// <summary>Follows when the prize has been seen.</summary>
    protected virtual void Rest() { }

    // Asked again after the ad, during which the day can have ended.
    Deal AdDeal() => new(Price.Ad(AdPlace!)) { Left = Math.Min(State.season_event_spin_ad, PlaysLeft) };

    async Task PlayAd()
    {
        m_IsInAd = true;
        try
        {
            await new Sale(AdDeal, _ => Begin(byAd: true)) { Present = _ => Task.CompletedTask }.Run(this);
        }
        finally
        {
            m_IsInAd = false;
        }
        if (IsLive) UpdateButton();
    }

    void Play() => Claiming.Accept(Begin(byAd: false));

    BaseResponse Begin(bool byAd)
    {
        var answer = Ask(byAd ? 1 : mulRewardHolder.Amount, byAd);
        if (answer.success <= 0) return answer;

        m_Answer = answer;
        m_IsRevealing = false;
        m_SkipPanel.SetActive(!byAd);
        m_Motion = Run(IPlay(answer));
        UpdateUI();
        return answer;
    }

    IEnumerator<Wait> IPlay(BaseResponse answer)
    {
        yield return Wait.For(RunAnimSpin(answer));
        yield return Wait.For(DoSpinEnd(answer, opens: true));
    }

    IEnumerator<Wait> DoSpinEnd(BaseResponse answer, bool opens)
    {
        m_IsRevealing = true;
        Land(answer);
        if (opens && IOpen(answer) is { } opening) yield return Wait.For(opening);
        OnSpinEnd();
    }

    void OnSpinEnd()
    {
        if (m_Answer is not { } answer) return;

        m_Answer = null;
        m_SkipPanel.Hide();
        Present(Settle(answer)).Forget("Presenting the prize of a game");
    }

    async Task Present(BaseResponse answer)
    {
        if (!await Claiming.Show(answer, UpdateUI) && IsLive) UpdateUI();
        if (IsLive) Rest();
    }
}
