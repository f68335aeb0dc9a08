namespace Gildrun.Engine;

public abstract partial class Tween
{
    static readonly List<Tween> s_Playing = [];

    internal static int Playing => s_Playing.Count(tween => tween.IsPlaying);

    /// <summary>A number that runs from one value to another.</summary>
    public static Tween Value(float from, float to, float seconds, Action<float> set, SceneObject? target = null) =>
        Of(target, () => from, (start, share) => set(float.Lerp(start, to, share)), seconds);

    /// <summary>
    /// Any change: <paramref name="read"/> is asked when it begins, <paramref name="show"/> gets that value and the eased share.
    /// </summary>
    public static Tween Of<T>(SceneObject? target, Func<T> read, Action<T, float> show, float seconds) =>
        new Change<T>(target, read, show, seconds);

    /// <summary>An empty sequence, which ends when its target is destroyed or pooled.</summary>
    public static Sequence Sequence(SceneObject? target = null) => new(target);

    /// <summary>Kills the tweens that have this id, target or owner. A component stands for its object.</summary>
    public static void KillAll(object key) => ForEachOf(key, static tween => tween.Kill());

    /// <summary>Completes the tweens that have this id, target or owner. A component stands for its object.</summary>
    public static void CompleteAll(object key) => ForEachOf(key, static tween => tween.Complete());

    internal static void AdvanceAll()
    {
        int count = s_Playing.Count;
        for (int index = 0; index < count; index++)
        {
            var tween = s_Playing[index];
            float seconds = tween.m_InRealTime ? Clock.RealDelta : Clock.Delta;
            if (!tween.m_Nested && !tween.Paused && seconds > 0) tween.PlayGuarded(tween.m_Elapsed += seconds);
        }
        s_Playing.RemoveAll(static tween => tween.m_Nested || !tween.IsPlaying);
    }

    static void ForEachOf(object key, Action<Tween> act)
    {
        var holder = key as SceneObject ?? (key as Component)?.Object;
        int count = s_Playing.Count;
        for (int index = 0; index < count; index++)
        {
            var tween = s_Playing[index];
            bool meant = key.Equals(tween.m_Id) || holder is not null && (holder.Equals(tween.m_Target) || holder.Equals(tween.m_Owner));
            if (meant && !tween.m_Nested) act(tween);
        }
    }

    [OnReset]
    static void Reset() => s_Playing.Clear();

    sealed class Change<T>(SceneObject? target, Func<T> read, Action<T, float> show, float seconds) : Tween(target)
    {
        T m_Start = default!;
        bool m_Begun;

        private protected override float PassLength { get; } = seconds > 0 ? seconds : 0;

        private protected override void PlayPass(float time)
        {
            if (!m_Begun)
            {
                m_Start = read();
                m_Begun = true;
            }
            ShowPass(time);
        }

        private protected override void ShowPass(float time)
        {
            if (m_Begun) show(m_Start, Ease.At(PassLength > 0 ? time / PassLength : 1, Overshoot));
        }
    }
}
