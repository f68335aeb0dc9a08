namespace Gildrun.Data;

/// <summary>A change that waits in the outbox for the server.</summary>
[PlayerTable]
public sealed class DBUpdateTask : CachableObject
{
    public const int Pending = 0;

    /// <summary>Given by the database, in the order of queueing.</summary>
    [Key] public int? id;

    public string name_code = "";
    public string type = "";
    public string data = "";
    public int status;
    public int retry_count;

    public string getId() => $"{id}";
}
