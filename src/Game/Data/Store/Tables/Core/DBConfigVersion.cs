namespace Gildrun.Data;

/// <summary>The version of one configuration table that this device holds.</summary>
public sealed class DBConfigVersion : CachableObject
{
    public int id;
    [Key] public string name = "";
    public int version;
    public string config_set_name = "";

    public DBConfigVersion() { }

    public DBConfigVersion(string name, int version)
    {
        this.name = name;
        this.version = version;
    }

    public string getId() => name;
}
