using SQLite;

namespace Gildrun.LocalServer.Identities;

/// <summary>A name with a password and a recovery code, and the player whose progress it opens. Neither secret is kept itself.</summary>
sealed class Identity
{
    [PrimaryKey] public string Id { get; set; } = "";
    public string Name { get; set; } = "";

    /// <summary>By which it is found: two names that differ only in case are one.</summary>
    [Unique] public string NameKey { get; set; } = "";
    public string Avatar { get; set; } = "";

    /// <summary>The player's id, or empty until he has signed in.</summary>
    [Indexed] public string Uid { get; set; } = "";

    public byte[] PasswordSalt { get; set; } = [];
    public byte[] Password { get; set; } = [];
    public byte[] CodeSalt { get; set; } = [];
    public byte[] Code { get; set; } = [];
}

/// <summary>Wrong tries on a name, whether somebody has it or not.</summary>
sealed class Tries
{
    [PrimaryKey] public string NameKey { get; set; } = "";
    public int Count { get; set; }
    public DateTime Last { get; set; }
}

/// <summary>What was given for a right answer. Accepted by a sign-in, it is that device's proof until he signs out there.</summary>
sealed class Ticket
{
    [PrimaryKey] public string Digest { get; set; } = "";
    [Indexed] public string Identity { get; set; } = "";
    public DateTime Given { get; set; }
    public bool IsAccepted { get; set; }

    /// <summary>The right answer was the recovery code.</summary>
    public bool IsRecovery { get; set; }
}

/// <summary>The digest of a nonce that a recovery will show.</summary>
sealed class Challenge
{
    [PrimaryKey] public string Digest { get; set; } = "";
    public DateTime Given { get; set; }
}
