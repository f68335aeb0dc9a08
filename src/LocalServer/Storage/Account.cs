using Gildrun.LocalServer.People;
using SQLite;

namespace Gildrun.LocalServer.Storage;

/// <summary>A registered player.</summary>
sealed class Account
{
    public const string GuestName = "Guest";

    /// <summary>The fields of a player that a client may set, besides the name, which <see cref="Accounts.TryName"/> gives.</summary>
    static readonly string[] s_Settable =
        ["email", "avatar", "country_code", "config_set_name", "os_type", "first_config", "last_config", "advertisingId"];

    [PrimaryKey] public string Uid { get; set; } = "";
    [Indexed, Collation("NOCASE")] public string Name { get; set; } = GuestName;
    [Unique, Collation("NOCASE")] public string ReferCode { get; set; } = "";
    [Indexed] public string ReferredBy { get; set; } = "";
    /// <summary>The id that players tell one another. An older file has none.</summary>
    [Indexed, Collation("NOCASE")] public string GameId { get => field is { Length: > 0 } ? field : PublicView.GameIdOf(Uid); set; } = "";

    public string Fields { get; set; } = "{}";

    // Copies of what stands in the fields and in the game data, so that others can be listed and sought by it.
    public string Avatar { get; set; } = "";
    [Indexed] public int Level { get; set; } = 1;
    public int BestWorld { get; set; } = 1;
    [Indexed] public long Power { get; set; }
    public DateTime Created { get; set; }

    /// <summary>His league in the arena; 0 is the lowest.</summary>
    public int League { get; set; }

    /// <summary>Whether his last uploaded team can be fought in the arena.</summary>
    public bool HasTeam { get; set; }

    /// <summary>Whether a token of this account has come back, which proves that its owner holds one.</summary>
    public bool IsClaimed { get; set; }

    /// <summary>Whether only the id is known of its owner, as of one who comes from another server: his device is to send all that it has.</summary>
    public bool IsAdopted { get; set; }

    /// <summary>Whether its owner chose the progress of another device over this account's.</summary>
    public bool IsReplaced { get; set; }

    /// <summary>
    /// Whether its device has gone over to another account, or its data was deleted. A device that never heard so plays on, and ends it.
    /// </summary>
    public bool IsLeft { get; set; }

    public void Merge(JsonObject changes)
    {
        var fields = ReadFields();
        foreach (string name in s_Settable.Where(name => changes.Text(name).Length > 0)) fields[name] = changes[name]?.DeepClone();
        Fields = fields.ToJsonString();
        Avatar = fields.Text("avatar");
    }

    /// <summary>Notes the identity that opens this account; only a sign-in can say so.</summary>
    public void OpenBy(string identity)
    {
        var fields = ReadFields();
        fields["auth_id"] = identity;
        Fields = fields.ToJsonString();
    }

    /// <summary>Leaves nothing of the player but his id. A device that goes on with him after all sends everything anew.</summary>
    public void Wipe()
    {
        Name = GuestName;
        Fields = "{}";
        Avatar = "";
        Level = BestWorld = 1;
        Power = League = 0;
        HasTeam = false;
        IsAdopted = IsLeft = true;
    }

    /// <summary>Takes over how far the player has come.</summary>
    public void NoteProgress(JsonNode gameData)
    {
        IsLeft = false;
        Level = (int)Math.Clamp(gameData.Number("level"), 1, int.MaxValue);
        BestWorld = (int)Math.Clamp((gameData["data"]?["user_property"]).Number("best_world"), 1, int.MaxValue);
        Power = (long)Math.Clamp(gameData.Amount("total_power"), 0, int.MaxValue);
    }

    /// <summary>The player's record as clients know it.</summary>
    public JsonObject ToPlayer()
    {
        var player = ReadFields();
        player["uid"] = Uid;
        player["username"] = Name;
        player["game_id"] = GameId;
        player["refer_code"] = ReferCode;
        player["referral_by"] = ReferredBy;
        return player;
    }

    JsonObject ReadFields() => JsonNode.Parse(Fields)?.AsObject() ?? [];
}
