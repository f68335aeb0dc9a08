using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Quests;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

// What wants an ad, money or a favour: a return to the home brings one, and only to a player whose hands rest.
public sealed partial class HomeTrigger
{
    const int UsualMostOffers = 1;

    // Who presses his way home from a battle, or is on his way to a door, would press the offer that slides under his hand.
    const float SecondsOfRest = 1.5f;

    // Long enough to see the home, and too short to have chosen what to press there.
    const float SecondsToSeeHome = 0.5f;

    // Since the last battle or start, whatever other scenes the player has been to meanwhile.
    static int s_Offered;

    // When the home came into view after a fight.
    static float s_SeenAt = float.MinValue;

    static bool s_TriedOpeningAd;

    // This start has loaded another game of the account, which is no rest after a battle.
    static bool s_HasChangedGames;

    readonly List<(string Key, Func<bool> Trigger, bool IsForMoney)> m_Offers = [];

    /// <summary>Queues an offer behind the news. Under its key is stored when it was last seen: the one that has waited longest is next.</summary>
    public void AddOffer(string key, Func<bool> trigger, bool isForMoney) => m_Offers.Add((key, trigger, isForMoney));

    /// <summary>
    /// Opens an offer unasked, if this return to the home has brought none yet and, for money, the player is no beginner. Its trigger answers
    /// whether it showed, and so does this.
    /// </summary>
    public static bool Offer(Func<bool> trigger, bool isForMoney) => MayOffer(isForMoney) && CountOffer(trigger());

    /// <summary>The same for one that costs money and is due, which is then shown.</summary>
    public static void OfferForMoney(Action show) => Offer(
        () =>
        {
            show();
            return true;
        },
        isForMoney: true);

    /// <summary>Whether the player's hands rest, he has seen where he is, and no passing line is left to read.</summary>
    public static bool IsAtRest =>
        Clock.RealTime >= MathF.Max(Controls.StirredAt + SecondsOfRest, s_SeenAt + SecondsToSeeHome)
        && !Toast.IsOpen && !PopupAchievementComplete.IsOpen;

    /// <summary>The home is in view from now on: an offer comes over it, and not in its place.</summary>
    public static void NoteHomeSeen() => s_SeenAt = Clock.RealTime;

    /// <summary>Whether the player stands where an offer may open unasked.</summary>
    public static bool IsPlaceForOffers =>
        SceneHome.IsFree && SceneHome.instance is { m_CurHomeSubScreen: SceneHome.HomeSubScreen.Battle };

    /// <summary>Shows the offer whose turn it is, if one is due.</summary>
    public void ShowNextOffer()
    {
        foreach (var (key, trigger, isForMoney) in m_Offers.OrderBy(offer => DBHelper.GetOfferPopupTime(offer.Key) ?? DateTime.MinValue))
        {
            if (!Offer(() => ShowOnce(key, trigger), isForMoney)) continue;

            DBHelper.StampOfferPopup(key);
            return;
        }
    }

    /// <summary>The player has gone on before an offer could come, and this return brings one less.</summary>
    public static void PassOver() => s_Offered++;

    static bool MayOffer(bool isForMoney) =>
        !s_HasChangedGames && s_Offered < DBHelper.GetConfigInt("cf_max_home_popup_show", UsualMostOffers)
        && (!isForMoney || OfferMgr.MayAskForMoney);

    static bool CountOffer(bool hasShown)
    {
        if (hasShown) s_Offered++;
        return hasShown;
    }

    static bool ShowOpeningAd()
    {
        if (s_TriedOpeningAd || s_HasChangedGames || !QLAdUtils.CheckShowAdInterstitial(AdInterPlace.open_game)) return false;

        s_TriedOpeningAd = true;
        QLAdUtils.ShowInterstitial(nameof(AdInterPlace.open_game));
        return !SceneHome.IsFree;
    }
}
