namespace Gildrun.Engine;

/// <summary>Shows the world around its object on the screen. Of several, the one enabled last does.</summary>
public class Camera : Component
{
    /// <summary>Shows six and a half units across a screen of the usual shape.</summary>
    public const float UsualHalfHeight = 6.5f / 2 * Screen.UsualHeight / Screen.UsualWidth;

    public static readonly Color UsualBackground = Color.FromHex(0x1b1530);

    static readonly List<Camera> s_Shown = [];

    /// <summary>Told when the camera was enabled and whenever its view has got another size.</summary>
    public event Action? SetUp;

    /// <summary>The camera of the screen, if there is one.</summary>
    public static Camera? Main => s_Shown.FindLast(static camera => camera is not TextureCamera && camera.IsLive);

    /// <summary>World units from the middle of the view to its upper edge.</summary>
    public float HalfHeight
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            TellSetUp();
        }
    } = UsualHalfHeight;

    public float HalfWidth => HalfHeight * Aspect;

    /// <summary>Width over height.</summary>
    public float Aspect => ViewSize.X / ViewSize.Y;

    /// <summary>What is seen where nothing is drawn.</summary>
    public Color Background { get; set; } = UsualBackground;

    /// <summary>Laid over all of the world, but under the interface; clear unless something darkens or flashes the view.</summary>
    public Color Veil { get; set; } = Color.Clear;

    /// <summary>
    /// How opaque the largest effects are drawn; the smaller one is, the more of its own opacity it keeps. At 1 all keep it.
    /// </summary>
    public float EffectOpacity { get; set; } = 1;

    /// <summary>The part of the world that is seen.</summary>
    public Area View => Area.Around(Position, new Vector2(HalfWidth, HalfHeight) * 2);

    internal static List<Camera> Shown => s_Shown;

    /// <summary>The size of what it draws on, in the units of its "screen" points.</summary>
    protected virtual Vector2 ViewSize => Screen.Size;

    public Vector2 ScreenToWorld(Vector2 point) => View.At(point / ViewSize);

    public Vector2 WorldToScreen(Vector2 point) => View.ShareAt(point) * ViewSize;

    protected override void OnEnable()
    {
        s_Shown.Add(this);
        Screen.Resized += TellSetUp;
        TellSetUp();
    }

    protected override void OnDisable()
    {
        s_Shown.Remove(this);
        Screen.Resized -= TellSetUp;
    }

    void TellSetUp()
    {
        if (IsLive) Log.Guard("Telling of a camera's new view", SetUp);
    }

    [OnReset]
    static void Reset() => s_Shown.Clear();
}
