/*
 * Queues callbacks with deadlines and conditions to poll, and works through both when
 * CallWhatIsDue runs. Plain calls, named calls and awaitable delays pass through Add into one
 * list; Until keeps its conditions in a second. Cancelling only empties an entry's Call; the entry
 * itself leaves the list at the end of a CallWhatIsDue pass, so indexes hold while calls run. An
 * entry also stops being pending once its owner's life or its caller has ended.
 */
using System.Runtime.InteropServices;

namespace Gildrun.Engine;

/// <summary>
/// Delayed calls, and delays to await. None comes in the frame that asked for it; without an owner it outlives the scene.
/// </summary>
public static class Later
{
    /// <summary>
    /// Sorted by Number, since Add only appends and removal keeps the order; IndexOf relies on it.
    /// </summary>
    static readonly List<Entry> s_Calls = [];
    static readonly List<(Func<bool> Holds, Answer<bool> Waiter)> s_Conditions = [];
    /// <summary>
    /// Not set back by Reset, so a handle from before a reset never matches a later call.
    /// </summary>
    static long s_LastNumber;

    internal static int Waiting => s_Calls.Count(entry => entry.IsPending) + s_Conditions.Count;

    /// <summary>
    /// Refers to the list's own storage, so that entries, which are structs, change in place.
    /// Adding to the list can move that storage and leave the references stale.
    /// </summary>
    static Span<Entry> Calls => CollectionsMarshal.AsSpan(s_Calls);

    /// <summary>Calls after some game time, unless the owner was destroyed or pooled by then.</summary>
    public static DelayedCall Call(float seconds, Action call, SceneObject? owner = null) =>
        Add(Deadline.In(seconds, realTime: false), call, owner);

    /// <summary>Calls after some real time, unless the owner was destroyed or pooled by then.</summary>
    public static DelayedCall CallInRealTime(float seconds, Action call, SceneObject? owner = null) =>
        Add(Deadline.In(seconds, realTime: true), call, owner);

    public static Task NextFrame() => Seconds(0);

    public static Task Seconds(float seconds, CancellationToken cancel = default) => Delay(Deadline.In(seconds, realTime: false), cancel);

    public static Task RealSeconds(float seconds, CancellationToken cancel = default) =>
        Delay(Deadline.In(seconds, realTime: true), cancel);

    /// <summary>Ends as soon as the condition holds; it is asked now, and then once a frame.</summary>
    public static Task Until(Func<bool> condition, CancellationToken cancel = default)
    {
        // A failure in this first asking reaches the caller directly, while one in a later pass is
        // handed to the waiter.
        if (condition()) return Task.CompletedTask;
        var waiter = new Answer<bool>(cancel);
        s_Conditions.Add((condition, waiter));
        return waiter.Task;
    }

    internal static void CallNamed(Component caller, string name, float seconds, Action call)
    {
        Add(Deadline.In(seconds, realTime: false), call, caller.Object, caller, name);
        caller.NamedCalls++;
    }

    internal static bool HasNamed(Component caller, string name)
    {
        if (caller.NamedCalls == 0) return false;
        foreach (ref var entry in Calls)
            if (entry.IsNamed(caller, name) && entry.IsPending) return true;
        return false;
    }

    /// <summary>
    /// A null name matches every named call of the caller. NamedCalls is not lowered here, because
    /// Forget does that when the entries go.
    /// </summary>
    internal static void CancelNamed(Component caller, string? name)
    {
        if (caller.NamedCalls == 0) return;
        foreach (ref var entry in Calls)
            if (entry.IsNamed(caller, name)) entry.Call = null;
    }

    internal static bool IsPending(long number) => IndexOf(number) is >= 0 and var index && Calls[index].IsPending;

    internal static void Cancel(long number)
    {
        if (IndexOf(number) is >= 0 and var index) Calls[index].Call = null;
    }

    internal static void CallWhatIsDue()
    {
        HookList.StartNewcomers();
        // Calls added while the loop runs lie beyond this count and wait for a later pass.
        int count = s_Calls.Count;
        for (int index = 0; index < count; index++)
        {
            ref var entry = ref Calls[index];
            // The frame check holds back even a delay of 0 seconds, whose deadline has already
            // come.
            if (entry.Frame == Clock.Frame || !entry.Deadline.HasCome || !entry.IsPending) continue;
            var call = entry.Call;
            // Emptied before the call runs, so that it is no longer pending even to itself, and
            // because the call may add entries and leave this reference stale.
            entry.Call = null;
            Log.Guard(entry.Name ?? "A delayed call", call);
        }
        s_Calls.RemoveAll(static entry => entry.Forget());
        AskConditions();
    }

    static void AskConditions()
    {
        int count = s_Conditions.Count;
        for (int index = 0; index < count; index++)
        {
            var (holds, waiter) = s_Conditions[index];
            try
            {
                if (!waiter.IsGiven && holds()) waiter.Give(true);
            }
            catch (Exception failure)
            {
                waiter.Fail(failure);
            }
        }
        s_Conditions.RemoveAll(static condition => condition.Waiter.IsGiven);
    }

    static Task Delay(Deadline deadline, CancellationToken cancel)
    {
        var waiter = new Answer<bool>(cancel);
        Add(deadline, () => waiter.Give(true), null);
        return waiter.Task;
    }

    static DelayedCall Add(Deadline deadline, Action call, SceneObject? owner, Component? caller = null, string? name = null)
    {
        s_Calls.Add(new Entry(++s_LastNumber, Clock.Frame, deadline, owner, owner?.Life ?? 0, caller, name) { Call = call });
        return new DelayedCall(s_LastNumber);
    }

    static int IndexOf(long number)
    {
        // Goes back from the newest and stops at the first smaller number: with 3, 5 and 8 listed,
        // a search for 6 looks at 8 and 5, then gives -1.
        for (int index = s_Calls.Count - 1; index >= 0 && Calls[index].Number >= number; index--)
            if (Calls[index].Number == number) return index;
        return -1;
    }

    [OnReset]
    static void Reset()
    {
        s_Calls.Clear();
        s_Conditions.Clear();
    }

    record struct Entry(long Number, int Frame, Deadline Deadline, SceneObject? Owner, int Life, Component? Caller, string? Name)
    {
        public Action? Call;

        public readonly bool IsPending => Call is not null && (Owner is null || Owner.Lives(Life)) && Caller is not { IsDestroyed: true };

        public readonly bool IsNamed(Component caller, string? name) => ReferenceEquals(Caller, caller) && (name is null || Name == name);

        /// <summary>Whether the entry can go; if so, its caller stops counting it.</summary>
        public readonly bool Forget()
        {
            if (IsPending) return false;
            if (Caller is not null) Caller.NamedCalls--;
            return true;
        }
    }
}
