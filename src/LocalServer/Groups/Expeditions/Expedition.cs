using Gildrun.LocalServer.People;

namespace Gildrun.LocalServer.Groups;

/// <summary>One week of the clans' expedition: a Monday to get ready, three days for the stages, three for the dragon.</summary>
sealed record Expedition(Season Week)
{
    public const int LastStage = 5, MostLives = 5;

    const int Days = 7, FirstDayOfStages = 1, FirstDayOfDragon = 4;
    const double StagesADay = 4, FightsADay = 6;

    /// <summary>A fight that was begun in time may end so much later.</summary>
    public static readonly TimeSpan Grace = TimeSpan.FromMinutes(15);

    public int Number => Week.Number;

    DateTime StagesFrom => Week.Start.AddDays(FirstDayOfStages);
    DateTime DragonFrom => Week.Start.AddDays(FirstDayOfDragon);

    /// <summary>The week's row of the dragons' table.</summary>
    public JsonObject Dragon
    {
        get
        {
            var dragons = GameTables.Dragons;
            var dragon = (JsonObject)dragons[(Number % dragons.Count + dragons.Count) % dragons.Count]!.DeepClone();
            dragon["season_number"] = Number;
            return dragon;
        }
    }

    public static Expedition At(DateTime now) => new(Calendar.SeasonAt(now, Days));

    /// <summary>The one for which a fight counts that ends now.</summary>
    public static Expedition OfFight(DateTime now) => At(now - Grace);

    public static int PhaseAt(DateTime now) => (now - At(now).Week.Start).Days switch
    {
        < FirstDayOfStages => 1,
        < FirstDayOfDragon => 2,
        _ => 3,
    };

    public static bool IsPhaseOfFight(int phase, DateTime now) => PhaseAt(now) == phase || PhaseAt(now - Grace) == phase;

    /// <summary>Whether no stage of this one can be reported any more.</summary>
    public bool HasEndedStages(DateTime now) => now - Grace >= DragonFrom;

    /// <summary>Hands over, once each, the expeditions in which a player took part and that are over.</summary>
    public static void Settle(Call call, Action<Expedition> settle) =>
        Calendar.Settle(call.Records, "expedition", Days, call.Now - Grace, season => settle(new Expedition(season)));

    /// <summary>False when it was settled for the player before, because the clock was set back since.</summary>
    public bool Enter(Call call) => Calendar.Enter(call.Records, "expedition", Week);

    /// <summary>How many stages one of the people has cleared by now.</summary>
    public int StagesOf(Person person, DateTime joined)
    {
        double work = WorkOf(person, joined, StagesFrom, DragonFrom);
        return Math.Min(LastStage, (int)(work * StagesADay * person.Lot.Of("stages", Number).Between(0.7, 1.3)));
    }

    /// <summary>How many medals he has won from the dragon: the more often he plays and the stronger he is, the more.</summary>
    public int MedalsOf(Person person, DateTime joined)
    {
        double work = WorkOf(person, joined, DragonFrom, Week.End);
        int fights = Math.Min(GameTables.Value("clan_max_phase3_play", 5), (int)Math.Ceiling(work * FightsADay));
        var lot = person.Lot.Of("medals", Number);
        double strength = Math.Min(1, person.Level / 60.0);
        return Enumerable.Range(0, fights).Sum(fight => Math.Min(MostLives, (int)(1.5 + strength * lot.At(fight).Between(0, 7))));
    }

    static double WorkOf(Person person, DateTime joined, DateTime from, DateTime to)
    {
        if (joined > from) from = joined;
        if (person.LastSeen < to) to = person.LastSeen;
        return from < to ? person.Temper.Work(person.Lot, from, to) : 0;
    }
}
