namespace Gildrun.DevTools;

/// <summary>What one feature adds to the account of <c>--reach</c>.</summary>
public abstract class ReachShare
{
    /// <summary>
    /// Gives what the player has gathered. Worlds, level, purse and heroes are there. His gear is fitted afterwards, so
    /// whatever adds attack or health here leaves him as strong as he should be.
    /// </summary>
    public virtual void Give(Reach reach) { }

    /// <summary>For what needs the finished hero, an open feature or an answer of the server.</summary>
    public virtual Task Finish(Reach reach) => Task.CompletedTask;
}
