using System.Numerics;

namespace Gildrun.Battle.Field;

/// <summary>Shows the way to the precious drop that it belongs to, unless a boss's fence bars it.</summary>
public sealed class ItemDropNavigation : EdgeMarker
{
    protected override Vector2? Target => Footing.IsFencedOut(Position) ? null : Position;
}
