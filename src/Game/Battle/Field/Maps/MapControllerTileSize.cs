using System.Numerics;

namespace Gildrun.Battle.Field;

/// <summary>A map that is one repeated picture, and is stretched a step further whenever the hero reaches an edge.</summary>
public sealed class MapControllerTileSize : Component
{
    public bool m_LimitX, m_LimitY;
    public float m_ExpandAmount = 10;

    /// <summary>Strips along the sides grow with it in height, those along the top and the bottom in width.</summary>
    [Child] Sprite[] m_Sides = [], m_Ends = [];
    [Child] Sprite mainPart = null!;
    [Child] Enclosure m_Edges = null!;

    /// <param name="way">One step along one axis.</param>
    public void Expand(Vector2 way)
    {
        var step = way * new Vector2(m_LimitX ? 0 : m_ExpandAmount, m_LimitY ? 0 : m_ExpandAmount);
        Stretch(mainPart, step);
        foreach (var strip in way.X == 0 ? m_Sides : m_Ends) Stretch(strip, step);
        FitEdges();
    }

    protected override void OnCreate()
    {
        FitEdges();
        ExpandAt(m_Edges.Left, -Vector2.UnitX);
        ExpandAt(m_Edges.Right, Vector2.UnitX);
        ExpandAt(m_Edges.Bottom, -Vector2.UnitY);
        ExpandAt(m_Edges.Top, Vector2.UnitY);
    }

    static void Stretch(Sprite sprite, Vector2 step)
    {
        sprite.Size += Vector2.Abs(step);
        sprite.Position += step / 2;
    }

    void FitEdges()
    {
        m_Edges.Position = mainPart.Position;
        m_Edges.Build(mainPart.Size, !m_LimitX, !m_LimitY);
    }

    void ExpandAt(BoxCollider edge, Vector2 way)
    {
        edge.IsTrigger = true;
        edge.Object.Add<ColliderDetector>().Entered += other =>
        {
            if (other.Tag == GameTag.HERO) Expand(way);
        };
    }
}

/// <summary>Where a map goes on for ever: to all sides, nowhere, or up and down between two walls.</summary>
public enum MapExpandType { Infinity, Square, OnlyVertical }
