/*
 * Keeps how far the player has come in story and event worlds, as properties read and written
 * through the other half of the class. The end of a story run goes through SetWorldLevelComplete,
 * which raises that world's time and, in the best world, either opens the next or reports the new
 * time. Rooms go through UpdateNextRoom, and the world on the map through SaveCurWorldID and
 * GetCurWorldID. Times and event rooms pass through KeepHigher, so a worse run leaves them as they
 * were.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Services;

namespace Gildrun.Data;

public static partial class UserData
{
    public const string WORLD_LEVEL = "World{0}.Times";
    public const string BEST_WORLD = "best_world";
    /// <summary>
    /// Holds world and room as one text, such as "3_12", which UpdateNextRoom splits again at the
    /// underscore.
    /// </summary>
    public const string BEST_WORLD_TIME = "best_world_time";
    /// <summary>
    /// Belongs to the best world only, so it goes back to 0 when the next world opens; the time of
    /// each world has its own WORLD_LEVEL key.
    /// </summary>
    public const string BEST_TIME = "best_time";
    public const string KEY_CUR_WORLD = "cur_world";
    public const string KEY_WORLD_STORY = "world_type";

    /// <summary>
    /// Worlds numbered from here up are kept out of the story records.
    /// </summary>
    const int EndlessWorld = 1000;
    const int EventDifficulties = 3;

    /// <summary>The highest story world that is open: the one after the last that was completed.</summary>
    public static int GetBestWorld() => DBHelper.GetUserPropertyInt(BEST_WORLD, 1);

    public static void SetBestWorld(int world) => SetDataInt(BEST_WORLD, world);

    /// <summary>
    /// The best world is open but not yet completed, hence the strict comparison: with a best world
    /// of 4, worlds 1 to 3 are complete.
    /// </summary>
    public static bool IsWorldComplete(int worldId) => worldId < GetBestWorld();

    /// <summary>The longest time survived in a story world, in seconds.</summary>
    public static int GetWorldLevelComplete(int world) => GetDataInt(string.Format(WORLD_LEVEL, world));

    public static int GetBestTimeCurrentWorld() => GetDataInt(BEST_TIME);

    /// <summary>Records the end of a story run; completing the best world opens the next.</summary>
    public static void SetWorldLevelComplete(int world, int timeSurvived, bool isComplete)
    {
        if (world >= EndlessWorld || timeSurvived < 1) return;

        // Comes before the check against the best world, so that a replay of an earlier world can
        // still raise that world's own time.
        int bestTime = KeepHigher(string.Format(WORLD_LEVEL, world), timeSurvived);
        int bestWorld = GetBestWorld();
        if (world < bestWorld) return;

        if (isComplete)
        {
            // Completing world 3 as the best world stores 4, a best time of 0 and reports "4_00".
            // The map moves on to 4 only if its row is a story world, else it stays at 3. The user
            // segment is recalculated last, when the new progress is already stored.
            SetBestWorld(world + 1);
            Preferences.SetInt(GamePlayerPrefs.UNLOCK_NEW_WORLD, 1);
            SetBestTime(world + 1, 0, $"{world + 1}_00");
            SaveCurWorldID(CanPlayWorld(world + 1) ? world + 1 : world, reCalcUserSegment: true);
        }
        else if (world == bestWorld) SetBestTime(world, bestTime, $"{world}_{bestTime}");
    }

    /// <summary>Records a room, if it is the furthest yet.</summary>
    public static void UpdateNextRoom(int world, int level)
    {
        if (world >= EndlessWorld || level < 0) return;

        // World and room are compared as numbers, world first: room 12 of world 3 beats "3_9", and
        // room 0 of world 4 beats "3_50". A missing or unreadable part counts as 0.
        string[] best = GetDataString(BEST_WORLD_TIME).Split('_');
        if ((world, level).CompareTo((Part(0), Part(1))) > 0) SetBestWorldRoom(world, level);

        int Part(int index) => int.TryParse(best.ElementAtOrDefault(index), out int number) ? number : 0;
    }

    /// <summary>
    /// Overwrites without comparing; UpdateNextRoom makes the comparison and passes its room number
    /// as the time.
    /// </summary>
    public static void SetBestWorldRoom(int world, int time)
    {
        string room = $"{world}_{time}";
        SetDataString(BEST_WORLD_TIME, room);
        ReportBestRoom(world, time, room);
    }

    public static void SaveCurWorldID(int world, bool reCalcUserSegment = false)
    {
        SetDataInt(KEY_CUR_WORLD, world);
        // An unknown number falls back to the row of world 1 for the story key, while
        // KEY_CUR_WORLD keeps the number that was passed. Rows of other types leave the story key
        // alone, so the map still returns to the last story or endless world.
        var row = DBHelper.GetWorldByIndex(world) ?? DBHelper.GetWorldByIndex(1);
        if (row?.type is "story" or "endless") SaveStoryID(row.index);
        if (reCalcUserSegment) UserSegmentManager.CheckMyUserSegment();
    }

    /// <summary>The world that the map shows, brought back among those that the player may play.</summary>
    public static int GetCurWorldID()
    {
        int max = GameUtils.GetMaxWorldAvail();
        int best = GetBestWorld();
        int world = DBHelper.GetUserPropertyInt(KEY_WORLD_STORY, 1);
        if (world > max) world = DBHelper.CanPlayEndless() ? EndlessWorld : best;

        // Bounded by both the best world and the highest available one: a stored 7 with a best
        // world of 5 and a maximum of 10 gives 5. The corrected number is saved, so this getter
        // can change the game data.
        int playable = Math.Min(Math.Max(world, 1), Math.Min(best, max));
        if (playable != world) SaveCurWorldID(playable);
        return playable;
    }

    public static void SaveStoryID(int world) => SetDataInt(KEY_WORLD_STORY, world);

    public static bool CanPlayWorld(int worldIndex) => DBHelper.GetWorldByIndex(worldIndex)?.type == "story";

    public static int GetEventRoomComplete(int worldId, int difficulty) => GetDataInt(EventRoomKey(worldId, difficulty));

    public static void SetEventRoomComplete(int worldId, int difficulty, int level) => KeepHigher(EventRoomKey(worldId, difficulty), level);

    public static void ClearEventRoomComplete(DBEvent dungeon)
    {
        for (int difficulty = 0; difficulty < EventDifficulties; difficulty++) ClearKey(EventRoomKey(dungeon.worldId, difficulty));
    }

    /// <summary>
    /// The difficulty sets these keys apart from the story's: "World12.1.Times" against
    /// "World12.Times".
    /// </summary>
    static string EventRoomKey(int worldId, int difficulty) => $"World{worldId}.{difficulty}.Times";

    /// <summary>
    /// Returns the higher of the two and writes only on a real gain: with 90 stored, 75 changes
    /// nothing and gives 90.
    /// </summary>
    static int KeepHigher(string key, int value)
    {
        int stored = GetDataInt(key);
        if (value > stored) SetDataInt(key, value);
        return Math.Max(stored, value);
    }

    /// <summary>
    /// The room text goes only to the reports; BEST_WORLD_TIME is left as it is.
    /// </summary>
    static void SetBestTime(int world, int time, string room)
    {
        SetDataInt(BEST_TIME, time);
        QLGameLog.SetFirebaseUserProperty("best_chapter_pve", room);
        ReportBestRoom(world, time, room);
    }

    static void ReportBestRoom(int world, int time, string room)
    {
        QLGameLog.SetFirebaseUserProperty("best_time", room);
        QLGameLog.LogChangeBestRoom(world, time, room);
    }
}
