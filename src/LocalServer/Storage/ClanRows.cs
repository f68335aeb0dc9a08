using SQLite;

namespace Gildrun.LocalServer.Storage;

/// <summary>A clan that a player founded, or what players have changed about one of the people's.</summary>
sealed class ClanRow
{
    [PrimaryKey] public int Id { get; set; }

    /// <summary>The name in capitals, for no two may differ by case alone. The people's clans have none here.</summary>
    [Unique] public string? Key { get; set; }

    public string Name { get; set; } = "";
    public string Desc { get; set; } = "";
    public string Emblem { get; set; } = "";
    public bool AsksFirst { get; set; }
    public int RequestLevel { get; set; }
    public int Fee { get; set; }

    /// <summary>Set by a tester: whether its members may fight in the expedition, whatever the rules say.</summary>
    public bool? MayFight { get; set; }

    /// <summary>What real members gave, and people who have left since.</summary>
    public long Exp { get; set; }

    /// <summary>The medals of all past members, as <see cref="Exp"/>.</summary>
    public long Medals { get; set; }

    // Copies, so that a search need not count: what was found when the clan was last looked after.
    public int Members { get; set; }
    public int Level { get; set; }

    public DateTime Founded { get; set => field = DateTime.SpecifyKind(value, DateTimeKind.Utc); }
    public DateTime Changed { get; set => field = DateTime.SpecifyKind(value, DateTimeKind.Utc); }

    /// <summary>Until when applicants have been let in.</summary>
    public DateTime VisitedUntil { get; set => field = DateTime.SpecifyKind(value, DateTimeKind.Utc); }

    /// <summary>Until when its people have talked.</summary>
    public DateTime TalkedUntil { get; set => field = DateTime.SpecifyKind(value, DateTimeKind.Utc); }
}

/// <summary>Somebody's place in a clan: a real player's, or that of one of the people in a clan that a player founded.</summary>
sealed class MemberRow
{
    /// <summary>Nobody has two clans.</summary>
    [PrimaryKey] public string Uid { get; set; } = "";

    [Indexed] public int ClanId { get; set; }
    public ClanRole Role { get; set; }
    public long Exp { get; set; }
    public long Medals { get; set; }
    public DateTime Joined { get; set => field = DateTime.SpecifyKind(value, DateTimeKind.Utc); }
}

enum ClanRole { Member, Leader, Deputy }

/// <summary>Somebody's wish to join a clan that asks first.</summary>
sealed class JoinRequest
{
    [PrimaryKey, AutoIncrement] public int Id { get; set; }
    [Indexed] public int ClanId { get; set; }
    [Indexed] public string Uid { get; set; } = "";
    public DateTime Asked { get; set => field = DateTime.SpecifyKind(value, DateTimeKind.Utc); }
}
