using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>A test with the packaged tables and a stored player who has 500 gold and nothing else.</summary>
public abstract class PlayerTest : GameTest
{
    protected const string PlayerId = "player-1";

    protected PlayerTest()
    {
        var gameData = DBGameData.NewGameData();
        gameData.playerUid = PlayerId;
        gameData.gold = 500;
        GamePlayerPrefs.SetString(GamePlayerPrefs.PREF_GAME_PLAYER_ID, PlayerId);
        DBHelper.SavePlayer(new DBPlayer { uid = PlayerId, username = "Guest" });
        DBHelper.ReplaceGameData(gameData);
        Frames(1);
    }

    protected static DBGameData Game => DBHelper.CurrentGameData;

    protected static DBUserProperty State => DBHelper.State;

    /// <summary>Makes these rows the whole configuration table, so that every other value has its built-in default.</summary>
    protected static void Tune(params (string Name, string Value)[] rows) =>
        DBHelper.SaveConfigs([.. rows.Select((row, id) => new DBGameConfig { id = id, name = row.Name, value = row.Value })]);

    protected static void SkipDays(double days) => Clock.Fake(Clock.UtcNow.AddDays(days));

    protected static DBPlayerEquipmentItem Gear(string uid, string kind = "Crossbow", int rarity = 0, int level = 1) =>
        new() { uid = uid, playerUid = PlayerId, e_name_code = kind, rarity = rarity, level = level };

    protected static DBPlayerHero Hero(string kind, int level = 1, int evolve = 1) =>
        new() { uid = $"hero-{kind}", playerUid = PlayerId, hero_name_code = kind, level = level, evolve = evolve };
}
