namespace Gildrun.Engine;

/// <summary>What a canvas is to the back key.</summary>
public enum CanvasRole
{
    /// <summary>Asked when no dialog is open.</summary>
    Scene,

    /// <summary>The topmost one is asked, and no other.</summary>
    Dialog,

    /// <summary>Never asked: headers, toasts, flying coins.</summary>
    Overlay,
}
