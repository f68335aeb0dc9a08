using Gildrun.Services;

namespace Gildrun.Tests;

/// <summary>What the event log hears of a level-up.</summary>
public sealed class PerkLogTests : ScreenTest
{
    const string OfRun = "reroll_count level game_mode chapter_id run_id hero hero_level";
    const string Cards = "perk_1 perk_1_type perk_1_level perk_2 perk_2_type perk_2_level perk_3 perk_3_type perk_3_level";

    [Theory]
    [InlineData("show_perk", $"perk_1 perk_2 perk_3 {OfRun} game_play_count process_completed")]
    [InlineData("select_perk", $"perk_selected {Cards} {OfRun} process_completed game_play_count real_time")]
    [InlineData("level_up_in_game", "level game_mode chapter_id run_id hero hero_level process_completed hp_boss boss_time")]
    public void EachEventHasItsKeysInOrder(string name, string keys)
    {
        QLGameLog.ENABLE_EVENTS = new HashSet<string> { name };
        RunData.CollectInGameEXP(RunData.m_EXPToLevelUp);
        PlayChoosingPerks(() => RunData.m_Level == 2);

        var data = LastEvent(name);
        Assert.Equal(keys.Split(), data.Keys);
        Assert.Matches(@"^0\.\d+%$", $"{data["process_completed"]}");
    }
}
