/*
 * Sells items for clan coins during a season. Opening it runs a fixed chain: read the season,
 * settle purchases whose answer was lost, read the coins, then fill the shop. A purchase is noted
 * locally before the request goes out, and the note is kept if the server may have taken the coins
 * without the answer arriving. GrantWhatIsOwed asks again about such notes at the next opening.
 * m_ClanToken mirrors the server's balance for the prices and the header.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Shop;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Sells wares for clan coins, which only the server keeps.</summary>
public sealed class PopupClanShop : ClanPopup<PopupClanShop>
{
    [Child] TokenShop m_Shop = null!;

    int m_ClanToken;

    public override void Show()
    {
        base.Show();
        // The wares stay hidden until the season and the balance are known.
        m_Shop.Hide();
        GetCurrentSeason().Forget("Loading the clan shop");
    }

    async Task GetCurrentSeason()
    {
        if (!await IsOnline()) return;
        if (await Reading.Send<ClanBattleSeasonResponse>(APIHelper.GetCurrentClanChallengeSeason) is not { } answer) return;
        if (answer.data is not { id: > 0 } season)
        {
            Refuse("Clan/player_not_in_clan_season");
            return;
        }

        OfflineLogic.BeginClanShopSeason(season.season_number);
        m_Shop.Restock.Until(Clock.ToLocal(season.to));
        // Comes before the balance is read, because settling an old purchase can take coins. Read
        // first, the number would be out of date.
        await GrantWhatIsOwed();
        await DoGetPlayerTokenData();
    }

    async Task DoGetPlayerTokenData()
    {
        if (await Reading.Send<PlayerClanResponse>(APIHelper.GetPlayerClanTokenData) is not { } answer) return;
        if (answer.data is not { } record)
        {
            Refuse("Clan/player_info_invalid");
            return;
        }

        SetTokens(record.clan_token);
        m_Shop.Show();
        // The balance is passed as a function, so the shop sees the new value after a purchase.
        m_Shop.Show(RewardType.clan_token, DBHelper.GetListDBClanShopItem().Select(WareOf), () => m_ClanToken);
    }

    void Refuse(string words)
    {
        PopupMessage.Show(Texts.Of(words));
        Hide();
    }

    void SetTokens(int tokens)
    {
        m_ClanToken = tokens;
        UIHeader.instance?.UpdateClanTokenText(tokens);
    }

    Ware WareOf(DBClanShopItem row) => new($"Clan/{row.item_id}", row.item_data,
        new Sale(() => DealOf(row), _ => RunAPIBuyShopItem(row)) { Name = $"Clan/{row.item_id}" })
    {
        Light = ShopLook.LightOf(row.data.bg_color),
    };

    Deal DealOf(DBClanShopItem row) =>
        new(Price.Of(RewardType.clan_token, row.price)) { Left = OfflineLogic.GetClanShopLeft(row), Held = m_ClanToken };

    // What the server has taken coins for is granted at once, also when the shop has closed meanwhile.
    async Task<BaseResponse?> RunAPIBuyShopItem(DBClanShopItem row)
    {
        bool mayBePaid = false;
        // Remembers whether some try may have reached the server. No answer while the platform is
        // reachable sets it, a further silence keeps it even when offline, and any other code
        // clears it, since the server has then spoken.
        void Hear(bool ok, int code, PlayerClanResponse? answer) => mayBePaid = code == ErrorCode.NO_ANSWER && (mayBePaid || Platform.Reachable);
        // Noted before sending: if the game ends during the call, the purchase can still be found.
        string id = OfflineLogic.NoteClanPurchase(row);
        if (await DBHelper.DecreaseClanToken(row.price, "clan_shop", callback: Hear, requestId: id) is not { } answer)
        {
            // The note is kept only if the coins may be gone and a repeated request counts once.
            // Otherwise asking again could charge twice, or there is nothing to ask about.
            if (!mayBePaid || !LateWrite.IsCountedOnce) OfflineLogic.DropClanPurchase(row.item_id);
            return null;
        }

        // If the answer lacks a balance, it is worked out: 500 coins and a price of 120 leave 380.
        SetTokens(answer.data?.clan_token ?? m_ClanToken - row.price);
        return OfflineLogic.TakeFromClanShop(row);
    }

    // Asked again, the server says whether it has taken the coins of a purchase whose answer never came.
    static async Task GrantWhatIsOwed()
    {
        // The keys are copied to a list, because the loop drops entries from the same collection.
        foreach (string item in DBHelper.State.clan_data?.sent_purchases.Keys.ToList() ?? [])
        {
            // An item that is no longer sold can't be granted, and without counting once a second
            // request could charge again. Both notes are dropped unasked.
            if (DBHelper.GetListDBClanShopItem().Find(row => row.item_id == item) is not { } row || !LateWrite.IsCountedOnce)
            {
                OfflineLogic.DropClanPurchase(item);
                continue;
            }

            int refusal = ErrorCode.NONE;
            string id = OfflineLogic.NoteClanPurchase(row);
            void Hear(bool ok, int code, PlayerClanResponse? answer) => refusal = code;
            bool isPaid = await DBHelper.DecreaseClanToken(row.price, "clan_shop", callback: Hear, requestId: id) is not null;
            if (isPaid) await Claiming.Show(OfflineLogic.TakeFromClanShop(row));
            else if (refusal != ErrorCode.NO_ANSWER) OfflineLogic.DropClanPurchase(item);
        }
    }
}
