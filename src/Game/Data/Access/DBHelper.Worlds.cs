/*
 * Looks up worlds by index or type and decides which may be played. Story worlds open with the
 * player's best world, and endless ones open together after the last story world.
 */
using Gildrun.Config;

namespace Gildrun.Data;

public static partial class DBHelper
{
    const string StoryWorld = "story";
    const string EndlessWorld = "endless";

    public static List<DBWorldConfig> GetListWorlds() => GetList<DBWorldConfig>();

    public static List<DBWorldConfig> GetListWorldStorys() => WorldsOf(StoryWorld);

    public static List<DBWorldConfig> GetListWorldEndless() => WorldsOf(EndlessWorld);

    public static List<DBWorldConfig> GetListWorldEventEndless() => WorldsOf("event_endless");

    public static List<DBWorldConfig> GetListWorldEventStory() => WorldsOf("event_story");

    public static DBWorldConfig? GetWorldByIndex(int index) => GetItemById<DBWorldConfig>($"{index}");

    /// <summary>True once every story world is cleared.</summary>
    public static bool CanPlayEndless() => GameUtils.GetMaxWorldAvail() < UserData.GetBestWorld();

    /// <summary>
    /// With a best world of 4 and 10 available, story world 4 is open and 5 is not. Endless needs a
    /// best world above 10. Event worlds and unknown indexes answer false here.
    /// </summary>
    public static bool CanPlayWorld(int index) => GetWorldByIndex(index)?.type switch
    {
        StoryWorld => index <= UserData.GetBestWorld() && index <= GameUtils.GetMaxWorldAvail(),
        EndlessWorld => CanPlayEndless(),
        _ => false,
    };

    static List<DBWorldConfig> WorldsOf(string type) => All<DBWorldConfig>(row => row.type == type);
}
