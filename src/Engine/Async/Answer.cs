using System.Runtime.CompilerServices;

namespace Gildrun.Engine;

/// <summary>
/// Something to await that takes the first answer and ignores later ones. On the main thread the waiter goes on inside <see
/// cref="Give"/>.
/// </summary>
public sealed class Answer<T>
{
    readonly TaskCompletionSource<T> m_Source = new();

    public Answer(CancellationToken cancel = default)
    {
        if (cancel.CanBeCanceled) cancel.Register(() => m_Source.TrySetCanceled(cancel));
    }

    /// <summary>An answer that is <paramref name="fallback"/> if its owner is destroyed before another was given.</summary>
    public Answer(Entity owner, T fallback) => GiveWhenGone(owner, fallback).Forget();

    public Task<T> Task => Source.Task;
    public bool IsGiven => m_Source.Task.IsCompleted;

    TaskCompletionSource<T> Source
    {
        get
        {
            MainThread.Reclaim();
            return m_Source;
        }
    }

    /// <summary>Whether this was the first answer.</summary>
    public bool Give(T value) => Source.TrySetResult(value);

    public bool Fail(Exception failure) => Source.TrySetException(failure);

    public TaskAwaiter<T> GetAwaiter() => Task.GetAwaiter();

    async Task GiveWhenGone(Entity owner, T fallback)
    {
        await Later.Until(() => IsGiven || owner.IsDestroyed);
        Give(fallback);
    }
}
