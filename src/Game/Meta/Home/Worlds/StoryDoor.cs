/*
 * Builds a new door at each read; the tab and the start button share ToStory, which does nothing
 * while SceneHome has no instance.
 */
using Gildrun.Data;

namespace Gildrun.Meta.Home;

/// <summary>The battle's tab with its start button, and the chests of the worlds.</summary>
static class StoryDoor
{
    public static HomeDoor Row => new(GameFeature.StoryMode, DoorPlace.Tab, "BtnBattle")
    {
        Caption = "Home/battle",
        Icon = "Images/Home/btnBattle",
        Open = ToStory,
    };

    public static HomeDoor Start => new(GameFeature.PlayStory, DoorPlace.Behind, "btnStart")
    {
        Open = ToStory,
    };

    /// <summary>
    /// The badge counts chests reached but not yet received, across the story worlds.
    /// </summary>
    public static HomeDoor Chests => new(GameFeature.ChapterChest, DoorPlace.Fixed, "btnChapterChest")
    {
        Ungated = true,
        Open = PopupWorldAchievement.ShowNext,
        Badge = WorldUtils.CountGifts,
    };

    static void ToStory() => SceneHome.instance?.OnClickToMainStory();
}
