namespace Gildrun.Net.Endless;

/// <summary>The player's endless place.</summary>
public sealed class EndlessRankData
{
    public int rank;
}
