using Gildrun.Data;
using Gildrun.Meta.Shop;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>What arena coins buy, so many of each in a season.</summary>
public sealed class PopupArenaShop : SingletonPopup<PopupArenaShop>
{
    [Child] TokenShop m_Shop = null!;

    public override Action Return => () => Open();

    public override void Show()
    {
        base.Show();
        m_Shop.Show(RewardType.arena_token, []);
        GetCurrentSeason().Forget("Asking for the arena's season");
    }

    async Task GetCurrentSeason()
    {
        var call = new ServerCall(this) { Retry = Retry.Ask, Failed = Hide };
        if (await call.Send(APIHelper.ArenaGetCurrentSeason) is not { data: { } season }) return;

        m_Shop.Show(RewardType.arena_token, DBHelper.GetListDBArenaShopItem().Select(WareOf));
        m_Shop.Restock.Format = ArenaUtils.SeasonLeft;
        m_Shop.Restock.Until(Clock.ToLocal(season.to));
    }

    static Ware WareOf(DBArenaShopItem row) =>
        new($"Arena/{row.item_id}", row.item_data,
            new Sale(() => DealOf(row), _ => OfflineLogic.BuyArenaShopItem(row)) { Name = $"Arena/{row.item_id}" })
        {
            Light = ShopLook.LightOf(row.data.bg_color),
        };

    static Deal DealOf(DBArenaShopItem row) => new(Price.Of(RewardType.arena_token, row.price)) { Left = ArenaUtils.ShopBuysLeft(row) };
}
