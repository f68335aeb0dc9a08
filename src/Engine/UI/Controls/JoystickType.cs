namespace Gildrun.Engine;

/// <summary>Where an on-screen stick stands.</summary>
public enum JoystickType
{
    /// <summary>Always at its place.</summary>
    Fixed,

    /// <summary>Where the pointer went down.</summary>
    Floating,

    /// <summary>Where the pointer went down, and pulled along when it strays.</summary>
    Dynamic,
}
