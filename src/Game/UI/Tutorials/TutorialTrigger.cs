using Gildrun.Data.Access;

namespace Gildrun.UI.Tutorials;

/// <summary>Starts the tutorial that belongs to a moment of the game, unless the player has seen it.</summary>
public static class TutorialTrigger
{
    /// <summary>Answers whether a tutorial has begun.</summary>
    public static bool Trigger(string triggerOrigin) =>
        DBHelper.GetTutorialByTrigger(triggerOrigin) is { } tutorial
        && !TutorialMgr.IsTutorialOpened(tutorial.name_code)
        && TutorialMgr.ShowTutorial(tutorial.name_code);

    public static bool TriggerSceneToHome(string sceneName, int playerLevel) =>
        sceneName != "" && Trigger($"{sceneName}_to_home_{playerLevel}");

    public static bool IsTutorialOpened(string triggerOrigin) =>
        DBHelper.GetTutorialByTrigger(triggerOrigin) is { } tutorial && TutorialMgr.IsTutorialOpened(tutorial.name_code);
}
