namespace Gildrun.Data;

/// <summary>Whether a goal was reached and its reward taken; the flags are 0 or 1 and only ever rise.</summary>
public abstract class ClaimFlags
{
    public int m_IsComplete;
    public int m_IsClaimed;

    protected void Raise(ClaimFlags other)
    {
        Raise(ref m_IsComplete, other.m_IsComplete);
        Raise(ref m_IsClaimed, other.m_IsClaimed);
    }

    protected static void Raise(ref int flag, int other)
    {
        if (flag == 0) flag = other;
    }
}
