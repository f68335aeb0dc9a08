using Gildrun.Meta.ArenaEndless;
using Gildrun.Services;

namespace Gildrun.Data;

public sealed partial class DBUserProperty
{
    public Dictionary<string, PlayerChallengeMission> challenge_missions = [];
    public DailyChallengeData daily_challenge_data = new();

    public int daily_challenge_play_time;
    public int daily_challenge_cleared;

    // Plays that are left today.
    public int gold_mine_play_time;
    public int gold_mine_play_ad_time = 3;
    public int boss_raid_play_time;
    public int boss_raid_ad_play_time = 3;

    public EndlessData endless_data = new();
    public List<string> endless_hero_deployed = [];
    public int add_endless_hero_slot;
    public Dictionary<int, string> list_hero_arena_deploy = [];
    public Dictionary<string, int> list_arena_shop_purchase = [];
    public int current_arena_season;

    /// <summary>The seasons in which the place in the one before was paid: a clock that is set back begins them again.</summary>
    public List<int> paid_arena_seasons = [];
    public int arena_ticket;
    public int arena_token;
    public int arena_refresh_count;
    public int arena_refresh_ads_count;
    public int arena_ticket_ads_time;
    public int arena_ticket_ruby_time;

    /// <summary>Starts in the past, so that a first visit begins a new arena day.</summary>
    public DateTime arena_last_access = Clock.Now.AddDays(-2);

    /// <summary>The day's new rivals have not come yet.</summary>
    public bool arena_rivals_due;

    /// <summary>Until then the player's last known place brings prizes: to the end of the season after its own.</summary>
    public DateTime arena_place_pays_until;

    /// <summary>When the season of that place ends, and its own prize is due.</summary>
    public DateTime arena_place_season_end;

    public PlayerChallengeMission? GetChallengeMission(int chapNumber, int missionNumber) =>
        challenge_missions.GetValueOrDefault(MissionKey(chapNumber, missionNumber));

    public void UpdateChallengeMissions(PlayerChallengeMission mission)
    {
        string key = MissionKey(mission.m_MissionData.m_ChapNumber, mission.m_MissionData.m_MissionNumber);
        if (!challenge_missions.TryAdd(key, mission)) challenge_missions[key].UpdateMission(mission);
        QLGameLog.SetFirebaseUserProperty("best_chapter_challenge", $"{challenge_missions.Count}");
    }

    public DailyChallengeData GetDailyChallengeData() => daily_challenge_data;

    public void ResetDailyChallenge()
    {
        daily_challenge_play_time = daily_challenge_cleared = 0;
        daily_challenge_data.ResetData();
    }

    public void ResetGoldMine()
    {
        gold_mine_play_time = GoldMineUtils.GetDailyGoldMinePlay();
        gold_mine_play_ad_time = GoldMineUtils.GetDailyGoldMineAdPlay();
    }

    public void ResetBossRaid()
    {
        boss_raid_play_time = BossRaidUtils.GetDailyBossRaidPlay();
        boss_raid_ad_play_time = BossRaidUtils.GetDailyBossRaidAdPlay();
    }

    public EndlessData GetEndlessData() => endless_data;

    public void SaveArenaFormation(Dictionary<int, string> formation) => list_hero_arena_deploy = new(formation);

    public void ResetArenaData(int seasonNumber)
    {
        ResetDailyArena();
        list_arena_shop_purchase = [];
        current_arena_season = seasonNumber;
        arena_place_pays_until = arena_place_season_end = default;
    }

    public void ResetDailyArena()
    {
        arena_ticket = Math.Max(arena_ticket, DBHelper.GetDailyArenaTicketConfig());
        arena_refresh_count = arena_refresh_ads_count = arena_ticket_ads_time = arena_ticket_ruby_time = 0;
    }

    static string MissionKey(int chapter, int mission) => $"{chapter}-{mission}";
}
