/*
 * Sends the player on after a battle by turning its GameMode into a scene and a tab. The two clan
 * battles go to SceneClan and return early; the other modes pass through one switch to
 * SceneHome.Open.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Social;
using Gildrun.Startup;

namespace Gildrun.Battle.Modes;

/// <summary>Where a player arrives after a battle, whether he has finished it or left it.</summary>
public static class WayHome
{
    const string DailyEvents = "daily_event";

    public static void Open(GameMode mode)
    {
        if (mode is GameMode.ClanBattle_Normal or GameMode.ClanBattle_Boss)
        {
            SceneClan.Open(SceneConfig.SCENE_STORY_MODE);
            return;
        }
        // A mode without an arm of its own, such as Arena or TrialMode, falls to the last one: the
        // story scene with an empty tab name.
        var (fromScene, tab) = mode switch
        {
            GameMode.Challenge => (SceneConfig.SCENE_STORY_MODE, "trials"),
            GameMode.DailyChallenge => (SceneConfig.SCENE_STORY_MODE, "daily_challenge"),
            GameMode.Event => (SceneConfig.SCENE_STORY_MODE, "event"),
            GameMode.GoldRush => (SceneConfig.SCENE_STORY_MODE, DailyEvents),
            GameMode.Endless => (SceneConfig.SCENE_ENDLESS, DailyEvents),
            GameMode.BossRaid => (SceneConfig.SCENE_BOSS_RAID_MODE, DailyEvents),
            _ => (SceneConfig.SCENE_STORY_MODE, ""),
        };
        SceneHome.Open(fromScene, tab);
    }
}
