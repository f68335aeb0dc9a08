/*
 * Lists the arena popups as samples, pairing a popup type with the state it needs and, where more
 * than a plain opening is wanted, a function that opens it. WinOnce, named as PrepareOnline, works
 * through the server's answers to put matches on record, while SellOut writes to DBHelper.State
 * directly. The Show functions open a popup with made-up data and may then turn to a tab. Samples
 * of the same popup are told apart by Variant.
 */
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.DevTools;

sealed class ArenaSamples : PopupSamples
{
    const int World = 12;
    const string League = "silver";

    /// <summary>
    /// The place is text in this data, while the daily reward takes its rank as a number.
    /// </summary>
    static readonly CheckRankingData s_LastSeason = new() { ranking = "3", name_code = League };

    protected override Sample[] Samples =>
    [
        Of<PopupArenaRanking>() with { World = World, PrepareOnline = WinOnce, Seconds = 2 },
        Of<PopupArenaMatching>() with { World = World, PrepareOnline = WinOnce, Seconds = 2 },
        Of<PopupArenaOpponentInfo>(ShowRival) with { World = World, Seconds = 2 },
        Of<PopupArenaOpponentInfo>(ShowStones) with { World = World, Seconds = 2, Variant = "Stones" },
        Of<PopupArenaFormation>() with { World = World },
        Of<PopupArenaBattleRecord>() with { World = World, PrepareOnline = WinOnce, Seconds = 2 },
        Of<PopupArenaRewardList>(popup => popup.Show(League, rank: 7)) with { World = World, Seconds = 2 },
        Of<PopupArenaRewardList>(ShowDaily) with { World = World, Seconds = 2, Variant = "Daily" },
        Of<PopupArenaInfomation>(TurnRules) with { Variant = "Last" },
        Of<PopupArenaShop>() with { World = World, Prepare = SellOut, Seconds = 2 },
        Of<PopupBuyArenaTicket>() with { World = World },
        Of<PopupBuyArenaTicketByRuby>() with { World = World },
        Of<PopupArenaClaimDailyReward>(() => PopupArenaClaimDailyReward.OpenAsync(rank: 14, League, score: 210)),
        Of<PopupArenaClaimReward>(() => PopupArenaClaimReward.OpenAsync(s_LastSeason)),
        Of<PopupArenaGoToRank>(() => PopupArenaGoToRank.OpenAsync(League, before: "")),
        Of<PopupArenaGoToRank>(() => PopupArenaGoToRank.OpenAsync(League, before: "gold")) with { Variant = "Fall" },
    ];

    static void TurnRules(PopupArenaInfomation popup)
    {
        // Show comes first, then one step on from the page it opens with. Without a RulesPage the
        // popup stays as shown.
        popup.Show();
        popup.Object.GetInChildren<RulesPage>()?.NextPage();
    }

    /// <summary>Enters the season, so that nothing is announced, and sends a few victories and defeats.</summary>
    static async Task WinOnce()
    {
        // A missing answer counts as season 0. The reset comes before the day check and the claim
        // mark, so that it cannot undo them.
        DBHelper.ResetPlayerArenaData((await APIHelper.ArenaGetCurrentSeason()).response?.data?.season_number ?? 0);
        ArenaUtils.CheckNewDay();
        ArenaUtils.SetArenaDailyClaimDay();
        DBHelper.State.arena_rivals_due = false;
        var rivals = (await APIHelper.ArenaGetListRandomCompetitor()).response?.data ?? [];
        foreach (var (place, rival) in rivals.Index())
        {
            // Places count from 0, so the results alternate and start with a victory: place 0
            // gives 1 % 2 = 1, place 1 gives 2 % 2 = 0. Without rivals no match is sent.
            int isWin = (place + 1) % 2;
            // Each match gets a request_id of its own, so two results are not taken for the same
            // request.
            await APIHelper.ArenaSavePVPMatch(Json.Write(new { rival.competitor_uid, point = 20, is_win = isWin, request_id = PlayerRow.NewUid() }));
        }
    }

    static void SellOut()
    {
        DBHelper.State.arena_token = 400;
        // Only the first item is sold out, by setting its purchases to its max_buy; the counts of
        // the others stay as they are.
        foreach (var item in DBHelper.GetListDBArenaShopItem().Take(1)) DBHelper.State.list_arena_shop_purchase[item.item_id] = item.max_buy;
    }

    /// <summary>Another player with the loadout of this one, and stones.</summary>
    static void ShowRival(PopupArenaOpponentInfo popup)
    {
        var rival = ArenaMirror.Of("Juno");
        // The rarity runs from 0 to 4 by place and starts over, so the sixth stone gets 5 % 5 = 0
        // again.
        rival.alchemys = Json.Write(DBHelper.GetList<DBAlchemyStone>().Select((stone, place) => new PlayerEquipData
        {
            name_code = stone.name_code,
            rarity = place % 5,
        }));
        popup.Show(rival);
    }

    static void ShowStones(PopupArenaOpponentInfo popup)
    {
        // The rival must be shown before the tab is clicked, as the tabs are looked up inside the
        // popup.
        ShowRival(popup);
        popup.Object.GetInChildren<ButtonTabHolder>()?.OnClickTab(1);
    }

    static void ShowDaily(PopupArenaRewardList popup)
    {
        popup.Show("gold", rank: 0);
        popup.Object.GetInChildren<ButtonTabHolder>()?.OnClickTab(1);
    }
}
