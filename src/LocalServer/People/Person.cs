namespace Gildrun.LocalServer.People;

/// <summary>
/// One of the made-up people at one moment. All about him follows from his seat and the time, so he is the same in every answer.
/// </summary>
/// <param name="seat">His seat in the <see cref="Town"/>.</param>
/// <param name="career">How many people had this seat before him.</param>
/// <param name="now">The moment; once he has retired, that of his leaving.</param>
sealed class Person(int seat, long career, DateTime joined, DateTime leaves, DateTime now)
{
    public const string UidStart = "town-";

    public int Seat => seat;
    public long CareerNumber => career;
    public string Uid => field ??= $"{UidStart}{career}-{seat}";

    /// <summary>The id that players tell one another.</summary>
    public string GameId => field ??= PublicView.GameIdOf(Uid);

    public string Name => field ??= Names.Of(seat, career);

    /// <summary>The name of a picture that comes with the game.</summary>
    public string Avatar => field ??= Lot.Of("avatar").Pick(Town.Avatars);

    public DateTime Joined => joined;
    public DateTime Leaves => leaves;
    public bool IsRetired => now >= leaves;
    public double DaysInGame => (now - joined).TotalDays;

    /// <summary>The moment at which he is looked at, or that of his leaving.</summary>
    public DateTime LastSeen => now;

    /// <summary>His answers to questions of chance. Name the feature in the question, or two features draw the same lot.</summary>
    public Lot Lot { get; } = new Lot(UidStart).Of("career", career).Of("seat", seat);

    public Temper Temper => m_Temper ??= Temper.Of(Lot);
    public bool IsAwake => !IsRetired && Temper.IsAwake(now);

    /// <summary>How far he has come. It never falls.</summary>
    public Step Step => field ??= Ladder.After(Temper.Zeal * DaysInGame);

    public int Level => Step.Level;

    /// <summary>The highest story world that is open to him.</summary>
    public int BestWorld => Step.World;

    public int Power => Step.Power[Style];
    public Team Team => field ??= Team.Of(Step, Style);

    /// <summary>The number of his clan, from 1; 0 for none.</summary>
    public int Clan => Clans.Of(this);

    int Style => m_Style ??= Lot.Of("style").Below(Ladder.Styles.Count);

    Temper? m_Temper;
    int? m_Style;

    /// <summary>The same one at another moment.</summary>
    public Person At(DateTime moment) => new(seat, career, joined, leaves, moment < leaves ? moment : leaves);

    /// <summary>What he has done since a contest began, in days of diligent play; 0 before he joined the game.</summary>
    public double WorkSince(DateTime start) => Temper.Work(Lot, start < joined ? joined : start, now);
}
