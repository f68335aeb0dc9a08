using Gildrun.Data;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The day's attempts and recharges at the event dungeons.</summary>
public static class EventUtils
{
    public static int GetAttemp(DBEvent dbEvent) => UserData.GetDataInt(Key("attempt", dbEvent), 0);

    public static void SetAttemp(DBEvent dbEvent, int value) => Set(Key("attempt", dbEvent), value);

    public static int GetRecharge(DBEvent dbEvent) => UserData.GetDataInt(Key("recharge", dbEvent), 0);

    public static void SetRecharge(DBEvent dbEvent, int value) => Set(Key("recharge", dbEvent), value);

    static string Key(string counter, DBEvent dbEvent) => $"event_{counter}_{dbEvent.name_code}";

    static void Set(string key, int value)
    {
        if (value == 0) UserData.ClearKey(key);
        else UserData.SetDataInt(key, value);
    }
}
