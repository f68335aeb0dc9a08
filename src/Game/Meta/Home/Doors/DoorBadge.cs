namespace Gildrun.Meta.Home.Doors;

/// <summary>A badge that counts: gone at none, a call at one, and the number beyond.</summary>
public sealed class DoorBadge : Component
{
    const int Most = 99;

    [Child] Label m_Count = null!;

    public void SetCount(int count)
    {
        Object.SetActive(count > 0);
        m_Count.Text = count > 1 ? $"{Math.Min(count, Most)}" : "!";
    }
}
