using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Rules;

// What needs the server's word before it changes the player: gift codes and a new name.
public static partial class OfflineLogic
{
    public static void RedeemGiftCode(string name_code, Answered<RedeemGiftCodeResponse>? callback) =>
        APIService.V2_GetGiftCode(APIHelper.GetPlayerToken(), name_code, (ok, errorCode, response) =>
            APIHelper.Tell(ok ? Redeem(name_code, response?.data) : Refuse<RedeemGiftCodeResponse>(errorCode), callback));

    /// <summary>Renames the player if the server allows the name. The first change is free.</summary>
    public static void CheckName(string token, string name, Answered<ChangeNameResponse>? callback)
    {
        if (DBHelper.GetGameData() is { } gameData && LacksRuby<ChangeNameResponse>(gameData, RenamePrice(gameData)) is { } refusal)
        {
            APIHelper.Tell(refusal, callback);
            return;
        }
        APIService.V2_CheckName(token, name, (ok, errorCode, _) =>
            APIHelper.Tell(ok ? Rename(name) : Refuse<ChangeNameResponse>(errorCode), callback));
    }

    /// <summary>For a name that somebody else got: the one before it and its price come back, and the home tells the player.</summary>
    public static void TakeNameBack(string name, string former) => Operation(gameData =>
    {
        if (DBHelper.GetPlayer() is { } player && player.username == name)
        {
            player.username = former;
            DBHelper.SavePlayer(player);
        }
        gameData.name_change_count = Math.Max(0, gameData.name_change_count - 1);
        if (RenamePrice(gameData) is > 0 and var price) DBHelper.IncreaseRuby(gameData, price, "change_name");
        gameData.data.refused_name = name;
        return Done<BaseResponse>();
    });

    /// <summary>
    /// Stores the server's record of the player. Whoever has no name there any more, because another has it, chooses the next for nothing.
    /// </summary>
    public static void TakePlayer(DBPlayer player)
    {
        string name = DBHelper.GetPlayer()?.username ?? "";
        DBHelper.SavePlayer(player);
        LoseName(name);
    }

    /// <summary>Unless he has a name by now, the home tells the player that another has his, and the next costs nothing.</summary>
    public static void LoseName(string name)
    {
        if (DBHelper.GetPlayer()?.username != Texts.GuestName || name is "" or Texts.GuestName || DBHelper.GetGameData() is null) return;

        WhenDue(gameData =>
        {
            gameData.name_change_count = 0;
            gameData.data.refused_name = name;
            return Done<BaseResponse>();
        });
    }

    /// <summary>The rubies that the player's next change of name costs.</summary>
    public static int RenamePrice(DBGameData gameData) =>
        gameData.name_change_count < 1 ? 0 : Math.Max(0, DBHelper.GetConfigInt("name_change_ruby"));

    static RedeemGiftCodeResponse Redeem(string typed, GetGiftCodeData? gift) => Operation(gameData =>
    {
        // Small letters count too, but not as another code: the server says how it is spelled.
        string code = gift?.giftcode is { Length: > 0 } spelled ? spelled : typed;
        var row = DBHelper.GetPlayerGiftCode(code);
        if (row.is_receive) return Refuse<RedeemGiftCodeResponse>(ErrorCode.GIFT_CODE_ALREADY_RECEIVE);

        var reward = Keep(gift?.reward, gameData, "gift_code", Details(("gift_code", code)));
        row.is_receive = true;
        DBHelper.AddNewItem(row);
        TaskCreator.AddUpdatePlayerGiftCode(row);
        return new() { success = 1, data = As<RedeemGiftCodeData>(reward) };
    });

    static ChangeNameResponse Rename(string name) => Operation(gameData =>
    {
        // The rubies may have gone elsewhere while the server was asked.
        int price = RenamePrice(gameData);
        if (LacksRuby<ChangeNameResponse>(gameData, price) is { } refusal) return refusal;
        if (DBHelper.GetPlayer() is not { } player) return Refuse<ChangeNameResponse>(ErrorCode.NONE);

        TaskCreator.AddTaskRename(name, player.username);
        player.username = name;
        DBHelper.SavePlayer(player);
        gameData.name_change_count = Math.Max(0, gameData.name_change_count) + 1;
        if (price > 0) DBHelper.DecreaseRuby(gameData, price, "change_name", Details(("name_change_count", gameData.name_change_count)));
        return new() { success = 1, data = new ChangeNameData { game_data = gameData, player = player } };
    });
}
