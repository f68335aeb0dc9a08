using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Quests;

namespace Gildrun.Meta.Home;

/// <summary>The chests of the story worlds: each is earned by holding out for its seconds, and the last by winning.</summary>
public static class WorldUtils
{
    public static bool HasGiftButNotReceive() => CountGifts() > 0;

    public static int CountGifts() => DBHelper.GetListWorldStorys().Sum(CountGifts);

    public static int CountGifts(DBWorldConfig world) => GetGoals(world).Count(goal => goal.CanClaim);

    public static bool CanReceiveAchievement(DBAchievement achievement) =>
        DBHelper.GetListWorldStorys().Find(world => TypeOf(world) == achievement.type) is { } owner
        && GetGoals(owner).Exists(goal => goal.Row.achieveId == achievement.achieveId && goal.CanClaim);

    public static bool HasReceiveAllAchievement(DBWorldConfig? world) =>
        world is not null && GetGoals(world).TrueForAll(goal => goal.IsReceived);

    /// <summary>From the world before the first in which a chest is left, to the one after the best.</summary>
    public static List<DBWorldConfig> GetLadderWorlds()
    {
        var worlds = DBHelper.GetListWorldStorys();
        int first = worlds.Find(world => !HasReceiveAllAchievement(world))?.index ?? int.MaxValue;
        return worlds.FindAll(world => world.index >= first - 1 && world.index <= UserData.GetBestWorld() + 1);
    }

    /// <summary>A world's chests, the easiest first.</summary>
    public static List<WorldAchievement> GetGoals(DBWorldConfig world)
    {
        var rows = DBHelper.GetListAchievementByType(TypeOf(world));
        int top = rows.Max(row => (int?)row.value) ?? 0;
        bool isPassed = UserData.IsWorldComplete(world.index);
        return [.. rows.OrderBy(row => row.value).Select((row, index) => new WorldAchievement(
            world,
            row,
            Number: index + 1,
            IsTop: row.value == top,
            IsReached: isPassed || row.value < top && UserData.GetDataInt(row.variable) >= row.value,
            IsReceived: AchievementUtils.GetAchievementComplete(row.achieveId)))];
    }

    /// <summary>"3. Toll Bridge", in the player's language.</summary>
    public static string GetTitle(DBWorldConfig world) => $"{world.index}. {Texts.Of($"Home/WORLD_{world.index}")}";

    /// <summary>"2:05".</summary>
    public static string FormatTime(int seconds) => $"{seconds / 60}:{seconds % 60:00}";

    static string TypeOf(DBWorldConfig world) => $"World{world.index}";
}
