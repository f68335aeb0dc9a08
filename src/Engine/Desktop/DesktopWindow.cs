using System.Diagnostics;
using Microsoft.Xna.Framework.Graphics;
using Microsoft.Xna.Framework.Input;
using Xna = Microsoft.Xna.Framework;

namespace Gildrun.Engine;

/// <summary>MonoGame's window and loop: tells the engine what happened on the desktop, and plays one frame for each picture.</summary>
sealed class DesktopWindow : Xna.Game
{
    // Where the monitor does not set the pace, nothing is gained by going faster than this.
    const float ShortestFrame = 1f / 250;

    // A sleep that ends a little late must not miss the monitor's next picture.
    const float SleepSlack = 0.001f;

    const int FramesToSettle = 10;

    readonly WindowOptions m_Options;
    readonly Task<Sheet[]>? m_Reading;
    readonly Task? m_Speaker;
    readonly Xna.GraphicsDeviceManager m_Graphics;
    readonly Action m_DrawFrame;
    WindowPlace m_Place;
    Devices m_Devices = null!;
    long m_LastFrame;
    long m_Frames;
    long m_SettlesAt;
    bool m_HasFocus = true;
    bool m_SwitchIsHeld;
    bool m_FullScreenAsked;

    /// <param name="reading">The first scene being read, and then its art.</param>
    /// <param name="speaker">The sound device being opened.</param>
    public DesktopWindow(WindowOptions options, Task<Sheet[]>? reading = null, Task? speaker = null)
    {
        m_Options = options;
        m_Reading = reading;
        m_Speaker = speaker;
        m_DrawFrame = DrawFrame;
        m_Place = FirstPlace(options);
        m_FullScreenAsked = m_Place.IsFullScreen;
        m_Graphics = new Xna.GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = m_Place.Area.Width,
            PreferredBackBufferHeight = m_Place.Area.Height,
            PreferredDepthStencilFormat = DepthFormat.Depth24Stencil8,
            GraphicsProfile = GraphicsProfile.HiDef,
            HardwareModeSwitch = false,
            SynchronizeWithVerticalRetrace = options.FixedFrame is null,
        };
        IsFixedTimeStep = false;
        IsMouseVisible = true;
        InactiveSleepTime = TimeSpan.Zero;
        Window.Title = options.Title;
        Window.AllowUserResizing = true;
    }

    Xna.Point Corner => new(m_Place.Area.X, m_Place.Area.Y);

    /// <exception cref="GraphicsMissingException">The machine has nothing to draw with.</exception>
    public void OpenGraphics(bool isUnseen = false)
    {
        try
        {
            using var survival = X11.SurviveErrors();
            ((Xna.IGraphicsDeviceManager)m_Graphics).CreateDevice();
            Gpu.Open(GraphicsDevice, isUnseen);
        }
        catch (Exception failure)
        {
            throw new GraphicsMissingException(failure);
        }
    }

    protected override void Initialize()
    {
        base.Initialize();
        Sdl.SetSmallestSize(Window.Handle, WindowPlace.LeastWidth, WindowPlace.LeastHeight);
        if (m_Options.Size is null) MoveToPlace();
        // The window was made smaller than it is now, and some drivers only notice between two pictures: the first would be cut off.
        GraphicsDevice.Clear(Xna.Color.Black);
        GraphicsDevice.Present();
        if (m_Options.BorderPattern is { } pattern) Gpu.Renderer?.BorderPattern = Assets.Load<Picture>(pattern);
        m_Devices = new Devices(Window);
        if (Assets.Find<Picture>(m_Options.Icon) is { } icon) Sdl.SetIcon(Window.Handle, icon.Sheet);
        Window.KeyDown += NoteKey;
        Window.KeyUp += NoteKeyUp;
        Activated += (_, _) => m_HasFocus = true;
        Deactivated += (_, _) => m_HasFocus = m_Options.IgnoresFocus;
        FitScreen();
        m_Speaker?.Wait();
        Stage.Open();
        if (m_Reading is not null) Gpu.Atlas?.Preload(m_Reading.GetAwaiter().GetResult());
        if (m_Options.Scene is { } scene) Scenes.Load(scene);
        m_Options.Opened?.Invoke();
        m_LastFrame = Stopwatch.GetTimestamp();
    }

    protected override void Update(Xna.GameTime time)
    {
        if (Platform.QuitAsked) Exit();
        if (m_FullScreenAsked) SwitchFullScreen();
        m_Devices.Read(m_HasFocus);
        // Whoever has lost his pad can do as little as behind another window.
        Platform.SetFocus(m_HasFocus && !m_Devices.LacksPad);
        Platform.SetBackground(Sdl.IsMinimised(Window.Handle));
        FitScreen();
        if (m_Frames > m_SettlesAt) RememberPlace();
        else if (m_Frames == m_SettlesAt && m_Frames > 0) Settle();
    }

    protected override void Draw(Xna.GameTime time)
    {
        Stage.Step(m_Options.FixedFrame ?? AwaitFrame(), Platform.InBackground ? null : m_DrawFrame);
        m_Options.AfterFrame?.Invoke();
        // Not earlier: the first picture would have to share the compiler.
        if (++m_Frames == 1) WarmUp.Begin(ComponentTypes.Assemblies);
    }

    protected override void EndRun() => Platform.Close();

    protected override void Dispose(bool disposing)
    {
        if (disposing) Gpu.Close();
        base.Dispose(disposing);
    }

    static WindowPlace FirstPlace(WindowOptions options)
    {
        if (options.Size is var (width, height)) return new WindowPlace(new DesktopArea(0, 0, width, height));

        var displays = Sdl.Displays();
        return options.PlaceKey is { } key && Preferences.Has(key)
            ? Json.Read<WindowPlace>(Preferences.GetString(key)).On(displays)
            : WindowPlace.Usual(displays[0]);
    }

    static void DrawFrame()
    {
        long start = Stopwatch.GetTimestamp();
        Gpu.Renderer?.DrawWindow();
        Engine.Window.DrawMilliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>Answers the real seconds since the last frame.</summary>
    float AwaitFrame()
    {
        float paced = Engine.Window.FrameRate > 0 ? 1f / Engine.Window.FrameRate - SleepSlack : ShortestFrame;
        var rest = TimeSpan.FromSeconds(Platform.InBackground ? Stage.UsualFrame : paced) - Stopwatch.GetElapsedTime(m_LastFrame);
        if (rest > TimeSpan.Zero) Thread.Sleep(rest);

        long before = m_LastFrame;
        m_LastFrame = Stopwatch.GetTimestamp();
        return (float)Stopwatch.GetElapsedTime(before, m_LastFrame).TotalSeconds;
    }

    void FitScreen() =>
        Screen.Resize(GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);

    void MoveToPlace()
    {
        Window.Position = Corner;
        m_SettlesAt = m_Frames + FramesToSettle;
    }

    // Some desktops shift a window by its frame when that appears, which would add up from start to start.
    void Settle()
    {
        if (m_Graphics.IsFullScreen) return;

        Window.Position = Corner;
        if (m_Place.IsMaximised) Sdl.Maximise(Window.Handle);
    }

    void RememberPlace()
    {
        if (Platform.InBackground) return;

        var place = m_Place with { IsFullScreen = m_Graphics.IsFullScreen };
        if (!place.IsFullScreen) place = place with { IsMaximised = Sdl.IsMaximised(Window.Handle) };
        if (place is { IsFullScreen: false, IsMaximised: false })
            place = place with { Area = new DesktopArea(Window.Position.X, Window.Position.Y, Screen.WindowWidth, Screen.Height) };

        // The key is missing after a sign-out has cleared the preferences.
        if (m_Options.PlaceKey is { } key && (place != m_Place || !Preferences.Has(key))) Preferences.SetString(key, Json.Write(place));
        m_Place = place;
    }

    void NoteKey(object? sender, Xna.InputKeyEventArgs pressed)
    {
        var keys = Keyboard.GetState();
        bool withAlt = keys.IsKeyDown(Keys.LeftAlt) || keys.IsKeyDown(Keys.RightAlt);
        m_SwitchIsHeld |= pressed.Key == Keys.F11 || pressed.Key == Keys.Enter && withAlt;
    }

    // On release, because a held key repeats.
    void NoteKeyUp(object? sender, Xna.InputKeyEventArgs released)
    {
        if (m_SwitchIsHeld)
        {
            m_FullScreenAsked = true;
            m_SwitchIsHeld = false;
        }
    }

    void SwitchFullScreen()
    {
        m_FullScreenAsked = false;
        var desktop = GraphicsDevice.Adapter.CurrentDisplayMode;
        m_Graphics.IsFullScreen = !m_Graphics.IsFullScreen;
        (m_Graphics.PreferredBackBufferWidth, m_Graphics.PreferredBackBufferHeight) =
            m_Graphics.IsFullScreen ? (desktop.Width, desktop.Height) : (m_Place.Area.Width, m_Place.Area.Height);
        m_Graphics.ApplyChanges();
        if (!m_Graphics.IsFullScreen) MoveToPlace();
    }
}
