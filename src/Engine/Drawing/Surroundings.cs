namespace Gildrun.Engine;

/// <summary>What a drawable has to know of the objects above it.</summary>
readonly record struct Surroundings(bool IsOverlaid, float UnitLength, Body? Carrier)
{
    /// <summary>What a body carries is drawn between its last two physics steps, so that it moves evenly at any frame rate.</summary>
    public Vector2 DrawOffset => Carrier?.DrawOffset ?? Vector2.Zero;

    public static Surroundings Of(SceneObject owner)
    {
        bool overlaid = owner.GetInParent<Overlay>() is not null;
        bool enlarged = overlaid && owner.GetInParent<WorldUnits>() is null;
        return new Surroundings(overlaid, enlarged ? Picture.UnitsPerWorldUnit : 1, owner.GetInParent<Body>());
    }
}
