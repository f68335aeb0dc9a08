using System.Reflection;
using Xunit.Sdk;

namespace Gildrun.Tests;

/// <summary>
/// An await begun before a test's first frame comes back through the runner, which waits for whatever it has passed on. Queued for a
/// frame that the test never plays, that would hang the run; so it goes on at once, as it does in the game.
/// </summary>
public sealed class GoOnAtOnceAttribute : BeforeAfterTestAttribute
{
    public override void Before(MethodInfo methodUnderTest) => SynchronizationContext.SetSynchronizationContext(new AtOnce());

    sealed class AtOnce : SynchronizationContext
    {
        public override void Post(SendOrPostCallback call, object? state)
        {
            if (MainThread.IsCurrent) call(state);
            else MainThread.Post(() => call(state));
        }
    }
}
