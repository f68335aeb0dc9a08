using Gildrun.Data;
using static Gildrun.Net.TaskConstant;

namespace Gildrun.Net;

public sealed partial class UpdateTaskMgr
{
    static DBService Store => DBService.getInstance();

    static DBUpdateTask? Registration => Store.GetPendingTaskByNameCode(TASK_CREATE_PLAYER, null, RetryLimit);

    /// <summary>Adds a row, unless it brings a piece of state that a waiting row already stands for.</summary>
    public static void CreateTask(string name, string type, string data)
    {
        if (type != TYPE_INCREMENT && HasTwin(name, type, data)) return;
        Store.InsertNew(new DBUpdateTask { name_code = name, type = type, data = data });
    }

    /// <summary>Adds a row that holds the whole of something, so that those which wait with an older state are dropped.</summary>
    public static void CreateLatest(string name, string data)
    {
        if (HasTwin(name, TYPE_OVERRIDE, data)) return;

        Store.Transaction(() =>
        {
            Store.DropPendingTasks(name, except: s_Instance?.m_Sending.Find(row => row.name_code == name)?.id ?? 0);
            CreateTask(name, TYPE_OVERRIDE, data);
        });
    }

    /// <summary>
    /// Adds a row of which one is enough. It takes the place of the one that waits, gives way to it, or comes besides it when the answer
    /// is null.
    /// </summary>
    public static void KeepOne(string name, string data, Func<string, bool?> replaces)
    {
        var waiting = Store.GetPendingTaskByNameCode(name, null, int.MaxValue);

        // The row on its way cannot be changed any more.
        if (waiting is null || IsOnItsWay(waiting) || replaces(waiting.data) is not { } isWanted)
        {
            CreateTask(name, TYPE_INCREMENT, data);
            return;
        }
        if (!isWanted) return;

        waiting.data = data;
        Store.UpdateItem(waiting);
    }

    /// <summary>The waiting rows that failed at most so often, oldest first; below 1 there is no such limit.</summary>
    public static List<DBUpdateTask> GetPendingTask(int retryLimit = RetryLimit) => Store.GetPendingUpdateTask(retryLimit);

    /// <summary>Whether a row of that name has yet to reach the server, with tries left or not.</summary>
    public static bool IsTaskExist(string name) => Store.GetPendingTaskByNameCode(name, null, int.MaxValue) is not null;

    /// <summary>Whether the server has heard of every change.</summary>
    public static bool IsAllSent() => Store.GetOldestPendingTask(int.MaxValue) is null;

    /// <summary>
    /// Whether gear, stones, pets, heroes or talents have yet to reach the server, which may know already what they cost. What its copy has as
    /// it is here has arrived, though the answer was lost. What the player has only looked at is no change.
    /// </summary>
    public static bool HasUnsentItems(GearsData copy)
    {
        return Has(TASK_ADD_PLAYER_EQUIPMENT_ITEM, copy.equipment_items, item => item.uid)
            || Has(TASK_ADD_PLAYER_ALCHEMY_STONE_ITEM, copy.player_alchemy_stone_item, stone => stone.uid)
            || Has(TASK_ADD_PLAYER_PET_ITEM, copy.player_pet_items, pet => pet.uid)
            || Has(TASK_UPDATE_HERO_ID, copy.player_heros, hero => hero.uid)
            || Has(TASK_UPDATE_PLAYER_UPGRADE, copy.player_upgrades, talent => talent.upgrade_name);

        static bool Has<T>(string name, List<T>? theirs, Func<T, string> key) where T : PlayerRow, CachableObject
        {
            if (!IsTaskExist(name)) return false;

            var known = (theirs ?? []).Select(Worth).ToHashSet();
            var changes = GetPendingTask(retryLimit: 0).FindAll(row => row.name_code == name && row.type != TYPE_SEEN);
            var waiting = changes.Select(row => row.data).ToHashSet();
            return DBHelper.GetList<T>().Exists(own => waiting.Contains(key(own)) && !known.Contains(Worth(own)));
        }
    }

    /// <summary>Has the waiting rows of these things count as no change of the player's.</summary>
    public static void NoteNoDeed(BaseRewardData prizes)
    {
        List<PlayerRow> things = [.. prizes.equipments, .. prizes.alchemy_stones, .. prizes.pets, .. prizes.unlock_heros];
        var uids = things.Select(thing => thing.uid).ToHashSet();
        foreach (var row in GetPendingTask(retryLimit: 0).FindAll(row => uids.Contains(row.data)))
        {
            row.type = TYPE_SEEN;
            Store.UpdateItem(row);
        }
    }

    /// <summary>Whether the server's copy has such things that are neither as they are here, nor have been changed or given away here.</summary>
    public static bool HasForeignItems(GearsData copy)
    {
        var changes = GetPendingTask(retryLimit: 0).FindAll(row => row.type != TYPE_SEEN).ConvertAll(row => row.data);
        return Has(copy.equipment_items, item => item.uid)
            || Has(copy.player_alchemy_stone_item, stone => stone.uid)
            || Has(copy.player_pet_items, pet => pet.uid)
            || Has(copy.player_heros, hero => hero.uid)
            || Has(copy.player_upgrades, talent => talent.upgrade_name);

        bool Has<T>(List<T>? theirs, Func<T, string> key) where T : PlayerRow, CachableObject
        {
            var own = DBHelper.GetList<T>().Select(Worth).ToHashSet();
            return (theirs ?? []).Exists(row => !own.Contains(Worth(row)) && !IsChanged(key(row)));
        }

        bool IsChanged(string key) => changes.Exists(data => data == key || data.Contains($"\"{key}\""));
    }

    /// <summary>A row as it is whether or not the player has looked at it.</summary>
    static string Worth<T>(T row) where T : PlayerRow
    {
        if (row is not OwnedRow { onNew: not 0 }) return Json.Write(row);

        var seen = Json.Clone(row);
        if (seen is OwnedRow owned) owned.onNew = 0;
        return Json.Write(seen);
    }

    /// <summary>Calls off all that waits, for a save that is about to be replaced.</summary>
    public static void CallOffAll() => SetTaskComplete(GetPendingTask(retryLimit: 0));

    /// <summary>Calls off the guest's registration, after a sign-in has brought an account.</summary>
    public static void SetCreatePlayerFalse()
    {
        if (Registration is { } row) SetTaskComplete(row);
    }

    /// <summary>A registration goes first even when it was queued late, since no other row can be sent without it.</summary>
    static DBUpdateTask? NextRow() => Registration ?? Store.GetOldestPendingTask(RetryLimit);

    static bool HasTwin(string name, string type, string data)
    {
        // Where order matters only the newest row counts: after A and B, another A must be sent.
        var twin = Store.GetPendingTaskByNameCode(name, Ordered.Contains(name) ? null : data, RetryLimit);

        // The row on its way has read its record already, and knows nothing of this change. One for what was only seen must not hide it.
        return twin?.data == data && !IsOnItsWay(twin) && (type == TYPE_SEEN || twin.type != TYPE_SEEN);
    }

    static bool IsOnItsWay(DBUpdateTask row) => s_Instance is { } outbox && outbox.m_Sending.Exists(sent => sent.id == row.id);

    /// <summary>
    /// Rows that ran out of tries get new ones. Newer states that passed them go out again, so that the newest still wins.
    /// </summary>
    static void RenewTries() => Store.Transaction(() =>
    {
        foreach (string name in Ordered) Store.ReopenOvertakers(name);
        Store.RenewPendingTasks();
        Store.DropDoneTasks();
    });

    /// <summary>
    /// A row that is done with leaves the save, which a year of them would outgrow. One that has passed an older one may have to go again,
    /// and stays until that is sent.
    /// </summary>
    internal static void SetTaskComplete(params IEnumerable<DBUpdateTask> rows) => Store.Transaction(() =>
    {
        var inOrder = rows.ToLookup(row => Ordered.Contains(row.name_code));
        Store.DeleteMultiple<DBUpdateTask>(inOrder[false].Select(row => row.id));
        foreach (var row in inOrder[true])
        {
            row.status = TASK_STATUS_COMPLETE;
            Store.UpdateItem(row);
        }
        if (inOrder.Contains(true)) Store.DropDoneTasks();
    });

    static void IncreaseRetry(DBUpdateTask row)
    {
        // Nothing can be sent before the player is registered, so that row keeps its place at the head for as long as it takes.
        if (row.name_code == TASK_CREATE_PLAYER) return;

        row.retry_count++;
        Store.UpdateItem(row);
    }
}
