namespace Gildrun.Engine;

/// <summary>A letter of a face: its picture to be tinted, its ink, and how far the pen moves, in parts of the text's size.</summary>
/// <param name="Place">Leads from the pictures to a text of size 1 whose pen stands at 0,0.</param>
internal sealed record Glyph(Picture? White, Picture? Ink, float Advance, Matrix3x2 Place);
