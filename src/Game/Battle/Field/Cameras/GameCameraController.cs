using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Battle.Field;

/// <summary>The battle's camera: it follows the hero, zooms as the waves ask, and says what is in view.</summary>
[Requires(typeof(MyCamera2DFollow))]
public sealed partial class GameCameraController : Component
{
    const float UsualShape = (float)Screen.UsualHeight / Screen.UsualWidth;
    const float SkillZoomSpeed = 20;

    /// <summary>It looks this share of the way from the hero to a boss, but no further than a share of the view.</summary>
    const float LeanShare = 0.4f, WidestLean = 0.18f, LeanSeconds = 0.6f;

    /// <summary>The largest of the hero's effects would hide who comes at him; of a boss, also what he is about to do.</summary>
    const float EffectOpacityInCrowd = 0.6f, EffectOpacityAtBoss = 0.35f, FadeSeconds = 1;

    public Template? InkTemplate;

    [Child] public Camera m_MainCamera = null!;
    [Child] public CameraControl m_CamShake = null!;
    [Child] Enclosure m_CamBox = null!;
    ScreenOverlayEffect? m_Ink;

    MapControllerGenerate? m_Map;
    float m_Width = 6.5f, m_WantedWidth = 6.5f, m_SpeedZoomCamera;

    /// <summary>Told whenever the view has got another size.</summary>
    public event Action? OnCameraChange;

    public MyCamera2DFollow m_CameraFollow => field ??= Object.GetOrAdd<MyCamera2DFollow>();

    /// <summary>A copy of what was applied last.</summary>
    public CameraProperty m_CamProps { get; private set; } = new() { m_CameraWidth = 6.5f };

    public float m_WidthToView { get; private set; }
    public float m_HeightToView { get; private set; }

    /// <summary>The height of the view for a width that a wave asks for. A wider window keeps it, and shows more to the sides.</summary>
    public static float CalcCamHeight(float camWidth) => camWidth * MathF.Max(UsualShape, Screen.Size.Y / Screen.Size.X);

    public void StartFollow(SceneObject target) => m_CameraFollow.StartFollow(target);

    public void StopFollow() => m_CameraFollow.StopFollow();

    public void SetDamping(float damping) => m_CameraFollow.m_Damping = damping;

    /// <summary>Where the view has limits to its sides, it cannot go back to the left of where it is now.</summary>
    public void SetCamLimitToCurPos() => m_CameraFollow.m_MinPos.X = Position.X;

    public void DoInk() => (m_Ink ??= InkTemplate?.Instantiate<ScreenOverlayEffect>())?.DoOverlay();

    public void ShakeCam(float intensity, int shakes, float speed) => m_CamShake.Shake(intensity, speed, shakes);

    /// <summary>From now on the view ends a little behind the map's walls, at any zoom.</summary>
    public void KeepWithin(MapControllerGenerate? map)
    {
        m_Map = map;
        SetupCamera();
    }

    public void SetCameraProperties(CameraProperty cameraProperty, bool immediate, float zoomSpeed = 0)
    {
        var config = GameConfigManager.getInstance();
        m_CamProps = cameraProperty.Clone();
        m_CamProps.m_CameraWidth = Math.Clamp(m_CamProps.m_CameraWidth, config.CF_MIN_CAM_WIDTH, config.CF_MAX_CAM_WIDTH);

        var follow = m_CameraFollow;
        follow.m_Damping = m_CamProps.m_Damping;
        follow.m_DeltaX = m_CamProps.m_DeltaX;
        follow.m_DeltaY = m_CamProps.m_DeltaY;
        follow.SetTargetRatio(MyCamera2DFollow.Middle, MyCamera2DFollow.Middle);
        follow.HomeIn();
        Position = new Vector2(follow.m_LockX ? follow.m_LockXPos : Position.X, follow.m_LockY ? follow.m_LockYPos : Position.Y);
        SetCameraSize(m_CamProps.m_CameraWidth, immediate ? 0 : zoomSpeed);
    }

    public void SetupCameraProps() => SetCameraProperties(m_CamProps, immediate: true);

    public void ZoomCamera(float xZoom) => SetCameraSize(m_CamProps.m_CameraWidth / xZoom, SkillZoomSpeed);

    /// <param name="speedZoom">World units a real second; 0 for at once.</param>
    public void SetCameraSize(float w, float speedZoom)
    {
        m_WantedWidth = w;
        m_SpeedZoomCamera = speedZoom;
        if (speedZoom > 0) return;
        m_Width = w;
        SetupCamera();
    }

    public void SetupCamera()
    {
        m_HeightToView = CalcCamHeight(m_Width);
        m_WidthToView = m_HeightToView * m_MainCamera.Aspect;
        m_MainCamera.HalfHeight = m_HeightToView / 2;
        SetupCamMovementLimit(m_CameraFollow.m_LockX, m_CameraFollow.m_LockY);
        if (m_Map != null) SetupCamLimit(m_Map);
        OnCameraChange?.Invoke();
    }

    /// <summary>Keeps the hero in view on all four sides.</summary>
    public void SetupCameraColliderBound() => SetupCamMovementLimit(acrossX: true, acrossY: true);

    protected override void OnCreate() => Screen.Resized += SetupCamera;

    protected override void OnStart() => SetupCamera();

    protected override void OnFrame()
    {
        m_CameraFollow.Lean = Vector2.Lerp(m_CameraFollow.Lean, WantedLean(), Maths.Clamp01(Clock.Delta / LeanSeconds));
        float effects = InGameManager.Battle is { m_IsFightingBoss: true } ? EffectOpacityAtBoss : EffectOpacityInCrowd;
        m_MainCamera.EffectOpacity = Maths.MoveTowards(m_MainCamera.EffectOpacity, effects, Clock.Delta / FadeSeconds);
        if (m_Width == m_WantedWidth) return;
        m_Width = Maths.MoveTowards(m_Width, m_WantedWidth, m_SpeedZoomCamera * Clock.RealDelta);
        SetupCamera();
    }

    protected override void OnDestroy() => Screen.Resized -= SetupCamera;

    // The arena is wider than the view, and a boss's wind-up is only fair when it is seen.
    Vector2 WantedLean()
    {
        if (InGameManager.Battle is not { } battle || InGameManager.Hero is not { } hero) return Vector2.Zero;

        var ways = Vector2.Zero;
        var bosses = 0;
        foreach (var boss in battle.m_Bosses)
        {
            if (boss != null && boss.m_HP > 0)
            {
                ways = ways + boss.Middle - hero.Position;
                bosses = bosses + 1;
            }
        }
        return Area.Around(Vector2.Zero, View.Size * 2 * WidestLean).Clamp(ways * LeanShare / Math.Max(1, bosses));
    }

    void SetupCamMovementLimit(bool acrossX, bool acrossY)
    {
        m_CamBox.Build(View.Size, acrossX, acrossY);
        if (InGameManager.Battle is not { } battle) return;
        if (m_CameraFollow.m_LockX)
        {
            battle.minWallPos.X = m_CameraFollow.m_LockXPos - m_WidthToView / 2;
            battle.maxWallPos.X = m_CameraFollow.m_LockXPos + m_WidthToView / 2;
        }
        if (m_CameraFollow.m_LockY)
        {
            battle.minWallPos.Y = m_CameraFollow.m_LockYPos - m_HeightToView / 2;
            battle.maxWallPos.Y = m_CameraFollow.m_LockYPos + m_HeightToView / 2;
        }
    }

    void SetupCamLimit(MapControllerGenerate map)
    {
        var follow = m_CameraFollow;
        follow.m_EnableLimitX = map.m_LimitX;
        follow.m_EnableLimitY = map.m_LimitY;
        (follow.m_MinPos, follow.m_MaxPos) = map.Seen.RoomFor(View.Size);
    }
}
