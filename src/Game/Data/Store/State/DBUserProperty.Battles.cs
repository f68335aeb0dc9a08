/*
 * Keeps the player's battle statistics and the methods that read and raise them. A result comes in
 * through AddWinCount or AddLoseCount, which hold two kinds of streak: one for each world, in
 * winCount and loseCount, and one across all worlds, in count_seri_win and count_seri_lose. The
 * play counts and the story mode counts lie in maps of their own, which neither of those two
 * methods touches, so a caller has to raise them separately.
 */
namespace Gildrun.Data;

public sealed partial class DBUserProperty
{
    public int win_count;
    public int game_over_count;
    public int item_collected;
    public int count_seri_lose;
    public int count_seri_win;

    /// <summary>-1 until the first purchase.</summary>
    public int count_win_after_purchase = -1;

    /// <summary>-1 until the first purchase of ten dollars or more.</summary>
    public int count_win_after_purchase_10_usd = -1;

    /// <summary>Losses in each world since the last win there.</summary>
    public Dictionary<int, int> loseCount = [];

    /// <summary>Wins in each world since the last loss there.</summary>
    public Dictionary<int, int> winCount = [];

    public Dictionary<int, int> story_mode_win_count = [];
    public Dictionary<int, int> story_mode_lose_count = [];
    /// <summary>
    /// Keyed by level, and levels are not added up: with 2 plays at level 5 and 2 at level 6,
    /// ComparePlayCountByLevel(5, 3) is false, since neither level reaches 3 alone.
    /// </summary>
    public Dictionary<int, int> play_story_count_by_level = [];
    public Dictionary<string, int> world_start = [];
    public int play_story_mode_count;
    public int play_event_mode_count;
    public int play_challenge_mode_count;
    public int play_gold_rush_mode_count;
    public int play_boss_raid_mode_count;
    public int play_endless_count;
    public int play_arena_count;
    public int play_daily_challenge_count;
    public int play_clan_battle_normal_count;
    public int play_clan_battle_boss_count;
    public Dictionary<string, GamePlayCountModel> game_play_count = [];
    /// <summary>
    /// The mode is named here because GetGamePlayCountEndless hands the object out as it is, while
    /// GetGamePlayCount fills in the name itself.
    /// </summary>
    public GamePlayCountModel game_play_count_endless = new() { m_GameMode = "Endless" };
    public GamePlayCountModel game_play_count_arena = new() { m_GameMode = "Arena" };
    public int current_world;
    public int current_run_revived;
    public int current_run_core_level;
    public int current_resume;
    public int count_bonus_gold_clear;
    public int count_bonus_token_clear;
    public int count_speed_up_ad;
    public int count_buy_speed_up;
    public int unlimited_speed_up;
    public int count_blessing_magnet_ad;
    public int count_blessing_magnet_ruby;
    public int unlimited_blessing_magnet;

    public GamePlayCountModel GetGamePlayCount(GameMode gameMode, int chapterID)
    {
        var count = game_play_count.GetOrNew($"{gameMode}-{chapterID}");
        // Mode and chapter are written on each call, so a fresh entry carries them too and nobody
        // has to take the key apart.
        count.m_GameMode = gameMode.ToString();
        count.m_ChapterID = chapterID;
        return count;
    }

    public GamePlayCountModel GetGamePlayCountEndless() => game_play_count_endless;

    public GamePlayCountModel GetGamePlayCountArena() => game_play_count_arena;

    /// <summary>
    /// A loss ends the win streak of this world only, but the overall one wherever it was won:
    /// after a win in world 1, a loss in world 2 leaves winCount[1] at 1 and sets count_seri_win to
    /// 0.
    /// </summary>
    public void AddLoseCount(int world)
    {
        loseCount.Increase(world);
        ResetWinCount(world);
        count_seri_lose++;
        count_seri_win = 0;
    }

    public void AddWinCount(int world)
    {
        winCount.Increase(world);
        ResetLoseCount(world);
        count_seri_win++;
        count_seri_lose = 0;
        // A negative count means that counting has not begun, so wins leave -1 alone; once it is
        // set to 0, three wins bring it to 3.
        if (count_win_after_purchase >= 0) count_win_after_purchase++;
        if (count_win_after_purchase_10_usd >= 0) count_win_after_purchase_10_usd++;
    }

    public void ResetWinCount(int world) => winCount[world] = 0;

    public void ResetLoseCount(int world) => loseCount[world] = 0;

    public int GetWinCountByChap(int world) => winCount.GetValueOrDefault(world);

    /// <summary>
    /// Writes this one number only; unlike AddWinCount it leaves the world's losses and the overall
    /// streaks as they are.
    /// </summary>
    public int SetWinCountByChap(int world, int value) => winCount[world] = value;

    public int GetLoseCountByChap(int world) => loseCount.GetValueOrDefault(world);

    public int SetLoseCountByChap(int world, int value) => loseCount[world] = value;

    public int GetPlayCountByLevel(int level) => play_story_count_by_level.GetValueOrDefault(level);

    public int SetPlayCountByLevel(int level, int value) => play_story_count_by_level[level] = value;

    public int AddPlayCountByLevel(int level) => play_story_count_by_level.Increase(level);

    /// <summary>Whether the story was played so many times at this level or at one above it.</summary>
    public bool ComparePlayCountByLevel(int level, int times) =>
        play_story_count_by_level.Any(plays => plays.Key >= level && plays.Value >= times);

    /// <summary>
    /// A running total, not a streak: SetStoryModeLoseCount does not set it back.
    /// </summary>
    public int GetStoryModeWinCount(int chapter) => story_mode_win_count.GetValueOrDefault(chapter);

    /// <summary>Counts one more win.</summary>
    public void SetStoryModeWinCount(int chapter) => story_mode_win_count.Increase(chapter);

    public int GetStoryModeLoseCount(int chapter) => story_mode_lose_count.GetValueOrDefault(chapter);

    /// <summary>Counts one more loss.</summary>
    public void SetStoryModeLoseCount(int chapter) => story_mode_lose_count.Increase(chapter);
}
