namespace Gildrun.Data.Store.Tables.Contests;

/// <summary>Whether a bracket is shown open-ended.</summary>
public sealed class RankRewardData
{
    public int is_last_rank;
}
