namespace Gildrun.Data.Store.Tables.Battle;

/// <summary>The stats that a passive skill raises.</summary>
public sealed class PassiveStatData
{
    public List<PassiveStatDetail> stats = [];
}
