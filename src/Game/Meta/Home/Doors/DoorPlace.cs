namespace Gildrun.Meta.Home;

/// <summary>Where on the home screen a door stands.</summary>
public enum DoorPlace
{
    /// <summary>In the bottom bar, also while it is locked.</summary>
    Tab,

    /// <summary>Where the scene's template puts the button of its name.</summary>
    Fixed,

    /// <summary>In the left column: what is the player's own.</summary>
    Left,

    /// <summary>In the right column, while it runs.</summary>
    Right,

    /// <summary>In its cell of More; the first that runs also stands in the right column.</summary>
    Offer,

    /// <summary>In its cell of More. One that calls also stands in the right column, until the player comes home anew.</summary>
    More,

    /// <summary>Behind the door of its name; without a name, nowhere to be seen.</summary>
    Behind,
}
