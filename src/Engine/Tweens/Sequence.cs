namespace Gildrun.Engine;

/// <summary>Tweens, pauses and calls, one after another or side by side. Set each tween up before adding it.</summary>
public sealed class Sequence : Tween
{
    readonly List<(float Start, Tween Tween)> m_Parts = [];
    float m_Length;
    float m_LastStart;

    internal Sequence(SceneObject? target) : base(target) { }

    private protected override float PassLength => m_Length;

    /// <summary>Adds a tween after all that is there.</summary>
    public Sequence Append(Tween tween) => Insert(m_LastStart = m_Length, tween);

    /// <summary>Adds a tween that starts together with the one appended last.</summary>
    public Sequence Join(Tween tween) => Insert(m_LastStart, tween);

    public Sequence Insert(float start, Tween tween)
    {
        tween.Nest();
        m_Parts.Insert(m_Parts.FindLastIndex(part => part.Start <= start) + 1, (start, tween));
        m_Length = MathF.Max(m_Length, start + tween.Length);
        return this;
    }

    /// <summary>Adds some time in which nothing happens.</summary>
    public Sequence Pause(float seconds)
    {
        m_LastStart = m_Length;
        m_Length += seconds;
        return this;
    }

    public Sequence Call(Action call) => Append(new Sequence(null).Then(call));

    // A part that has ended ignores further time, so a callback that completes its own sequence is not run again.
    private protected override void PlayPass(float time)
    {
        for (int index = 0; index < m_Parts.Count && IsPlaying && m_Parts[index].Start <= time; index++)
        {
            var (start, tween) = m_Parts[index];
            tween.PlayTo(time >= start + tween.Length ? tween.Length : time - start);
        }
    }

    private protected override void ShowPass(float time)
    {
        for (int index = m_Parts.Count - 1; index >= 0; index--)
            if (m_Parts[index].Start > time) m_Parts[index].Tween.Show(0);
        foreach (var (start, tween) in m_Parts)
            if (start <= time) tween.Show(time - start);
    }

    private protected override void RewindPass()
    {
        ShowPass(0);
        foreach (var (_, tween) in m_Parts) tween.Rewind();
    }
}
