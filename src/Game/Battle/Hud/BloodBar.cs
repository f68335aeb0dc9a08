using System.Numerics;
using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Hud;

/// <summary>The health bar of a fighter; what a hit takes away stays white for a moment.</summary>
public class BloodBar : Gauge
{
    const float TrailSeconds = 0.2f, HideDelay = 0.1f, LowShare = 0.35f;
    const float BeatsPerSecond = 1.2f, BeatSize = 0.35f;

    public bool m_HideWhenNoValue = true;

    /// <summary>The fillings for the player's side and for the other.</summary>
    public Picture? TeamA, TeamB;

    /// <summary>The filling when little is left, if it has one for that. The bar then beats like a heart, to be seen in a fight.</summary>
    public Picture? Low;

    PlayTeam m_Team = PlayTeam.Team_A;
    float m_TrailSpeed;
    Vector2 m_Size;

    /// <param name="subFX">Whether a loss leaves its trail.</param>
    public void SetValue(float value, bool subFX = true)
    {
        Fill(value, glides: subFX && value > 0);
        if (Low is not null) SetColor(m_Team);
        if (InWorld is { } bar)
        {
            if (!subFX || m_Value <= 0 || m_Value >= bar.Trace) bar.Trace = m_Value;
            m_TrailSpeed = (bar.Trace - m_Value) / TrailSeconds;
        }
        if (m_Value <= 0 && m_HideWhenNoValue && !IsScheduled(nameof(Hide))) After(nameof(Hide), HideDelay, Hide);
    }

    public void SetColor(PlayTeam team)
    {
        m_Team = team;
        var usual = team == PlayTeam.Team_A ? TeamA : TeamB;
        if ((m_Value <= LowShare ? Low ?? usual : usual) is not { } filling) return;
        InWorld?.Filling = filling;
        OnCanvas?.Filling = filling;
    }

    public override void Show()
    {
        CancelCalls(nameof(Hide));
        base.Show();
    }

    protected override void OnCreate()
    {
        m_Size = Object.LocalScale;
        SetValue(m_Value, subFX: false);
    }

    protected override void OnFrame()
    {
        if (InWorld is { } bar) bar.Trace = Maths.MoveTowards(bar.Trace, m_Value, m_TrailSpeed * Clock.RealDelta);
        bool beats = m_Value is > 0 and <= LowShare;
        if (Low is null || !beats && Object.LocalScale == m_Size) return;

        float beat = beats ? MathF.Max(0, MathF.Sin(MathF.Tau * BeatsPerSecond * Clock.Time)) : 0;
        Object.LocalScale = m_Size * (1 + BeatSize * beat);
    }
}
