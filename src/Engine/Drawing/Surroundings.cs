namespace Gildrun.Engine;

/// <summary>What a drawable has to know of the objects above it.</summary>
readonly record struct Surroundings(bool IsOverlaid, float UnitLength)
{
    public Vector2 DrawOffset => Vector2.Zero;

    public static Surroundings Of(SceneObject owner)
    {
        bool overlaid = owner.GetInParent<Overlay>() is not null;
        bool enlarged = overlaid && owner.GetInParent<WorldUnits>() is null;
        return new Surroundings(overlaid, enlarged ? Picture.UnitsPerWorldUnit : 1);
    }
}
