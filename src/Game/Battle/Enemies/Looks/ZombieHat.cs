namespace Gildrun.Battle.Enemies;

/// <summary>A hat that is drawn just over the figure that carries it. Without a figure above it, it does away with itself.</summary>
public sealed class ZombieHat : Component
{
    [Child] Drawable m_Hat = null!;
    Figure? m_Wearer;

    protected override void OnStart()
    {
        m_Wearer = Object.Parent?.GetInParent<Figure>();
        if (m_Wearer is null) Object.Destroy();
    }

    // The figure's order changes when it dies.
    protected override void OnLateFrame()
    {
        if (m_Wearer is not null)
        {
            m_Hat.SortingLayer = m_Wearer.SortingLayer;
            m_Hat.Order = m_Wearer.Order + 1;
        }
    }
}
