namespace Gildrun.Data.Store.State;

/// <summary>What the daily challenge sets against the hero.</summary>
public enum DailyChallengeDisadvantage
{
    None,
    Challenge1,
    Challenge2,
    Challenge3,
    Shielded,
    ExplosiveDeath,
    Blackout,
}
