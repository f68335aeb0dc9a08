namespace Gildrun.Data;

/// <summary>A row of something that the player owns or did.</summary>
[PlayerTable]
public abstract class PlayerRow : CachableObject
{
    [Key] public string uid = "";
    public string playerUid = "";

    /// <summary>The key for a new row.</summary>
    public static string NewUid() => Guid.NewGuid().ToString();

    public virtual string getId() => uid;
}
