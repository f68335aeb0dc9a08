namespace Gildrun.Engine;

/// <summary>How a picture is brought to the size of its rectangle.</summary>
public enum ImageScaling
{
    /// <summary>A control's picture is stretched, any other keeps its shape.</summary>
    Auto,

    /// <summary>As large as it goes without changing its shape.</summary>
    Fit,
    Stretch,

    /// <summary>Keeps its shape and leaves nothing of the rectangle free; the rest is cut off.</summary>
    Cover,

    /// <summary>Again and again, side by side.</summary>
    Repeat,
}
