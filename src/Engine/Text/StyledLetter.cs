namespace Gildrun.Engine;

/// <summary>One letter of a text with what its tags say about it. A size of 0 and a missing colour leave the style's own.</summary>
internal readonly record struct StyledLetter(int Code, Color? Color = null, float Size = 0, bool Bold = false, bool Italic = false);
