using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Data;

/// <summary>The player's main row: the balances, the level, the stamina and the state.</summary>
[PlayerTable]
public sealed partial class DBGameData : CachableObject
{
    const int ShownUnlimitedStamina = 30;

    [Key] public string uid = "";
    public string playerUid = "";
    public long gold;
    public long ruby;
    public long exp;
    public int level;
    public int name_change_count;
    public int last_mission_id;
    public int chest_time;
    public int shop_time;
    public int shop_token;
    public DateTime daily_reset_time;

    /// <summary>Gold held plus gold spent.</summary>
    public long total_gold;

    public float total_power;
    public int best_hero;
    public int revive;
    public DateTime createdAt;
    public DateTime updatedAt;

    /// <summary>A state that is lost and cannot be mended begins anew.</summary>
    [NeverEmpty]
    public DBUserProperty data { get => field ??= NewUserProperties(); set; }

    public DBStamina stamina { get => field ??= NewStamina(); set; }

    /// <summary>The record of a new account; the caller gives it its player and saves it.</summary>
    public static DBGameData NewGameData()
    {
        var now = MyTimeManager.Now;
        var gameData = new DBGameData
        {
            uid = PlayerRow.NewUid(),
            gold = DBHelper.GetConfigInt("init_gold", 500),
            ruby = DBHelper.GetConfigInt("init_ruby", 150),
            revive = DBHelper.GetConfigInt("init_revive", 0),
            stamina = NewStamina(),
            data = NewUserProperties(),
            daily_reset_time = now,
            createdAt = now,
        };
        gameData.Normalize();
        return gameData;
    }

    /// <summary>Full stamina. Its wait starts now, or the first points spent would be back at once.</summary>
    public static DBStamina NewStamina() =>
        new() { type = DBStamina.Regenerating, value = GameUtils.GetMaxStaminaConfig(), start_time = MyTimeManager.Now };

    public static DBUserProperty NewUserProperties() => new() { login_day_count = 1, init_time = MyTimeManager.Now };

    public void Normalize()
    {
        gold = Math.Max(gold, 0);
        ruby = Math.Max(ruby, 0);
        level = Math.Max(level, 1);
        if (stamina.type == DBStamina.Unlimited) stamina.value = ShownUnlimitedStamina;
    }

    public string getId() => playerUid;
}
