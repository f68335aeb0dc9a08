namespace Gildrun.Engine;

/// <summary>What a text does when it is too long for its box. It is never cut off.</summary>
public enum TextFit
{
    /// <summary>In a box with room for several lines it wraps, then shrinks; in any other it does as <see cref="Line"/>.</summary>
    Auto,

    /// <summary>Shrinks to 75 %, then takes a second line.</summary>
    Line,

    /// <summary>Keeps its lines and shrinks as far as it must: amounts, times, names.</summary>
    Shrink,

    /// <summary>Keeps its size and takes as many lines as it needs.</summary>
    Wrap,
}
