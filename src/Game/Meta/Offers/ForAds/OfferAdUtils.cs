using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.Offers;

/// <summary>The hero or the piece of gear that can be earned with ads just now: the rows of <see cref="DBOfferAd"/>, in their order.</summary>
public static class OfferAdUtils
{
    /// <summary>Under it are stored the start of its window and its last showing.</summary>
    public const string Key = "offer_ad";

    public const string AdPlace = "watch_ad_claim_offer";

    static readonly AdOfferQueue s_Queue = new(Key, state => state.offer_ad_hero_data, Candidates, Window);

    static bool IsUnlocked => GameConfigManager.getInstance() is { CF_ENABLE_AD_OFFER: true } config
        && PlayerProgress.Read().HasReached(config.CF_UNLOCK_OFFER_AD_CHAPTER, config.CF_UNLOCK_OFFER_AD_LEVEL);

    public static DBOfferAd? GetCurrentAdOffer() => DBHelper.GetOfferAd(s_Queue.Current);

    /// <summary>Retires an offer that is over, chooses the next and saves; answers whether one is open.</summary>
    public static bool CanShowAdOffer()
    {
        if (!IsUnlocked) return false;

        if (GetCurrentAdOffer() is null) s_Queue.Advance();
        return s_Queue.Check();
    }

    /// <inheritdoc cref="OfferWindow.SecondsLeft"/>
    public static double GetSecondsLeft() => IsUnlocked ? s_Queue.SecondsLeft() : 0;

    /// <summary>The caller saves.</summary>
    public static void RemoveOfferAd(DBGameData gameData) => s_Queue.Retire(gameData.data);

    static IEnumerable<string> Candidates()
    {
        var player = PlayerProgress.Read();
        return DBHelper.GetListOfferAd()
            .Where(offer => offer.chapter_require <= player.BestWorld && offer.level_require <= player.Level)
            .Select(offer => offer.name_code);
    }

    static OfferWindow Window() => new(GetCurrentAdOffer()?.time_available ?? "", DBHelper.GetConfigString("offer_ad_repeat"));
}
