namespace Gildrun.Data.Store.Tables.Battle;

/// <summary>The weights of the four EXP gems in one round.</summary>
public sealed class ExpDropConfig
{
    public float green_rate;
    public float big_green_rate;
    public float blue_rate;
    public float yellow_rate;
}
