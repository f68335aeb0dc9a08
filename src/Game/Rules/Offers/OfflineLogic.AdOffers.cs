using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// Prizes for several ads. Each rule is told whether an ad was watched; without one it takes skip tokens, or pays what has been earned.
public static partial class OfflineLogic
{
    public const string WeaponAdPlace = "watch_ad_claim_s_equipment";

    /// <summary>Takes tokens for ads that are not shown.</summary>
    public static BaseResponse SpendSkipTokens(string location, int tokens) => Operation(gameData =>
    {
        DBHelper.DecreaseSkipAdsToken(gameData, tokens, location);
        return Done<BaseResponse>();
    });

    /// <summary>Whether the player may still earn his one S weapon for ads with this row.</summary>
    public static bool IsWeaponForAds(DBShopItem row)
    {
        var config = GameConfigManager.getInstance();
        return row.Category == ShopCategory.WeaponS && config.CF_CLAIM_WEAPON_S_AD && DBHelper.State.ad_equipment_s_claimed <= 0
            && DBHelper.CurrentGameData.level >= config.CF_UNLOCK_CLAIM_WEAPON_S_AD_LEVEL
            && UserData.GetBestWorld() >= config.CF_UNLOCK_CLAIM_WEAPON_S_AD_CHAPTER;
    }

    public static BaseRewardResponse EarnWeaponByAds(DBShopItem row, bool watchedAd) => Operation(gameData =>
    {
        if (!IsWeaponForAds(row) || GachaManager.OpenGachaBox(row.box) is not { } weapon || weapon.IsEmpty()) return OfferIsOver();

        int needed = GameConfigManager.getInstance().CF_CLAIM_WEAPON_S_AD_TIME;
        if (!CountAds(gameData, ref gameData.data.ad_equipment_s_watched, needed, watchedAd, WeaponAdPlace)) return Counted();

        gameData.data.ad_equipment_s_claimed = 1;
        return Granted(weapon, gameData, "claim_ad_s_equipment", Details(("item_id", row.name_code)));
    });

    public static BaseRewardResponse EarnAdOffer(DBOfferAd offer, bool watchedAd) => Operation(gameData =>
    {
        var record = gameData.data.offer_ad_hero_data;
        if (record.current_ad_hero_offer != offer.name_code) return OfferIsOver();
        if (!CountAds(gameData, ref record.current_hero_offer_ad_watched, offer.ad_count, watchedAd, OfferAdUtils.AdPlace)) return Counted();

        OfferAdUtils.RemoveOfferAd(gameData);
        return Granted(GachaManager.OpenGachaBox(offer.box), gameData, OfferAdUtils.AdPlace, Details(("item_id", offer.name_code)));
    });

    /// <summary>A hero who is owned already comes as shards.</summary>
    public static BaseRewardResponse EarnHeroByAds(DBHeroConfig hero, bool watchedAd) => Operation(gameData =>
    {
        var record = gameData.data.hero_for_ads_data;
        int needed = OfferAdHeroUtils.GetAdHeroViewRequirement(gameData);
        if (record.current_ad_hero_offer != hero.hero_name_code || needed < 0) return OfferIsOver();
        if (!CountAds(gameData, ref record.current_hero_offer_ad_watched, needed, watchedAd, OfferAdHeroUtils.AdPlace)) return Counted();

        OfferAdHeroUtils.RemoveOfferAdHero(gameData);
        var bundle = new OfferData { heroes = { [hero.hero_name_code] = 1 } };
        return Granted(bundle, gameData, OfferAdHeroUtils.AdPlace, Details(("item_id", hero.hero_name_code)));
    });

    /// <summary>Its last ad is only counted: the claim is a press of its own.</summary>
    public static BaseRewardResponse EarnMergeOffer(DBShopItem row, DBPlayerEquipmentItem weapon, bool watchedAd) => Operation(gameData =>
    {
        var state = gameData.data;
        var rarity = (ItemRarity)weapon.rarity;
        if (GetPurchasesLeft(row) == 0) return Refuse<BaseRewardResponse>(ErrorCode.SHOP_SOLD_OUT);
        if (watchedAd)
        {
            state.total_ad_offer_merge_watched++;
            state.current_ad_offer_merge_watched++;
            return Counted();
        }
        if (state.current_ad_offer_merge_watched < OfferMergeUtils.GetMergeAdRequireByRarity(rarity)) return OfferIsOver();

        state.current_ad_offer_merge_watched = 0;
        DBHelper.SetShopBuy(row.name_code, DBHelper.GetShopBuy(row.name_code) + 1);
        return GrantMergeOffer(row, weapon, $"offer_merge_ad_{rarity}");
    });

    /// <summary>One roll of the row's box, with the pieces for the merge.</summary>
    public static BaseRewardResponse GrantMergeOffer(DBShopItem row, DBPlayerEquipmentItem weapon, string location)
    {
        var bundle = OfferMergeUtils.GetMergeBundle(weapon);
        bundle.AddOffer(GachaManager.OpenGachaBox(row.box));
        return Grant(bundle, location, Details(
            ("item_name_code", weapon.e_name_code), ("item_id", weapon.uid), ("item_level", weapon.level), ("item_rarity", weapon.rarity)));
    }

    static BaseRewardResponse Counted() => Done<BaseRewardResponse>();

    static BaseRewardResponse OfferIsOver() => Refuse<BaseRewardResponse>(ErrorCode.OFFER_ITEM_NOT_ACTIVE);

    /// <summary>Raises the count by an ad or by tokens, and answers whether it is full.</summary>
    static bool CountAds(DBGameData gameData, ref int watched, int needed, bool watchedAd, string location)
    {
        if (watched < needed) watched += watchedAd ? 1 : SkipAds(gameData, needed - watched, location);
        return watched >= needed;
    }

    /// <summary>Answers how many of the ads are passed: all by who does without ads, else one for each token that is held.</summary>
    static int SkipAds(DBGameData gameData, int ads, string location)
    {
        var today = gameData.data.GetAdRewards();
        if (QLAdUtils.CheckRemoveAds())
        {
            today.ad_watched_today++;
            return ads;
        }

        int tokens = Math.Min(ads, QLAdUtils.GetSkipAdsToken());
        DBHelper.DecreaseSkipAdsToken(gameData, tokens, location);
        today.ad_watched_today += tokens;
        return tokens;
    }
}
