namespace Gildrun.Battle.Field;

/// <summary>Opens its camera's view from nothing to a width, and zooms it to others.</summary>
[Requires(typeof(Camera))]
public sealed class GameCameraSizeController : Component
{
    // A view without any size could not be drawn.
    const float Narrowest = 0.01f;

    public float m_WidthToView = 20;

    /// <summary>World units a real second.</summary>
    public float m_SpeedZoomCamera = 7.5f;

    float m_CurWidth = Narrowest;

    /// <param name="speedZoom">0 for at once.</param>
    public void SetCameraSize(float w, float speedZoom)
    {
        m_WidthToView = w;
        m_SpeedZoomCamera = speedZoom;
        if (speedZoom <= 0) m_CurWidth = w;
        Fit();
    }

    protected override void OnStart() => Fit();

    protected override void OnFrame()
    {
        m_CurWidth = Maths.MoveTowards(m_CurWidth, m_WidthToView, m_SpeedZoomCamera * Clock.RealDelta);
        Fit();
    }

    void Fit()
    {
        if (Get<Camera>() is { } camera) camera.HalfHeight = m_CurWidth / camera.Aspect / 2;
    }
}
