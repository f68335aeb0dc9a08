namespace Gildrun.Data.Store.Tables.Contests;

/// <summary>Whether an arena bracket is open-ended.</summary>
public sealed class DBArenaRewardData
{
    public int infinite_rank_receive;
}
