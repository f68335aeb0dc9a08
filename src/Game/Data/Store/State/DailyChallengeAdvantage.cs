namespace Gildrun.Data.Store.State;

/// <summary>What the daily challenge gives the hero.</summary>
public enum DailyChallengeAdvantage
{
    None,
    ATKUp,
    DoubleHP,
}
