namespace Gildrun.Engine;

/// <summary>A layer of the interface: a column of 640 × 1136 units in the middle of the view, drawn in the order of its objects.</summary>
[Requires(typeof(Rect))]
public sealed partial class Canvas : Overlay
{
    /// <summary>The size for which screens are made; all of it is always in view.</summary>
    public static readonly Vector2 ColumnSize = new(Screen.UsualWidth, Screen.UsualHeight);

    // The open ones, from the lowest to the topmost; among equals the newest lies on top.
    static readonly List<Canvas> s_Open = [];
    static Vector2 s_LaidOutFor;
    static SceneObject? s_Raised;

    static float s_WentBackAt = float.MinValue;

    /// <summary>Higher orders lie over lower ones.</summary>
    public int Order
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (s_Open.Remove(this)) Enter();
        }
    }

    public CanvasRole Role { get; set; }

    public bool IsDialog => Role is CanvasRole.Dialog or CanvasRole.Bubble or CanvasRole.Wait;

    /// <summary>What the back key does here when no back button answers it.</summary>
    public Action? OnBack { get; set; }

    /// <summary>Where the keys stand on it, if it is a dialog. Whoever opens it again begins anew.</summary>
    internal Place Place { get; private set; } = new();

    public override int DrawOrder => Order;

    public static float PixelsPerUnit => MathF.Min(Screen.Width / ColumnSize.X, Screen.Height / ColumnSize.Y);

    /// <summary>The whole view in canvas units: the column, and more at its sides or its ends.</summary>
    public static Vector2 ViewSize => Screen.Size / PixelsPerUnit;

    /// <summary>The open canvases, from the lowest to the topmost.</summary>
    public static IReadOnlyList<Canvas> Open => s_Open;

    public static Canvas? TopDialog => s_Open.FindLast(static canvas => canvas is { IsDialog: true, IsLive: true });

    /// <summary>The topmost dialog that can be used: a wait only holds back the presses on the page below it.</summary>
    internal static Canvas? TopPage =>
        s_Open.FindLast(static canvas => canvas is { Role: CanvasRole.Dialog or CanvasRole.Bubble, IsLive: true });

    /// <summary>Whether words about a control are being shown.</summary>
    internal static bool HasTip => s_Open.Exists(static canvas => canvas is { Role: CanvasRole.Tip, IsLive: true });

    public static Vector2 FromPixels(Vector2 pixel) => (pixel - Screen.Size / 2) / PixelsPerUnit;

    public static Vector2 ToPixels(Vector2 point) => point * PixelsPerUnit + Screen.Size / 2;

    /// <summary>The interface's turn at the start of a frame.</summary>
    internal static void HandleInput()
    {
        FollowScreen();
        Layouts.Rebuild();
        Pointing.Dispatch();
        Focus.Dispatch();
    }

    /// <summary>Gives the back key to a tip, to the topmost dialog or, without one, to the scene.</summary>
    internal static void GoBack()
    {
        var dialog = s_Open.FindLast(static canvas => canvas is { Role: CanvasRole.Tip, IsLive: true }) ?? TopDialog;

        // Two quick presses close one window, and do not ask whether to leave the game.
        if (dialog is null && Clock.RealTime < s_WentBackAt + Pointing.SecondsOfDouble) return;

        bool isAnswered = dialog?.AnswerBack()
            ?? s_Open.Where(static canvas => canvas is { Role: CanvasRole.Scene, IsLive: true }).Reverse().Any(static canvas => canvas.AnswerBack());
        if (isAnswered) s_WentBackAt = Clock.RealTime;
    }

    protected override void OnCreate()
    {
        var rect = Object.GetOrAdd<Rect>();
        if (rect.FixedSize == Vector2.Zero && Object.Parent?.GetInParent<Canvas>() is null) rect.Size = ColumnSize;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Place = new();
        Enter();
        Get<Rect>()?.ResolveAll();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        s_Open.Remove(this);
    }

    protected internal override void Draw(Painter painter)
    {
        painter.View = Matrix3x2.CreateScale(PixelsPerUnit) * Matrix3x2.CreateTranslation(Screen.Size / 2);
        s_Raised = FindRaised();
        Paint(Object, painter);
    }

    /// <summary>Draws an object and all below it, but for the canvases among them, which have their own turn.</summary>
    internal static void Paint(SceneObject target, Painter painter)
    {
        var view = painter.View;
        var tint = painter.Tint;
        var grey = painter.Grey;
        var components = target.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is IPaintEffect effect && components[i].IsLive) effect.BeforePaint(painter);
        }
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is Drawable { IsLive: true } drawable) drawable.Paint(painter);
        }
        bool hasRaised = false;
        for (int i = 0; i < target.Children.Count; i++)
        {
            var child = target.Children[i];
            if (ReferenceEquals(child, s_Raised)) hasRaised = true;
            else if (IsOnSameLayer(child)) Paint(child, painter);
        }
        if (hasRaised && s_Raised is { } raised) Paint(raised, painter);
        for (int i = components.Count - 1; i >= 0; i--)
        {
            if (components[i] is IPaintEffect effect && components[i].IsLive) effect.AfterPaint(painter);
        }
        painter.View = view;
        painter.Tint = tint;
        painter.Grey = grey;
    }

    // In a row or a list of them, its neighbours stand so close that they would cover the keys' mark.
    static SceneObject? FindRaised() =>
        Focus.IsShown && Focus.Selected is { Rect.Free: false, Object: { Parent: { } holder } marked }
            && (holder.Get<Layout>() is not null || holder.Parent?.Get<RecyclingList>() is not null)
            ? marked
            : null;

    static bool IsOnSameLayer(SceneObject child) => child.Active && child.Get<Canvas>() is not { IsLive: true };

    static void FollowScreen()
    {
        if (s_LaidOutFor == Screen.Size) return;
        s_LaidOutFor = Screen.Size;
        foreach (var canvas in s_Open) canvas.Get<Rect>()?.ResolveAll();
    }

    void Enter() => s_Open.Insert(s_Open.FindLastIndex(other => other.Order <= Order) + 1, this);

    bool AnswerBack()
    {
        var button = Object.GetAllInChildren<Button>().FindLast(button => button is { Back: true, IsUsable: true });
        if (button is { Takes: true })
        {
            Aim.Back.Meet(button.Object, Steering.PageCameAt);
            if (!Aim.Back.Press()) return true;
        }
        Log.Guard("Going back", button is null ? OnBack : button.Press);
        return button is not null || OnBack is not null;
    }

    [OnReset]
    static void Reset()
    {
        s_Open.Clear();
        s_Raised = null;
        s_WentBackAt = float.MinValue;
    }
}
