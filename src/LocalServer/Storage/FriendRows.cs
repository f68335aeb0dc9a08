using SQLite;

namespace Gildrun.LocalServer.Storage;

/// <summary>What is between two players: one has asked the other, and with a yes they are friends.</summary>
sealed class FriendRow
{
    [PrimaryKey, AutoIncrement] public int Id { get; set; }

    /// <summary>Both ids, whoever asked, so that two cannot be friends twice.</summary>
    [Unique] public string Pair { get; set; } = "";

    [Indexed] public string Asker { get; set; } = "";
    [Indexed] public string Asked { get; set; } = "";
    public bool AreFriends { get; set; }

    /// <summary>When the one asked, or when they became friends.</summary>
    public DateTime Since { get; set => field = DateTime.SpecifyKind(value, DateTimeKind.Utc); }

    public string OtherThan(string uid) => Asker == uid ? Asked : Asker;
}

/// <summary>Stamina that one friend sent another.</summary>
sealed class GiftRow
{
    [PrimaryKey, AutoIncrement] public int Id { get; set; }

    /// <summary>Both ids and the day, for there is one a day.</summary>
    [Unique] public string Key { get; set; } = "";

    [Indexed] public string Sender { get; set; } = "";
    [Indexed] public string Receiver { get; set; } = "";
    public DateTime Sent { get; set => field = DateTime.SpecifyKind(value, DateTimeKind.Utc); }
    public bool IsClaimed { get; set; }
}
