namespace Gildrun.UI.Widgets;

/// <summary>How a part of a panel arrives; the names of the slides say which way it moves.</summary>
public enum AnimType { None = -1, Scale, MoveLeft, MoveRight, MoveUp, MoveDown }
