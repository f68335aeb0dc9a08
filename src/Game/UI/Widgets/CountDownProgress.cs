namespace Gildrun.UI;

/// <summary>Fills or empties its picture over some game time, as for a skill that cools down.</summary>
[Requires(typeof(Image))]
public sealed class CountDownProgress : Component
{
    public bool INCREASE = true;
    public bool TINT_COLOR;
    public Color colorStart = Color.White;
    public Color colorEnd = Color.White;
    public Action? OnCountDownFinish;

    /// <summary>Told the seconds that are left, each frame.</summary>
    public Action<float>? OnCounting;

    float m_Total, m_Left;

    public bool COUNTING { get; private set; }

    public bool CAN_USE { get; private set; } = true;

    public void SetProgress(float progress)
    {
        var bar = Object.GetOrAdd<Image>();
        bar.Fill = progress;
        if (TINT_COLOR) bar.Color = Color.Lerp(colorStart, colorEnd, bar.Fill);
        CAN_USE = INCREASE ? progress >= 1 : progress <= 0;
    }

    /// <summary>Ignored while a count runs. Only an emptying bar can begin part of the way.</summary>
    public void StartCountDown(float totalTime, float percentStart = 1)
    {
        if (COUNTING) return;
        COUNTING = true;
        m_Total = totalTime;
        m_Left = INCREASE ? totalTime : totalTime * percentStart;
        ShowLeft();
    }

    protected override void OnCreate() => ShowLeft();

    protected override void OnFrame()
    {
        if (!COUNTING) return;
        m_Left = MathF.Max(0, m_Left - Clock.Delta);
        COUNTING = m_Left > 0;
        OnCounting?.Invoke(m_Left);
        ShowLeft();
        if (!COUNTING) OnCountDownFinish?.Invoke();
    }

    void ShowLeft()
    {
        float share = m_Total > 0 ? m_Left / m_Total : 0;
        SetProgress(INCREASE ? 1 - share : share);
    }
}
