using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// Gear that the members of a clan give one another. The server decides who gets a piece.
public static partial class OfflineLogic
{
    /// <summary>Notes a gift before the server is asked for it, so that an answer after a restart still counts.</summary>
    public static BaseResponse AskForClanGift(AskedClanGift gift) => Operation(gameData =>
    {
        var clan = gameData.data.clan_data ??= new PlayerClanData();
        if (clan.asked_gifts.Exists(asked => asked.message_id == gift.message_id)) return Refuse<BaseResponse>(ErrorCode.NONE);

        clan.asked_gifts.Add(gift);
        return Done<BaseResponse>();
    });

    /// <summary>Closes the case of a gift that was asked for; who was the first to ask gets it.</summary>
    public static BaseRewardResponse SettleClanGift(int messageID, bool isWon) => Operation(gameData =>
    {
        var asked = gameData.data.clan_data?.asked_gifts;
        if (asked?.Find(gift => gift.message_id == messageID) is not { } gift) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

        asked.Remove(gift);
        if (!isWon) return Done<BaseRewardResponse>();

        var bundle = new OfferData();
        bundle.equipments.Add(new EquipmentItem { e_name_code = gift.name_code, level = gift.level, rarity = gift.rarity });
        return Granted(bundle, gameData, "clan_chat_receive_data");
    });

    /// <summary>Takes pieces out of the bag that a clan has been offered, and notes them until the server is heard to have them.</summary>
    public static BaseResponse GiveToClan(int clanID, IReadOnlyCollection<EquipmentModel> pieces) => Operation(gameData =>
    {
        var clan = gameData.data.clan_data ??= new PlayerClanData();
        clan.offered_gifts.AddRange(pieces.Select(piece => OfferOf(clanID, piece)));
        foreach (var piece in pieces)
        {
            int owned = DBHelper.GetList<DBPlayerEquipmentItem>()
                .Count(item => item.e_name_code == piece.m_NameCode && item.rarity == piece.m_Rarity);
            GameTracking.TrackAssetDecrease(gameData, "equipment", "clan_send_equipment", GameTracking.Change(1, owned, owned - 1,
                ("item_namecode", piece.m_NameCode), ("item_id", piece.m_Uid), ("item_rarity", piece.m_Rarity), ("item_level", piece.m_Level)));
            UseUpGear([piece.m_Uid]);
        }
        return Done<BaseResponse>();
    });

    public static OfferedClanGift OfferOf(int clanID, EquipmentModel piece) => new()
    {
        clan_id = clanID,
        item_id = piece.m_Uid,
        name_code = piece.m_NameCode,
        rarity = piece.m_Rarity,
        level = piece.m_Level,
    };

    /// <summary>Forgets offered pieces that the server has.</summary>
    public static BaseResponse ForgetClanOffers(IReadOnlyCollection<OfferedClanGift> gifts) => WhenDue(gameData =>
    {
        gameData.data.clan_data?.offered_gifts.RemoveAll(gifts.Contains);
        return Done<BaseResponse>();
    });
}
