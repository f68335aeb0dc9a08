namespace Gildrun.Data.Store.Tables.Battle;

/// <summary>One stat of a passive skill, with its value at each level.</summary>
public sealed class PassiveStatDetail
{
    public string passive_stat = "";
    public float[] passive_values = [];
}
