/*
 * Opens the bounce test behind a loading screen and leaves it for the home scene through a
 * transition popup.
 */
using Gildrun.Core;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>The scene around the ball.</summary>
public sealed class SceneTestBounce : MyScene
{
    public static void Launch() => SceneConfig.LoadSceneWithLoadingScreen(SceneConfig.SCENE_TEST_BOUNCE);

    public void OnClickBackHome() => PopupTransition.getInstance().LoadScene(SceneConfig.SCENE_HOME);
}
