namespace Gildrun.Data;

/// <summary>One entry of a gacha box; a box is all rows with the same <see cref="boxId"/>.</summary>
[RefreshedAs("gacha_box")]
public sealed class DBGachaBox : ConfigRow
{
    public string boxId = "";

    /// <summary>A kind of reward, or the id of another box.</summary>
    public string item = "";

    public string icon = "";
    public string tag = "";
    public int rarity;
    public int min;

    /// <summary>Exclusive, unless it equals <see cref="min"/>.</summary>
    public int max;

    public int random_each;

    /// <summary>Out of 10,000, when each entry is drawn on its own.</summary>
    public int chance;

    /// <summary>When one entry of the box is drawn.</summary>
    public int weight;

    public Dictionary<string, string>? data;
}
