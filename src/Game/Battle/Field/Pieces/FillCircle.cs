using System.Numerics;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Field;

/// <summary>A circle on the ground that fills while somebody stands in it, and drains as fast while he does not.</summary>
public class FillCircle : Component
{
    /// <summary>The seconds that it takes to fill.</summary>
    public float rescueTime = 2;

    [Child] SceneObject m_CollectUI = null!;
    [Child] Ring m_Outline = null!;
    [Child] Ring m_Fill = null!;

    float m_TimeRescue;

    /// <summary>It is full, and starts again from empty unless the listener takes it away.</summary>
    public event Action? Filled;

    /// <summary>Whose feet it waits for.</summary>
    public SceneObject? Visitor { get; set; }

    public float percentOfRescue => Maths.InverseLerp(0, rescueTime, m_TimeRescue);

    /// <summary>Empties it, and lets it wait for that one's feet.</summary>
    public void WaitFor(SceneObject visitor)
    {
        Visitor = visitor;
        SetProgress(0);
    }

    /// <summary>Whether a point lies in it, as it is drawn.</summary>
    public bool Contains(Vector2 point) => m_Outline.Object.ToLocal(point).Length() <= m_Outline.Radius;

    protected override void OnFrame()
    {
        if (Visitor == null || InGameManager.IS_PAUSE) return;

        bool isVisited = Visitor.Active && Contains(Visitor.Position);
        SetProgress(MathF.Max(0, m_TimeRescue + (isVisited ? Clock.Delta : -Clock.Delta)));
        if (!isVisited || m_TimeRescue < rescueTime) return;

        SetProgress(0);
        Filled?.Invoke();
    }

    void SetProgress(float seconds)
    {
        m_TimeRescue = seconds;
        m_Fill.Fill = percentOfRescue;
        m_CollectUI.SetActive(seconds > 0);
    }
}
