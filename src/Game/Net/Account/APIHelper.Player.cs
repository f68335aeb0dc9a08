using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Net;

// The player's data on the server.
public static partial class APIHelper
{
    internal const string UpdatePlayerPath = "/v2/player/update_player_data";

    /// <summary>Changes fields of the player on the server. Without a token nothing happens, and nobody is called.</summary>
    public static void UpdatePlayerData(Dictionary<string, string> data, Answered<UpdatePlayerDataResponse>? callback = null)
    {
        if (GetPlayerToken().Length == 0) return;
        Post(UpdatePlayerPath, Json.Write(data), Keeping(callback, response => KeepPlayer(response.data?.player)));
    }

    /// <summary>Replaces the player's data on this device with the server's, wholly or not at all.</summary>
    public static void LoadPlayerData(Answered<LoadAllGearsResponse>? callback) =>
        FetchPlayerData(Keeping(callback, response => Restore(response.data)));

    /// <summary>The server's copy, without storing it. One of another player than the token's is refused.</summary>
    public static void FetchPlayerData(Answered<LoadAllGearsResponse> callback)
    {
        string asker = PlayerIdOf(GetPlayerToken());
        Get<LoadAllGearsResponse>("/v2/player/load_player_data", (ok, errorCode, response) =>
        {
            if (ok && response?.data?.player?.uid != asker) callback(false, ErrorCode.ANSWER_REFUSED, null);
            else callback(ok, errorCode, response);
        });
    }

    /// <summary>Wipes the player's progress on the server; nothing changes on this device.</summary>
    public static void ClearPlayerData(Action<bool, int>? callback) =>
        Post<LoadAllGearsResponse>("/v2/player/clear_player_data", "", (ok, errorCode, _) => callback?.Invoke(ok, errorCode));

    /// <summary>Without a token nothing happens, and nobody is called.</summary>
    public static void SendFeedback(string content, FeedbackData data, Answered<BaseResponse>? callback)
    {
        if (GetPlayerToken().Length > 0) Post("/v2/feedback/add_feedback", Json.Write(new { content, data }), callback);
    }

    static void Restore(GearsData? gears)
    {
        if (gears?.player is not { } player) return;

        var game = gears.game_data ?? DBGameData.NewGameData();
        game.playerUid = player.uid;
        game.data.server_revisions = [game.data.revision];
        game.data.login_provider = LoginManager.GetLoginData()?.GetLoginProviderName() ?? "";

        DBHelper.SavePlayer(player);
        DBHelper.ReplaceGameData(game);
        GamePlayerPrefs.SaveCurHeroID("");

        // Else the start would send back the talents that have just come, over whatever another device makes of them.
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.MIGRATED_PLAYER_UPGRADE, true);
        DBHelper.ReplacePlayerHeros(BestOfEach(gears.player_heros, hero => hero.hero_name_code, hero => (hero.evolve, hero.level)));
        if (gears.player_equipment is { } loadout) DBHelper.ReplaceItems([loadout]);
        DBHelper.ReplaceItems(gears.equipment_items);
        DBHelper.ReplaceItems(gears.player_alchemy_stone_item);
        DBHelper.ReplaceItems(BestOfEach(gears.player_upgrades, talent => talent.upgrade_name, talent => (talent.level, 0)));
        DBHelper.ReplaceItems(gears.player_staminas);
        DBHelper.ReplaceItems(gears.player_pet_items);
    }

    /// <summary>A player has each hero and talent once, but a server may still have those of a game that he has given up.</summary>
    static List<T> BestOfEach<T>(List<T>? rows, Func<T, string> name, Func<T, (int, int)> growth) =>
        [.. (rows ?? []).GroupBy(name).Select(namesakes => namesakes.MaxBy(growth)!)];
}
