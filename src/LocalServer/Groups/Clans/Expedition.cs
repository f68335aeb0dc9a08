namespace Gildrun.LocalServer.Groups;

/// <summary>One week of the clans' expedition: a Monday to get ready, three days for the stages, three for the dragon.</summary>
sealed record Expedition(Season Week)
{
    public const int Days = 7;

    public static Expedition At(DateTime now) => new(Calendar.SeasonAt(now, Days));

    public static int PhaseAt(DateTime moment) => (moment - Calendar.SeasonAt(moment, Days).Start).Days switch { 0 => 1, < 4 => 2, _ => 3 };
}
