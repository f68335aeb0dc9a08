/*
 * Moves a label's number to a target in steps of a tenth of a second. CountTo starts the routine
 * ICount, while SetValue jumps straight there. Either one that replaces a running count stops it,
 * and the finish action of that count is then not called.
 */
using System.Numerics;
using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>A number that counts to its new value in small pulsing steps.</summary>
[Requires(typeof(Label))]
public sealed class CountingLabel : Component
{
    const float StepSeconds = 0.1f, Pulse = 1.1f;

    Routine? m_Counting;
    long m_Shown;

    /// <summary>Large amounts are written as 120K or 3M.</summary>
    public bool Abbreviates { get; set; }

    public long targetValue { get; private set; }

    public void SetValue(long value)
    {
        m_Counting?.Stop();
        Object.LocalScale = Vector2.One;
        Write(targetValue = value);
    }

    /// <summary>A hidden label takes the value at once, and tells nobody.</summary>
    public void CountTo(long target, float timeCount, Action? onCountFinish = null)
    {
        if (!IsLive) SetValue(target);
        // A repeated target without a finish action leaves a running count alone, so frequent
        // refreshes do not restart it.
        if (!IsLive || (target == targetValue && onCountFinish is null)) return;

        m_Counting?.Stop();
        targetValue = target;
        m_Counting = Run(ICount(Math.Max(1, (int)MathF.Round(timeCount / StepSeconds)), onCountFinish));
    }

    protected override void OnDisable() => SetValue(targetValue);

    IEnumerator<Wait> ICount(int steps, Action? onFinish)
    {
        for (int left = steps; left > 0; left--)
        {
            // Dividing the rest by the steps left makes the last step land exactly on the target:
            // 0 to 10 in six steps adds 1, 1, 2, 2, 2, 2.
            long step = (targetValue - m_Shown) / left;
            if (step != 0) Object.LocalScale = new Vector2(Pulse);
            Write(m_Shown + step);
            yield return Wait.RealSeconds(StepSeconds / 2);
            Object.LocalScale = Vector2.One;
            yield return Wait.RealSeconds(StepSeconds / 2);
        }
        onFinish?.Invoke();
    }

    void Write(long value)
    {
        m_Shown = value;
        Object.GetOrAdd<Label>().Text = Abbreviates ? AbbrevationUtils.AbbreviateNumber(value) : $"{value}";
    }
}
