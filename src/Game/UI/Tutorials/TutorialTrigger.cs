using Gildrun.Data;

namespace Gildrun.UI;

/// <summary>Starts the tutorial that belongs to a moment of the game, unless the player has seen it.</summary>
public static class TutorialTrigger
{
    /// <summary>A trigger that waits for <see cref="TriggerHome"/>.</summary>
    public static string pending_home_trigger { get; set; } = "";

    /// <summary>A trigger that waits for <see cref="TriggerMissionScene"/>.</summary>
    public static string pending_mission_scene_trigger { get; set; } = "";

    /// <summary>Answers whether a tutorial has begun.</summary>
    public static bool Trigger(string triggerOrigin) =>
        DBHelper.GetTutorialByTrigger(triggerOrigin) is { } tutorial
        && !TutorialMgr.IsTutorialOpened(tutorial.name_code)
        && TutorialMgr.ShowTutorial(tutorial.name_code);

    public static bool TriggerSceneToHome(string sceneName, int playerLevel) =>
        sceneName != "" && Trigger($"{sceneName}_to_home_{playerLevel}");

    public static bool IsTutorialOpened(string triggerOrigin) =>
        DBHelper.GetTutorialByTrigger(triggerOrigin) is { } tutorial && TutorialMgr.IsTutorialOpened(tutorial.name_code);

    /// <summary>Fires the trigger that waits for the home screen, once.</summary>
    public static bool TriggerHome()
    {
        string waiting = pending_home_trigger;
        pending_home_trigger = "";
        return waiting != "" && Trigger(waiting);
    }

    /// <summary>Fires the trigger that waits for a battle, once.</summary>
    public static bool TriggerMissionScene()
    {
        string waiting = pending_mission_scene_trigger;
        pending_mission_scene_trigger = "";
        return waiting != "" && Trigger(waiting);
    }

    [OnReset]
    static void Reset() => pending_home_trigger = pending_mission_scene_trigger = "";
}
