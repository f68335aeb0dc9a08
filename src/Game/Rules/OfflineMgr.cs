using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.Startup;

namespace Gildrun.Rules;

/// <summary>Makes the guest that a new player starts as, without asking any server.</summary>
public static class OfflineMgr
{
    const string Location = "init_account";

    /// <summary>Replaces the local player with a fresh guest, whom the queue of changes announces to the server.</summary>
    /// <param name="playerId">The guest's id; a new one when empty.</param>
    public static DBGameData InitData(string? playerId = null)
    {
        string id = string.IsNullOrEmpty(playerId) ? PlayerRow.NewUid() : playerId;
        GamePlayerPrefs.SetInt(GamePlayerPrefs.PREF_LAST_PLAYED_DIFFICULTY, 0);
        APIHelper.ClearPlayerToken();

        var gameData = NewGameData(id);
        DBHelper.Together(() => Store(gameData));

        QLGameLog.SetFirebaseUserProperty(UserProperty.PLAYER_ID, id);
        QLGameLog.SetCurrencyProperty(gameData);
        var balances = GameTracking.Details(("gold", gameData.gold), ("ruby", gameData.ruby), ("rune", gameData.data.rune));
        GameTracking.TrackAssetIncrease(gameData, Location, Location, balances);
        return gameData;
    }

    /// <summary>Gives the guest back a main row that the file has lost. Heroes, items and all else stay as they are.</summary>
    public static void CompleteGuest() => DBHelper.Together(() =>
    {
        string id = DBHelper.GetPlayerId();
        if (DBHelper.GetPlayer() is null) DBHelper.SavePlayer(NewPlayer(id));
        if (DBHelper.GetGameData() is null) DBHelper.ReplaceGameData(DBService.getInstance().GetBackedUpGameData(id) ?? NewGameData(id));
    });

    static void Store(DBGameData gameData)
    {
        DBHelper.ClearAllPlayerData();
        GamePlayerPrefs.SetString(GamePlayerPrefs.PREF_GAME_PLAYER_ID, gameData.playerUid);
        DBHelper.SavePlayer(NewPlayer(gameData.playerUid));
        TaskCreator.AddTaskCreatePlayer();

        var hero = DBPlayerHero.New(gameData.playerUid, DBHelper.StartingHero);
        DBHelper.SaveGameData(gameData);
        DBHelper.SavePlayerHero(hero);
        UserData.SetBestWorld(1);
        UserData.SetBestWorldRoom(0, 0);
        UserData.SetDataInt(UserData.BEST_TIME, 0);
        TaskCreator.AddTaskUpdateGameData();
        TaskCreator.AddTaskUpdateHeroId(hero.uid);
    }

    static DBGameData NewGameData(string id)
    {
        var gameData = DBGameData.NewGameData();
        gameData.playerUid = id;
        gameData.data.rune = 1;
        gameData.data.CountDeed();
        return gameData;
    }

    static DBPlayer NewPlayer(string id) => new()
    {
        uid = id,
        username = Texts.GuestName,
        game_id = Texts.GuestName,
        config_set_name = APIHelper.CONFIG_SET_NAME,
        os_type = MyUtils.GetCurrentRuntimePlatform(),
        country_code = ApplicationManager.GetCountryCode(),
        first_config = Constants.CONFIG_VERSION,
        last_config = Constants.CONFIG_VERSION,
    };
}
