namespace Gildrun.LocalServer;

/// <summary>Ways to make the server behave as a distant one sometimes does.</summary>
public sealed class Switches
{
    /// <summary>Asked about every request, and about the chat's events as "/chat/EVENT": what goes wrong with it, or null.</summary>
    public Func<Request, Fault?>? Fault { get; set; }

    /// <summary>Tells every login that the device should download the player's data.</summary>
    public bool NeedReload { get; set; }

    /// <summary>Says to nobody that it takes changes together, as servers do that know of each change by itself only.</summary>
    public bool TakesOneByOne { get; set; }

    /// <summary>Counted on top of the players who really joined by somebody's code.</summary>
    public int ExtraReferrals { get; set; }
}
