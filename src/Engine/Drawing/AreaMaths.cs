namespace Gildrun.Engine;

/// <summary>Shares of areas, and areas under a matrix. A share counts from 0,0 at the lowest corner to 1,1 at the highest.</summary>
public static class AreaMaths
{
    public static Vector2 At(this in Area area, Vector2 share) => area.Min + area.Size * share;

    public static Vector2 ShareAt(this in Area area, Vector2 point) => (point - area.Min) / area.Size;

    public static Area Part(this in Area area, in Area shares) => new(area.At(shares.Min), area.At(shares.Max));

    /// <summary>The matrix that lays one area over another.</summary>
    public static Matrix3x2 MapTo(this in Area area, in Area other)
    {
        var scale = other.Size / area.Size;
        var shift = other.Min - area.Min * scale;
        return new Matrix3x2(scale.X, 0, 0, scale.Y, shift.X, shift.Y);
    }

    /// <summary>The upright box around what the matrix makes of the area.</summary>
    public static Area Transformed(this in Area area, in Matrix3x2 matrix) => Area.Around(
        Vector2.Transform(area.Center, matrix),
        Vector2.Abs(new Vector2(matrix.M11, matrix.M12) * area.Width) + Vector2.Abs(new Vector2(matrix.M21, matrix.M22) * area.Height));
}
