namespace Gildrun.Battle.Hud;

/// <summary>A bar that shows a ratio: a <see cref="Bar"/> on the battlefield, or a <see cref="ProgressBar"/> in the interface.</summary>
public abstract class Gauge : Component
{
    public float m_Value { get; private set; } = 1;

    protected Bar? InWorld => field ??= Get<Bar>();
    protected ProgressBar? OnCanvas => field ??= Get<ProgressBar>();

    public virtual void Show() => Object.Show();

    public void Hide() => Object.Hide();

    /// <summary>Takes a ratio. In the interface the bar can glide there.</summary>
    protected void Fill(float value, bool glides = false)
    {
        m_Value = float.IsNaN(value) ? 0 : MathF.Min(value, 1);
        InWorld?.Fill = m_Value;
        if (glides && Object.Active) OnCanvas?.Follow(m_Value);
        else OnCanvas?.Value = m_Value;
    }
}
