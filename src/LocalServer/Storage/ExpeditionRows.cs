using SQLite;

namespace Gildrun.LocalServer.Storage;

/// <summary>What a clan has chosen and its players have won in one expedition. A clan without a row goes on as before.</summary>
sealed class ClanSeason
{
    [PrimaryKey] public string Key { get => KeyOf(Season, ClanId); set { } }
    [Indexed] public int Season { get; set; }
    [Indexed] public int ClanId { get; set; }
    public int Difficulty { get; set; }

    /// <summary>By players, and by people who have left the clan since.</summary>
    public long Medals { get; set; }

    public DateTime Changed { get; set => field = DateTime.SpecifyKind(value, DateTimeKind.Utc); }

    public static string KeyOf(int season, int clan) => $"{season}/{clan}";
}

/// <summary>How far a player has come in one expedition.</summary>
sealed class Fighter
{
    [PrimaryKey] public string Key { get => KeyOf(Season, Uid); set { } }
    public int Season { get; set; }
    public string Uid { get; set; } = "";

    /// <summary>The clan he fights for; until his first fight that can change.</summary>
    public int ClanId { get; set; }

    /// <summary>The next stage to play: 6 once all five are cleared.</summary>
    public int Stage { get; set; } = 1;

    public long Medals { get; set; }

    /// <summary>How often he has fought the dragon.</summary>
    public int Plays { get; set; }

    /// <summary>The chests that he has opened, divided by commas.</summary>
    public string StageChests { get; set; } = "";

    public string MedalChests { get; set; } = "";
    public DateTime Created { get; set => field = DateTime.SpecifyKind(value, DateTimeKind.Utc); }
    public DateTime Changed { get; set => field = DateTime.SpecifyKind(value, DateTimeKind.Utc); }

    public bool HasFought => Stage > 1 || Plays > 0;

    public static string KeyOf(int season, string uid) => $"{season}/{uid}";
}
