namespace Gildrun.Battle.Hud;

/// <summary>The way to the next level. It blinks at each gain, and runs through the rainbow while it is full.</summary>
public sealed class EXPBar : Gauge
{
    const float BlinkSeconds = 0.2f, BlinkStrength = 0.6f, SecondsPerColor = 0.3f, RainbowStrength = 0.75f;

    static readonly uint[] s_Rainbow = [0xFFFF00, 0xFF0000, 0xFF00FF, 0x0000FF, 0x00FFFF, 0x00FF00];

    float m_BlinkLeft;

    /// <summary>Whether a level is reached and waits for its perk.</summary>
    public bool IsCompleted { get; private set; }

    public void SetValue(float value, bool isMaxLevel = false)
    {
        bool gains = !isMaxLevel && value > m_Value;
        Fill(isMaxLevel ? 1 : value, glides: gains);
        IsCompleted = !isMaxLevel && value >= 1;
        if (gains && m_BlinkLeft <= 0) m_BlinkLeft = BlinkSeconds;
    }

    protected override void OnCreate() => Fill(0);

    // By the real clock, because the battle stands still while a perk is chosen.
    protected override void OnFrame()
    {
        m_BlinkLeft = MathF.Max(0, m_BlinkLeft - Clock.RealDelta);
        OnCanvas?.Wash = IsCompleted ? ColorLerp() : Color.White.WithAlpha(BlinkStrength * MathF.Sin(MathF.PI * m_BlinkLeft / BlinkSeconds));
    }

    static Color ColorLerp()
    {
        float place = Clock.RealTime / SecondsPerColor;
        return Color.Lerp(ColorAt((int)place), ColorAt((int)place + 1), place % 1);

        static Color ColorAt(int index) => Color.FromHex(s_Rainbow[index % s_Rainbow.Length], RainbowStrength);
    }
}
