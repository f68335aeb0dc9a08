using Gildrun.Data;
using static Gildrun.Net.TaskConstant;

namespace Gildrun.Net;

// The player's team, as opponents in the arena will meet it.
public static partial class TaskCreator
{
    /// <summary>Queues the whole team; nothing for a player without heroes.</summary>
    public static void AddTaskUpdatePlayerDataPVP()
    {
        if (ArenaSnapshot.Take() is { } snapshot) UpdateTaskMgr.CreateLatest(TASK_UPDATE_PLAYER_DATA_PVP, snapshot);
    }

    public static void AddTaskUpdatePlayerDataPVP_Heroes() => AddTeamList("hero_bonus", ArenaSnapshot.Heroes());

    /// <param name="formation">The name codes of heroes, by their place.</param>
    public static void AddTaskUpdatePlayerDataPVP_ArenaHeroes(Dictionary<int, string> formation) =>
        AddTeamList("arena_heros", ArenaSnapshot.Heroes(formation.Values));

    public static void AddTaskUpdatePlayerDataPVP_Equipment() => AddTeamList("weapons", DBHelper.GetPlayerEquipData().weapons);

    public static void AddTaskUpdatePlayerDataPVP_Alchemy() => AddTeamList("alchemys", DBHelper.GetPlayerEquipData().alchemys);

    public static void AddTaskUpdatePlayerDataPVP_Pet() => AddTeamList("pets", DBHelper.GetPlayerEquipData().pets);

    public static void AddTaskUpdatePlayerDataPVP_HeroUpgrade() => AddTeamList("player_upgrades", ArenaSnapshot.Upgrades());

    // A list changes only its part of the team, so whatever waits must still be sent.
    static void AddTeamList(string name, string entries)
    {
        if (ArenaSnapshot.TakeOnly(name, entries) is { } list) Override(TASK_UPDATE_PLAYER_DATA_PVP, list);
    }
}
