using Gildrun.Core;

namespace Gildrun.Meta.Home;

/// <summary>The home hub.</summary>
public sealed class SceneHome : MyScene
{
    public static void Open(string fromScene, string toTab = "") => SceneConfig.LoadSceneWithLoadingScreen(SceneConfig.SCENE_HOME);
}
