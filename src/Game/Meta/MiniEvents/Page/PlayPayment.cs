using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>How a roll or a match is paid: with a token or, a few times a day, with an ad.</summary>
sealed class PlayPayment(MiniEventType type, string adPlace)
{
    const float ToastSeconds = 2, SecondsToSee = 4;

    /// <summary>Without a token, a few plays a day can be had for an ad each.</summary>
    public bool IsForAd => MiniEventUtils.GetTokens(type) < 1 && AdPlays > 0 && PlaysLeft > 0;

    int AdPlays => MiniEventUtils.GetRecord(type)?.mini_event_ad_play ?? 0;

    int PlaysLeft => MiniEventUtils.GetPlaysLeft(type);

    // A chest that waits on the bar comes first.
    bool IsOfferDue => !WasOffered && MiniEventUtils.GetTokens(type) < 1 && !MiniEventUtils.CanClainAnyRewardChest(type);

    ref bool WasOffered
    {
        get
        {
            if (type == MiniEventType.Monopoly) return ref DBHelper.State.mini_event_monopoly_data.first_time_show_offer;
            return ref DBHelper.State.mini_event_whackamole_data.first_time_show_offer;
        }
    }

    /// <summary>Has the player pay and play, or offers what he lacks.</summary>
    /// <param name="play">The rule, which is told whether an ad has paid.</param>
    public void Start(Component page, Func<bool, BaseResponse> play)
    {
        if (IsForAd)
        {
            new Sale(AdDeal, _ => play(true)) { Present = _ => Task.CompletedTask }.Start(page);
            return;
        }
        if (PlaysLeft < 1) Toast.Show(Texts.Of("MiniEvent/out_of_dice"), ToastSeconds);
        if (PlaysLeft < 1 || MiniEventUtils.GetTokens(type) < 1) PopupMiniEventOffer.getInstance().Show(type);
        else Claiming.Accept(play(false));
    }

    /// <summary>Opens the offers once in a run, when the last token is spent and the player has seen what that brought him.</summary>
    /// <param name="isPlaying">Whether he is at the next play already.</param>
    public async Task CheckShowOffers(Component page, Func<bool> isPlaying)
    {
        if (!IsOfferDue) return;

        await Later.RealSeconds(SecondsToSee);
        bool isAtLeisure = page.IsLive && !isPlaying() && PopupManager.Top is { } top && page.Object.IsWithin(top.Object);
        if (isAtLeisure && IsOfferDue) HomeTrigger.OfferForMoney(ShowOffers);
    }

    void ShowOffers()
    {
        WasOffered = true;
        DBHelper.SaveGameData();
        PopupMiniEventOffer.getInstance().Show(type);
    }

    Deal AdDeal() => new(Price.Ad(adPlace)) { Left = Math.Min(AdPlays, PlaysLeft) };
}
