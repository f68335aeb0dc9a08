namespace Gildrun.Meta.Home.Doors;

/// <summary>A badge that counts: gone at none, a call at one, and the number beyond.</summary>
public sealed class DoorBadge : Component
{
    const int Most = 99;

    [Child] Label m_Count = null!;

    public int Count
    {
        get;
        set
        {
            field = value;
            Object.SetActive(value > 0);
            m_Count.Text = value > 1 ? $"{Math.Min(value, Most)}" : "!";
        }
    }
}
