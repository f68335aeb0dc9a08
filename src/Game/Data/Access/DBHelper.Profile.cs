namespace Gildrun.Data;

public static partial class DBHelper
{
    public static void SetUserProperty(string key, string value)
    {
        var gameData = GetGameData();
        SetUserProperty(gameData, key, value);
        SaveGameData(gameData);
    }

    /// <summary>Changes the given record, without saving it.</summary>
    public static void SetUserProperty(DBGameData? gameData, string key, string value) => gameData?.data.user_property[key] = value;

    public static string GetUserProperty(string key, string defaultValue = "") => GetUserProperty(GetGameData(), key, defaultValue);

    /// <summary>The default also stands in for an empty text.</summary>
    public static string GetUserProperty(DBGameData? gameData, string key, string defaultValue = "") =>
        gameData?.data.user_property.GetValueOrDefault(key) is { Length: > 0 } value ? value : defaultValue;

    public static int GetUserPropertyInt(string key, int defaultValue = 0) => GetUserPropertyInt(GetGameData(), key, defaultValue);

    public static int GetUserPropertyInt(DBGameData? gameData, string key, int defaultValue = 0) =>
        int.TryParse(GetUserProperty(gameData, key), out int value) ? value : defaultValue;

    public static void ClearUserProperty(string key) => State.user_property.Remove(key);

    public static void SetUserCustom(string key, string value)
    {
        State.custom[key] = value;
        SaveGameData();
    }

    public static string GetUserCustom(string key, string defaultValue = "") => State.custom.GetValueOrDefault(key) ?? defaultValue;

    /// <summary>How many chest keys of that name the player holds.</summary>
    public static int GetKey(string keyName) => State.keys.GetValueOrDefault(keyName);

    /// <summary>The stored row, or a new one that the caller stores once it has changed it.</summary>
    public static DBPlayerGiftCode GetPlayerGiftCode(string name_code) =>
        Database.GetPlayerGiftCode(name_code) ?? new() { uid = PlayerRow.NewUid(), playerUid = GetPlayerId(), name_code = name_code };

    /// <inheritdoc cref="GetPlayerGiftCode"/>
    public static DBPlayerStamina GetPlayerStamina(int staminaId, string time_frame) =>
        Database.getPlayerStaminaBy(staminaId, time_frame)
        ?? new() { uid = PlayerRow.NewUid(), playerUid = GetPlayerId(), staminaId = staminaId, time_frame = time_frame };

    public static DBPlayerLevel? GetPlayerLevel(int level) => GetItemById<DBPlayerLevel>($"{level}");

    public static long GetXPLevel(int level) => GetPlayerLevel(level)?.xp ?? 0;

    public static int randomLevel() => GetGameData() is { level: >= 2 } ? Dice.Range(1, 10) : 1;

    public static DBErrorCode? GetError(int error_code) => Database.GetError(error_code);

    public static List<DBEvent> GetListEvents() => GetList<DBEvent>();

    public static DBEvent? GetEventByNameCode(string? event_name_code) => GetItemById<DBEvent>(event_name_code);

    public static List<DBGachaBox> GetListGachaBox(string? gachaBoxId, List<DBGachaBox>? listGachaBox = null) =>
        listGachaBox?.FindAll(row => row.boxId == gachaBoxId) ?? Group<DBGachaBox>(static row => row.boxId, gachaBoxId);

    public static List<DBMail> GetMail() => GetList<DBMail>();
}
