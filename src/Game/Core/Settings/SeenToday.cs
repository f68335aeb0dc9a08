namespace Gildrun.Core;

/// <summary>What the player has seen or tried on this day of the game's calendar, so that it calls him only once a day.</summary>
public static class SeenToday
{
    public static bool Has(string thing) => GamePlayerPrefs.GetDate(KeyOf(thing))?.Date == MyTimeManager.Now.Date;

    public static void Note(string thing) => GamePlayerPrefs.SetDate(KeyOf(thing), MyTimeManager.Now);

    static string KeyOf(string thing) => $"seen_{thing}";
}
