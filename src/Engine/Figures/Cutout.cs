namespace Gildrun.Engine;

/// <summary>A piece of art whose outline is a picture of its own, so that pieces drawn together melt into one shape.</summary>
public readonly record struct Cutout(Picture? Colours, Picture? Outline = null)
{
    internal static Cutout From(Sheet sheet, int[] numbers) => new(sheet.PictureAt(numbers[0]), sheet.PictureAt(numbers[1]));
}
