namespace Gildrun.ContentBuilder.Figures;

/// <summary>An arm or leg of two bones, which bends so that its end touches a place. Clips move that place;
/// they can also have it go to another one, as the second hand goes to the shaft of a weapon.</summary>
public sealed record Reach(string Upper, string Lower, string End, string Place, string? Other);
