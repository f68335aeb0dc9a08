using Gildrun.Data;

namespace Gildrun.Meta.Heroes;

/// <summary>The day's allowance of heroes for hire.</summary>
public static class HireHeroUtils
{
    /// <summary>The key under which the time of the last reset is stored.</summary>
    public const string hire_hero_time = nameof(hire_hero_time);

    const int DaysAgoAtFirst = 5;

    public static int GetDailyHireHeroTime() => DBHelper.GetConfigInt("hire_hero_daily_play", 3);

    /// <summary>What is left of today's allowance; asking begins a new day when one has come.</summary>
    public static int GetHiresLeft()
    {
        CheckHireHeroTime();
        return Math.Max(0, GetDailyHireHeroTime() - DBHelper.State.hire_hero_time);
    }

    /// <summary>Renews the allowance on any other day than that of the last renewal, and answers whether it did.</summary>
    public static bool CheckHireHeroTime() => DBHelper.BeginNewDay(hire_hero_time, state => state.ResetHireHero());

    public static DateTime GetHireHeroTime() => DBHelper.GetDayStamp(hire_hero_time, DaysAgoAtFirst);

    public static void SetHireHeroTime() => DBHelper.StampToday(hire_hero_time);
}
