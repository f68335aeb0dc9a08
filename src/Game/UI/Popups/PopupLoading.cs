namespace Gildrun.UI;

/// <summary>The busy indicator: it blocks all input at once, and is seen only when the wait gets long.</summary>
public sealed class PopupLoading : Component
{
    const string UsualMessage = "Common/loading";
    const float SeenAfter = 0.5f, GoneAfter = 0.2f;

    static PopupLoading? s_Instance;
    static int s_Waits;

    [Child] SceneObject m_Root = null!;
    [Child] Label m_LbMsg = null!;

    DelayedCall m_Reveal, m_End;

    public static bool IsBlocking => s_Instance != null && s_Instance.Object.Active;

    /// <summary>The message is a term or plain words.</summary>
    public static void Show(string msg = UsualMessage)
    {
        if (s_Instance == null) s_Instance = Template.Load(nameof(PopupLoading))?.Instantiate<PopupLoading>();
        s_Instance?.Block(msg);
    }

    /// <summary>Shows it for at most that many seconds.</summary>
    public static void ShowWithDelay(float hideDelay, string msg = UsualMessage)
    {
        Show(msg);
        s_Instance?.EndIn(hideDelay + GoneAfter);
    }

    /// <summary>Shows it until this wait and all others are disposed of, whoever calls <see cref="Hide"/> meanwhile.</summary>
    public static IDisposable BeginWait() => new CountedWait();

    /// <summary>One call ends any number of showings.</summary>
    public static void Hide()
    {
        if (IsBlocking) s_Instance?.EndIn(GoneAfter);
    }

    protected override void OnDisable() => m_Reveal.Cancel();

    void Block(string msg)
    {
        m_End.Cancel();
        m_Reveal.Cancel();
        m_LbMsg.Term = msg;
        m_Root.Hide();
        Object.Show();
        m_Reveal = Later.CallInRealTime(SeenAfter, m_Root.Show, Object);
    }

    void EndIn(float seconds)
    {
        m_End.Cancel();
        m_End = Later.CallInRealTime(seconds, End, Object);
    }

    void End()
    {
        if (s_Waits == 0) Object.Hide();
    }

    [OnReset]
    static void Reset()
    {
        s_Instance = null;
        s_Waits = 0;
    }

    sealed class CountedWait : IDisposable
    {
        bool m_IsOver;

        public CountedWait()
        {
            // A wait that joins another must not make the indicator blink.
            if (s_Waits++ == 0 || !IsBlocking) Show();
        }

        public void Dispose()
        {
            if (m_IsOver) return;

            m_IsOver = true;
            s_Waits = Math.Max(0, s_Waits - 1);
            if (s_Waits == 0) Hide();
        }
    }
}
