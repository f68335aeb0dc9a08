namespace Gildrun.Data;

/// <summary>The favoured element, the previews and the shard run of an event dungeon.</summary>
public sealed class DBEVentData
{
    public List<float> ehpi = [];
    public List<float> edmgi = [];
    public int rehpi;

    /// <summary>Shard runs to complete.</summary>
    public int maxshe;

    public int maxshr;
    public int redmgi;

    /// <summary>The element that the enemies are weak to.</summary>
    public int enemy_v;

    /// <summary>That element's attack bonus.</summary>
    public double v_effect;

    /// <summary>For each difficulty, the box items to preview, separated by commas.</summary>
    public List<string> prewards = [];

    /// <summary>The box whose first shard names the hero of the shard run.</summary>
    public string sh_gacha = "";

    public List<string> gacha_diff = [];
}
