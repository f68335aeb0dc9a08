using Gildrun.Data.Access;

namespace Gildrun.Meta.Home;

/// <summary>The one gate of the game's optional features.</summary>
public static partial class GameFeaturesUtils
{
    public static bool IsUnlockedFeature(GameFeature feature) => DBHelper.State.IsUnlockedFeature(feature);
}
