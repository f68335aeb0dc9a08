using System.Numerics;

namespace Gildrun.Meta.MiniEvents;

// Aiming: by dragging over the field, by left and right, or by the pad's stick. An angle of 0 is straight up, above 0 leans left.
public sealed partial class BouncewickPlayerController
{
    const int DotCount = 20;

    public float lineStartPosY = 0.5f, lineSpacing = 0.5f, arrowLength = 3.3f;

    /// <summary>The aim stays within the first two; from the second two on a shot is refused.</summary>
    public Vector2 minMaxAngle = new(-80, 80), cancelAngle = new(-88, 88);

    readonly List<SceneObject> m_Dots = [];

    [Child] SceneObject shootPoint = null!;
    [Child] SceneObject lineGuider = null!;
    [Child] SceneObject linecastHolder = null!;
    [Child] SceneObject targetCircle = null!;
    [Child] Sprite arrow = null!;
    [Child] Sprite linePref = null!;

    float m_KeyHeld;
    bool m_IsDragging, m_WasCovered;

    /// <summary>Whether a release or a key would shoot now.</summary>
    public bool canShoot { get; private set; }

    public float angle { get; private set; }

    public bool CanAim =>
        bouncewickGameController is { IsPlaying: true, CurrentState: BouncewickGameState.AimPhase } && !isUsingSkill && !m_IsWalking;

    /// <summary>Where balls leave him.</summary>
    public Vector2 ShootPosition => shootPoint.Position;

    public void SetCanShoot(bool canShoot)
    {
        this.canShoot = canShoot;
        lineGuider.SetActive(canShoot);
    }

    /// <summary>Turns the aim, as far as it goes, and shows where it leads.</summary>
    public void Aim(float degrees)
    {
        angle = Math.Clamp(degrees, minMaxAngle.X, minMaxAngle.Y);
        shootPoint.Rotation = angle;
        SetCanShoot(true);
        ShowWay();
    }

    protected override void OnFrame()
    {
        // The key that closes a question shoots nothing.
        bool wasCovered = m_WasCovered;
        m_WasCovered = bouncewickGameController.UIBouncewick.IsCovered;

        // A drag that begins a moment too early counts from when he may aim.
        if (Controls.PointerPressed) m_IsDragging = bouncewickGameController.UIBouncewick.HasPointer;
        if (!CanAim)
        {
            m_IsDragging &= Controls.PointerHeld;
            if (canShoot) SetCanShoot(false);
            return;
        }
        if (Controls.Device == InputDevice.Mouse) AimByPointer();
        else if (!wasCovered && !m_WasCovered) AimByKeys();
    }

    void AimByPointer()
    {
        var page = bouncewickGameController.UIBouncewick;
        if (!m_IsDragging)
        {
            if (canShoot) SetCanShoot(false);
            return;
        }
        if (Controls.PointerHeld)
        {
            var way = page.PointInWorld(Controls.Pointer) - shootPoint.Position;
            float wanted = Maths.DeltaAngle(90, way.Angle());
            if (page.HasPointer && wanted > cancelAngle.X && wanted < cancelAngle.Y) Aim(wanted);
            else SetCanShoot(false);
        }
        else
        {
            m_IsDragging = false;
            if (canShoot) Shoot();
        }
    }

    void AimByKeys()
    {
        const float SlowTurn = 12, FastTurn = 75, SecondsToFast = 0.8f, LeastTilt = 0.5f;
        var stick = Controls.PadStick;
        float way = Controls.Axis.X - stick.X;
        m_KeyHeld = way == 0 ? 0 : m_KeyHeld + Clock.Delta;

        if (stick.Length() > LeastTilt && stick.Y > 0) Aim(Maths.DeltaAngle(90, stick.Angle()));
        else Aim(angle - way * Maths.Lerp(SlowTurn, FastTurn, m_KeyHeld / SecondsToFast) * Clock.Delta);
        if (Controls.Pressed(Key.Space) || Controls.Pressed(Key.Enter) || Controls.Pressed(Key.PadA)) Shoot();
    }

    /// <summary>Dots and arrow end at the first thing that a ball would meet.</summary>
    void ShowWay()
    {
        const float Gap = 0.2f;
        float reach = float.PositiveInfinity;
        var flight = new BouncewickFlight(shootPoint.Position, Maths.Direction(angle + 90));
        if (flight.Look() is { } hit)
        {
            reach = hit.Distance;
            targetCircle.Position = hit.Center;
        }
        arrow.Size = arrow.Size with { Y = MathF.Max(0, MathF.Min(arrowLength, reach - Gap)) };
        arrow.Object.LocalPosition = new Vector2(0, arrow.Size.Y / 2);
        for (int index = 0; index < m_Dots.Count; index++) m_Dots[index].SetActive(lineStartPosY + lineSpacing * index < reach - Gap);
    }

    void MakeDots()
    {
        for (int index = 0; index < DotCount; index++)
        {
            var dot = new SceneObject("Dot", linecastHolder) { LocalPosition = new Vector2(0, lineStartPosY + lineSpacing * index) };
            var look = dot.Add<Sprite>();
            look.Picture = linePref.Picture;
            look.Size = linePref.Size;
            look.Color = linePref.Color;
            look.Order = linePref.Order;
            m_Dots.Add(dot);
        }
    }
}
