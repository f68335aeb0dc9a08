using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Heroes;

// The three ways to a hero: his shards, ads (for one hero an account) and, after that, the store.
public sealed partial class PopupHeroes
{
    const string PurchasePlace = "unlock_hero";

    [Child] SceneObject m_UnlockPanel = null!;
    [Child] ShardInfo m_UnlockShards = null!;
    [Child] Button m_BtnUnlock = null!;
    [Child] Button m_BtnUnlockByAd = null!;
    [Child] Label m_TxtAdCount = null!;
    [Child] Label m_TxtUnlockNow = null!;
    [Child] PriceButton m_BtnUnlockByIAP = null!;

    DBShopItem? ShopItem => DBHelper.GetShopItemByNameCode($"Hero_{Selected.m_NameCode}");

    public void ClickUnlockHero()
    {
        var status = OfflineLogic.CheckLevelUpStatus(Selected);
        if (status.hero_status != HeroStatus.Unlock) return;

        if (status.can_upgrade) new Sale(() => Price.Free, _ => OfflineLogic.UnlockHero(status, Selected)) { Present = Welcome }.Start(this);
        else ShowShardShortage(status.shard_require);
    }

    public void ClickUnlockHeroByAd()
    {
        if (Selected.m_IsUnlock || !DBHelper.CanUnlockHeroByAd()) return;

        new Sale(() => Price.Free, async _ => await SettleAds() ? UnlockByAd() : null) { Present = Welcome }.Start(this);

        BaseResponse UnlockByAd() => OfflineLogic.UnlockHeroByAd(OfflineLogic.CheckLevelUpStatus(Selected), Selected);
    }

    public void ClickUnlockHeroByIAP()
    {
        if (ShopItem is not { } item || Selected.m_IsUnlock) return;

        new Sale(() => DealOf(item), purchase => Buy(item, purchase)) { Name = Selected.GetName(), Present = Welcome }.Start(this);
    }

    static Deal DealOf(DBShopItem item) =>
        new(Price.Money(item.data.iap_id, (decimal)item.data.price)) { Left = OfflineLogic.GetPurchasesLeft(item) };

    static async Task<BaseResponse?> Buy(DBShopItem item, PurchaseItemData? purchase)
    {
        var answer = await OfflineLogic.PurchaseShopItem(
            purchase, item, markBought: gameData => GameTracking.TrackPurchase(gameData, 1, PurchasePlace, purchase, item.data.price));
        if (answer.success > 0 && purchase is not null) QLGameLog.LogPurchaseEvent(PurchasePlace, purchase);
        return answer;
    }

    void ShowUnlock(HeroLevelUpStatus status)
    {
        m_UnlockShards.SetShard(Selected.m_NameCode, status.current_shard, status.shard_require);
        HeroSteps.Offer(m_BtnUnlock, "go", status.can_upgrade);

        bool byAds = DBHelper.CanUnlockHeroByAd();
        m_BtnUnlockByAd.SetActive(byAds);
        if (byAds) ShowAds(status.shard_require);

        var forSale = byAds || status.can_upgrade ? null : ShopItem;
        m_BtnUnlockByIAP.Object.SetActive(forSale is not null);
        if (forSale is not null) m_BtnUnlockByIAP.Show(() => DealOf(forSale));
    }

    void ShowAds(int needed)
    {
        int missing = OfflineLogic.GetMissingHeroAds(Selected);
        m_TxtAdCount.Text = QLAdUtils.CountOf(missing, needed);
        m_TxtAdCount.Icon = PriceButton.AdIcon;
        m_TxtAdCount.SetActive(missing > 0);
        m_TxtUnlockNow.SetActive(missing == 0);
        m_BtnUnlockByAd.Costs = missing > 0 ? Toll.Ad : Toll.None;
        MyUtils.ShowNoticeOnObject(m_BtnUnlockByAd.Object, missing == 0);
    }

    /// <summary>Spends the player's tokens, or else shows one ad; answers whether none is missing then.</summary>
    async Task<bool> SettleAds()
    {
        const string Place = OfflineLogic.UnlockHeroAdPlace;
        int missing = OfflineLogic.GetMissingHeroAds(Selected);
        if (missing == 0) return true;

        bool skips = QLAdUtils.CheckCanUseSkipAdsToken();
        var consent = skips ? QLAdUtils.MaySkip(missing) : QLAdUtils.ShowRewardedVideoAsync(Place, new() { ["item_namecode"] = Selected.m_NameCode });
        if (!await consent) return false;
        if (!Claiming.Accept(skips ? OfflineLogic.SkipHeroAds(Selected) : OfflineLogic.CountHeroAd(Selected))) return false;

        missing = OfflineLogic.GetMissingHeroAds(Selected);
        if (missing == 0) return true;

        int needed = OfflineLogic.CheckLevelUpStatus(Selected).shard_require;
        if (skips) QLAdUtils.TellProgress(needed - missing, needed);
        return false;
    }

    async Task Welcome(BaseResponse _)
    {
        if (DBHelper.GetDBPlayerHeroByNameCode(Selected.m_NameCode) is not { } hero) return;

        HeroSteps.TellOfGrowth(hero.uid);
        await PopupUnlockHero2.ShowAsync(PopupUnlockHero2.PopupType.UnlockHero, [hero]);
        if (IsShowing()) ReloadUI();
    }
}
