using System.Numerics;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Modes;

/// <summary>Keeps both fighters in view: the camera looks at the middle between them, and draws back as they part.</summary>
public sealed class DuelCamera : Component
{
    const float LeastHeight = 9;
    const float ZoomSpeed = 3;
    const float HeroMiddle = 0.5f;

    /// <summary>The view is not widened for less than this, so that it rests while they fight.</summary>
    const float Step = 0.75f;

    /// <summary>Around the two of them: for the pets behind them, and for the interface above.</summary>
    static readonly Vector2 s_Room = new(3.8f, 7);

    float m_Width;

    /// <summary>Looks at them at once, wherever it was.</summary>
    public void Cut()
    {
        m_Width = 0;
        Frame(speed: 0);
        InGameManager.getInstance().m_Cam?.StartFollow(Object);
        InGameManager.getInstance().m_Cam?.m_CameraFollow.ForceUpdateOffset();
    }

    protected override void OnFrame() => Frame(ZoomSpeed);

    void Frame(float speed)
    {
        var manager = InGameManager.getInstance();
        if (manager.m_Cam is not { } camera || manager is not { m_Hero: { } hero, m_OpponentHero: { } opponent }) return;

        Position = (hero.Position + opponent.Position) / 2 + new Vector2(0, HeroMiddle);
        var span = Vector2.Abs(hero.Position - opponent.Position) + s_Room;
        float height = MathF.Max(LeastHeight, MathF.Max(span.X / camera.m_MainCamera.Aspect, span.Y));
        float wanted = height / GameCameraController.CalcCamHeight(1);
        if (wanted <= m_Width && wanted > m_Width - 2 * Step) return;
        m_Width = MathF.Ceiling(wanted / Step) * Step;
        camera.SetCameraSize(m_Width, speed);
    }
}
