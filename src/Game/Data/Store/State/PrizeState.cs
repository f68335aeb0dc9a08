namespace Gildrun.Data;

/// <summary>The state of a battle's prize, which can be taken a second time for an ad.</summary>
public abstract class PrizeState : ClaimFlags
{
    public int m_IsClaimedAd;

    protected void Merge(PrizeState? other)
    {
        if (other is null) return;

        Raise(other);
        Raise(ref m_IsClaimedAd, other.m_IsClaimedAd);
    }
}
