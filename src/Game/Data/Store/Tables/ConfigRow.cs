namespace Gildrun.Data;

/// <summary>A row of a configuration table: packaged with the game, refreshed by the server, and never changed by the rules.</summary>
public abstract class ConfigRow : CachableObject
{
    [Key] public int id;
    public int version;

    public virtual string getId() => $"{id}";
}
