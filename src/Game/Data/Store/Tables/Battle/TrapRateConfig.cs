namespace Gildrun.Data.Store.Tables.Battle;

/// <summary>The weight of one kind of trap.</summary>
public sealed class TrapRateConfig
{
    public string trap_type = "";
    public float rate;
}
