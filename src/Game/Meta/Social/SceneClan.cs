using Gildrun.Meta.Home;

namespace Gildrun.Meta.Social;

/// <summary>The clan's home.</summary>
public static class SceneClan
{
    public static void Open(string fromScene) => SceneHome.Open(fromScene, "");
}
