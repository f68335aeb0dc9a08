using System.Numerics;

namespace Gildrun.Battle.Field;

/// <summary>Shows the way to the precious drop that it belongs to.</summary>
public sealed class ItemDropNavigation : EdgeMarker
{
    protected override Vector2? Target => Position;
}
