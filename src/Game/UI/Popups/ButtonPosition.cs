namespace Gildrun.UI.Popups;

/// <summary>A button of a message box.</summary>
public enum ButtonPosition { None, Left, Right, Middle }
