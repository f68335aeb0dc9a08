namespace Gildrun.Engine;

/// <summary>The machine has no OpenGL that the game could draw with.</summary>
public sealed class GraphicsMissingException(Exception cause) : Exception("There is no usable OpenGL.", cause);
