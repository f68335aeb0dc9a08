/*
 * Measures the state of the game at the end of a day and writes it into the day's line. Report
 * first lets the outbox run empty, then has Disagreements compare the device's rows with those the
 * server sends back. The order matters: rows still on their way would show up as differences.
 * Sizes and timings of the save, the badges and the memory follow.
 */
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.DevTools;

/// <summary>What is written down of a day when the player has gone to bed and the game still stands open in the home.</summary>
static class Night
{
    /// <summary>For so long the outbox may go on sending.</summary>
    const float LongestEvening = 20 * 60;

    /// <summary>The rows that the server keeps, as the device has them.</summary>
    static GearsData OnDevice => new()
    {
        game_data = DBHelper.CurrentGameData,
        player_heros = [.. DBHelper.GetList<DBPlayerHero>()],
        equipment_items = [.. DBHelper.GetList<DBPlayerEquipmentItem>()],
        player_upgrades = [.. DBHelper.GetList<DBPlayerUpgrade>()],
        player_alchemy_stone_item = [.. DBHelper.GetList<DBPlayerAlchemyStoneItem>()],
        player_pet_items = [.. DBHelper.GetList<DBPlayerPetItem>()],
    };

    /// <summary>
    /// All three must hold: the server is not behind, nothing is left to send, and no task is still
    /// running.
    /// </summary>
    static bool IsQuiet => !DBHelper.IsServerBehind && UpdateTaskMgr.IsAllSent() && !UpdateTaskMgr.getInstance().hasTaskRunning;

    public static async Task Report(LastLine day)
    {
        float began = Clock.RealTime;
        await Later.Until(() => IsQuiet).Within(LongestEvening);
        day["outbox"] = UpdateTaskMgr.GetPendingTask(retryLimit: 0).Count;
        day["outbox_seconds"] = Math.Round(Clock.RealTime - began);
        day["disagree"] = await Disagreements();
        // Megabytes of a million bytes: a file of 2,345,678 bytes is written as 2.35.
        day["save_mb"] = Math.Round(new FileInfo(Path.Combine(Folders.Data, DBService.DB_FILE_NAME)).Length / 1e6, 2);
        day["badges_ms"] = BagBench.MeasureBadges();
        // The forced collection leaves garbage out, so days can be compared by what is still
        // referenced.
        day["memory_mb"] = Math.Round(GC.GetTotalMemory(forceFullCollection: true) / 1e6, 1);
    }

    /// <summary>
    /// An empty list means that both sides agree. A failed request gives the single entry "no
    /// answer", so it can't pass for agreement.
    /// </summary>
    static async Task<List<string>> Disagreements()
    {
        var (ok, _, answer) = await APIService.Awaited<LoadAllGearsResponse>(APIHelper.FetchPlayerData);
        if (!ok || answer?.data is not { } server) return ["no answer"];

        var own = OnDevice;
        List<string> found = [];
        if (server.game_data is not { } copy) found.Add("game_data");
        else
        {
            // The tuples are compared as a whole, so one or more differing values give one entry,
            // "balances".
            if ((copy.level, copy.exp, copy.gold, copy.ruby) != (own.game_data!.level, own.game_data.exp, own.game_data.gold, own.game_data.ruby))
                found.Add("balances");
            var kept = Members(copy.data);

            // What a save knows of the server's copy is newer than that copy.
            found.AddRange(Members(own.game_data.data).ExceptBy([nameof(DBUserProperty.server_revisions)], member => member.Key)
                .Where(member => kept.GetValueOrDefault(member.Key) != member.Value).Select(member => $"state.{member.Key}"));
        }
        Compare(nameof(own.player_heros), own.player_heros!, server.player_heros, hero => hero.uid);
        Compare(nameof(own.equipment_items), own.equipment_items!, server.equipment_items, piece => piece.uid);
        Compare(nameof(own.player_upgrades), own.player_upgrades!, server.player_upgrades, talent => talent.upgrade_name);
        Compare(nameof(own.player_alchemy_stone_item), own.player_alchemy_stone_item!, server.player_alchemy_stone_item, stone => stone.uid);
        Compare(nameof(own.player_pet_items), own.player_pet_items!, server.player_pet_items, pet => pet.uid);
        return found;

        static Dictionary<string, string> Members(DBUserProperty state) =>
            Json.Read<Dictionary<string, object?>>(Json.Write(state))!.ToDictionary(member => member.Key, member => $"{member.Value}");

        void Compare<T>(string name, List<T> device, List<T>? stored, Func<T, string> key)
        {
            // A lookup accepts several rows with one key, where a dictionary would throw, and a
            // missing list counts as empty.
            var others = (stored ?? []).ToLookup(key, row => Json.Write(row));
            int missing = device.Count(row => !others.Contains(key(row)));
            // With 5 rows on the device, 1 of them missing from the server, and 6 stored, 4 are
            // matched and 6 - 4 = 2 are too many.
            int surplus = (stored ?? []).Count - (device.Count - missing);
            // Rows are compared by their JSON, so a difference in any written member makes a row
            // unlike. Missing rows are not counted here again.
            int unlike = device.Count(row => others.Contains(key(row)) && !others[key(row)].Contains(Json.Write(row)));
            if (missing + surplus + unlike > 0) found.Add($"{name}: {missing} missing, {surplus} too many, {unlike} unlike");
        }
    }
}
