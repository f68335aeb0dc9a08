namespace Gildrun.Data;

public sealed partial class DBService
{
    /// <summary>Whether a backup has taken the place of damaged data, and the server's copy may be the later one.</summary>
    public bool IsRestored => m_File.IsRestored;

    /// <summary>For a save that looks sound, but is older than what the server has.</summary>
    public void MarkOlder() => m_File.MarkOlder();

    /// <summary>When the backup was made that the save came from, in UTC: once, and null if it came from none.</summary>
    public DateTime? TakeRestoredTime() => m_File.TakeRestoredTime();

    /// <summary>It is known again which side is ahead.</summary>
    public void ClearRestored() => m_File.ClearRestored();

    /// <summary>Keeps a record as JSON in the folder "kept". A failure goes to the caller.</summary>
    public void KeepAside(string reason, object record) => m_File.KeepText(reason, Json.Write(record));

    /// <summary>Whose data this file holds, or null when it holds nobody's: the way back to a player whose preferences were lost.</summary>
    public string? FindPlayerId() =>
        GetPlayers().FirstOrDefault()?.uid
        ?? GetList<DBGameData>().FirstOrDefault()?.playerUid
        ?? GetPlayerHeros().FirstOrDefault()?.playerUid;

    /// <summary>A player's game data as the backup holds it, for a file that has lost the row.</summary>
    public DBGameData? GetBackedUpGameData(string playerUid) => m_File.ReadBackup(backup =>
        backup.Select<DBGameData>("playerUid = ?", playerUid).FirstOrDefault());

    /// <summary>Keeps a copy of the whole file in the folder "kept": the step before a player's data is cleared unasked.</summary>
    public bool KeepCopy(string reason) => m_File.KeepCopy(m_Database, reason);

    public bool ClearAllPlayerData() => Write<DBPlayer>(() =>
    {
        foreach (var table in TableMap.OfPlayer) m_Database.Clear(table);
    });

    /// <summary>Gives all that a player owns, and what waits for the server, to another id of his. A failure goes to the caller.</summary>
    public void ChangePlayerId(string former, string id) => m_Database.Demand(() =>
    {
        m_Database.Execute("update DBPlayer set uid = ?", id);
        foreach (var table in TableMap.OfPlayer.Where(table => table.Columns.Any(column => column.Name == nameof(PlayerRow.playerUid))))
            m_Database.Execute($"update {table.Name} set playerUid = ?", id);
        m_Database.Execute("update DBUpdateTask set data = replace(data, ?, ?)", $"\"{former}\"", $"\"{id}\"");
    });

    /// <summary>Makes this the only player.</summary>
    public bool SavePlayer(DBPlayer? player) => player is null || ReplaceItems<DBPlayer>([player]);

    public DBPlayer? GetPlayer(string playerUid) => First<DBPlayer>("uid = ?", playerUid);

    public List<DBPlayer> GetPlayers() => GetList<DBPlayer>();

    public bool SavePlayerHeros(List<DBPlayerHero>? list) => ReplaceUnlessEmpty(list);

    public List<DBPlayerHero> GetPlayerHeros() => GetList<DBPlayerHero>();

    public bool DeletePlayerEquipmentId(string equipmentUid) => DeletePlayerEquipmentIds([equipmentUid]);

    public bool DeletePlayerEquipmentIds(IEnumerable<string>? uids) => DeleteMultiple<DBPlayerEquipmentItem>(uids);

    public bool DeletePlayerPetId(string petUid) => DeletePlayerPetIds([petUid]);

    public bool DeletePlayerPetIds(IEnumerable<string>? uids) => DeleteMultiple<DBPlayerPetItem>(uids);

    public bool DeletePlayerAlchemyIds(IEnumerable<string>? uids) => DeleteMultiple<DBPlayerAlchemyStoneItem>(uids);

    public DBPlayerStamina? getPlayerStaminaBy(int staminaId, string time_frame) =>
        First<DBPlayerStamina>("staminaId = ? and time_frame = ?", staminaId, time_frame);

    public DBPlayerGiftCode? GetPlayerGiftCode(string name_code) => First<DBPlayerGiftCode>("name_code = ?", name_code);

    public bool UpdatePlayerOffer(string playerOfferUid, string status) =>
        Write<DBPlayerOffer>(() => m_Database.Execute("update DBPlayerOffer set status = ? where uid = ?", status, playerOfferUid));
}
