namespace Gildrun.Data;

/// <summary>A change to one stat.</summary>
public sealed class DBStat
{
    public string op = "";

    /// <summary>A name of <see cref="ItemStatType"/>.</summary>
    public string type = "";

    public float value;
}
