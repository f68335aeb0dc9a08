namespace Gildrun.Engine;

/// <summary>What a canvas is to the keys, above all to the back key.</summary>
public enum CanvasRole
{
    /// <summary>Asked when no dialog is open.</summary>
    Scene,

    /// <summary>The topmost one is asked, and no other.</summary>
    Dialog,

    /// <summary>
    /// A dialog that only tells: an arrow that leads nowhere in it closes it and does its work on the page below, and so does the key of a
    /// control there.
    /// </summary>
    Bubble,

    /// <summary>A dialog that only holds all presses back while something is awaited: the keys' mark is set on what lies below already.</summary>
    Wait,

    /// <summary>A few words over any page: asked before all dialogs, and no dialog itself.</summary>
    Tip,

    /// <summary>Never asked: headers, toasts, flying coins.</summary>
    Overlay,
}
