namespace Gildrun.UI;

/// <summary>A badge that counts: gone at none, a call at one, and the number beyond.</summary>
public sealed class CountBadge : Component
{
    const int Most = 99;

    [Child] Label m_Count = null!;
    [Child] Image m_Sign = null!;

    /// <summary>How many things wait.</summary>
    public int Count { get; private set; }

    /// <summary>For what waits or does not, and is not counted.</summary>
    public void SetCalling(bool calls) => SetCount(calls ? 1 : 0);

    /// <param name="sign">A picture in place of the number.</param>
    public void SetCount(int count, string? sign = null)
    {
        Count = count;
        Object.SetActive(count > 0);
        m_Sign.Picture = sign is null ? null : Assets.Load<Picture>(sign);
        m_Count.Text = sign is not null ? "" : count > 1 ? $"{Math.Min(count, Most)}" : "!";
    }
}
