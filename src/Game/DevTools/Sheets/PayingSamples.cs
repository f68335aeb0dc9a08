/*
 * Fills price buttons, an amount picker, a token shop, offer cells and timers with made-up deals.
 * Costs gives each priced deal the same purse of 500, so the amount alone decides whether it can
 * be paid. Buying returns a fresh response and takes nothing from the player.
 */
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>Fills the sheet of the blocks that sell with one deal of each kind.</summary>
public sealed class PayingSamples : Component
{
    const int Purse = 500, Hour = 3600;

    [Child] SceneObject m_Prices = null!;
    [Child] PriceButton m_Spin = null!;
    [Child] AmountPicker m_Picker = null!;
    [Child] TokenShop m_Shop = null!;
    [Child] OfferCell[] m_Row = [];
    [Child] TimeLeft m_Days = null!;
    [Child] TimeLeft m_Today = null!;

    /// <summary>
    /// With 500 held, 200 gold and 60 rubies can be paid and 2400 rubies cannot. The rest are free,
    /// for an ad, for a key or for money, and the last three are used up, waiting and locked.
    /// </summary>
    static Deal[] Deals =>
    [
        Price.Free, Price.Ad("sheet"), Costs(RewardType.gold, 200), Costs(RewardType.ruby, 60),
        new(Price.Of(RewardType.key, 1, "gold")) { Held = 1 }, Price.Money("sheet", 4.99m), Costs(RewardType.ruby, 2400),
        new(Price.Free) { Left = 0 }, new(Price.Ad("sheet")) { Wait = 272 }, Costs(RewardType.gold, 200) with { Locked = "Locked" },
    ];

    protected override void OnStart()
    {
        if (DBHelper.GetPlayer() is null) OfflineMgr.InitData();
        AdMediationMgr.CheckReloadRewardVideo();
        foreach (var deal in Deals) Template.Load(nameof(PriceButton))?.Instantiate<PriceButton>(m_Prices).Show(() => deal);
        // The price is worked out whenever the button asks for it, so it follows the picker: 4
        // spins cost 80 rubies, and 10 cost 200.
        m_Spin.Show(() => Costs(RewardType.ruby, 20 * m_Picker.Amount));
        m_Picker.Begin(most: 10, amount: 4);
        // 100 hours, so the timer has more than four days to show.
        m_Days.Count(() => 100 * Hour);
        m_Today.UntilNextDay();
        FillShop();

        var pack = Sample("Starter pack", Price.Money("sheet", 0.99m), RewardType.ruby, RewardType.gold, RewardType.rune, RewardType.revive);
        m_Row[0].Show(pack with { Tag = "5× VALUE", SecondsLeft = () => 5 * Hour });
        m_Row[1].Show(Sample("For an ad", new Deal(Price.Ad("sheet")) { Left = 2 }, RewardType.stamina, RewardType.gold));
    }

    static Deal Costs(RewardType item, int amount) => new(Price.Of(item, amount)) { Held = Purse };

    /// <summary>
    /// Each reward comes 20 times, whatever its type.
    /// </summary>
    static Ware Sample(string title, Deal deal, params RewardType[] rewards) => new(
        title, rewards.Select(type => new ItemRewardData { type = type, count = 20 }).ToList(),
        new Sale(() => deal, _ => new BaseResponse()));

    /// <summary>
    /// Of the four wares, one is free, one costs 300 and is within the purse, one costs 900 and is
    /// beyond it, and one has none left.
    /// </summary>
    void FillShop()
    {
        const RewardType Coin = RewardType.arena_token;
        Ware[] wares =
        [
            Sample("Currency/ruby", Price.Free, RewardType.ruby),
            Sample("Currency/rune", Costs(Coin, 300) with { Left = 3 }, RewardType.rune) with { Tag = "-30%" },
            Sample("Currency/hero_material", Costs(Coin, 900) with { Left = 1 }, RewardType.hero_material) with { SecondsLeft = () => Hour },
            Sample("Currency/gold", Costs(Coin, 50) with { Left = 0 }, RewardType.gold),
        ];
        m_Shop.Show(Coin, wares, () => Purse);
        m_Shop.Restock.Count(() => 14.5 * Hour);
    }
}
