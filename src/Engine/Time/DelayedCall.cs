namespace Gildrun.Engine;

/// <summary>The handle of a call that <see cref="Later"/> is going to make.</summary>
public readonly record struct DelayedCall(long Number)
{
    public bool IsPending => Later.IsPending(Number);

    public void Cancel() => Later.Cancel(Number);
}
