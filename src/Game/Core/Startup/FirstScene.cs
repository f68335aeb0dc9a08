using Gildrun.Data.Store;
using static Gildrun.Core.Texts.LanguageUtils;

namespace Gildrun.Core.Startup;

/// <summary>Where the start-up leads: the first mission, a run that was left unfinished, or home.</summary>
public static class FirstScene
{
    public static void Open()
    {
        if (UserData.GetIsFinishTut()) GoHome();
        else BeginFirstMission();
    }

    static void BeginFirstMission() => SceneConfig.LoadSceneWithLoadingScreen(SceneConfig.SCENE_STORY_MODE);

    static void GoHome() => SceneConfig.LoadScene(SceneConfig.SCENE_HOME);
}
