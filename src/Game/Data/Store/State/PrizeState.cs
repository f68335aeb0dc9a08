namespace Gildrun.Data;

/// <summary>What can be done with a battle's prize.</summary>
public enum PrizeStep
{
    NotWon,

    /// <summary>It can be taken.</summary>
    Ready,

    /// <summary>It was taken, and can be taken once more for an ad.</summary>
    ReadyAgain,

    Gone,
}

/// <summary>The state of a battle's prize, which can be taken a second time for an ad.</summary>
public abstract class PrizeState : ClaimFlags
{
    public int m_IsClaimedAd;

    /// <param name="hasSecond">Whether there is a second time at all.</param>
    public PrizeStep StepOf(bool hasSecond)
    {
        if (m_IsComplete < 1) return PrizeStep.NotWon;
        if (m_IsClaimed < 1) return PrizeStep.Ready;
        return hasSecond && m_IsClaimedAd < 1 ? PrizeStep.ReadyAgain : PrizeStep.Gone;
    }

    /// <summary>Marks what the step offers as taken.</summary>
    public void Take(PrizeStep step)
    {
        if (step == PrizeStep.Ready) m_IsClaimed = 1;
        if (step == PrizeStep.ReadyAgain) m_IsClaimedAd = 1;
    }

    protected void Merge(PrizeState? other)
    {
        if (other is null) return;

        Raise(other);
        Raise(ref m_IsClaimedAd, other.m_IsClaimedAd);
    }
}
