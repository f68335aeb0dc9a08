using Gildrun.Meta.SeasonEvents;

namespace Gildrun.Data;

/// <summary>The player's state in the season event.</summary>
public sealed class SeasonEventData : EventProgress
{
    public string event_code = "";
    public int event_number;

    /// <summary>Earned in battles, spent on spins.</summary>
    public int season_event_token;

    /// <summary>Spent in the exchange.</summary>
    public int season_event_coin;

    public int total_season_event_token;
    public Dictionary<SeasonEventQuestType, int> quest_progress = [];
    public Dictionary<SeasonEventQuestType, int> quest_claim = [];
    public int get_event_chest;
    public int show_first_offer;
    public Dictionary<string, int> exchange_count = [];
    public Dictionary<string, int> exchange_watch_ad_count = [];
    public Dictionary<string, int> exchange_claim_ad_count = [];
    public string? last_spin_item;
    public int total_spin_time;
    public int today_spin;

    /// <summary>Set when the player has heard at the closed festival what became of his tokens and coins.</summary>
    public int claimed_refund;

    /// <summary>The festival before this one. A wrong clock may have ended it too soon, and then it comes back.</summary>
    public SeasonEventData? earlier;

    /// <summary>What the earlier ones owed the player is paid.</summary>
    public bool has_settled_earlier;

    /// <summary>Spins by ad that are left today.</summary>
    public int season_event_spin_ad = 3;

    public int total_play_battle;
    public int today_play_battle;
    public int today_play_battle_ad;
    public int buy_x2_token_battle;
    public int easy_defense_win_count;
    public int normal_defense_win_count;

    /// <summary>Victories too, whatever its stored name says.</summary>
    public int hard_defense_play_count;

    public int easy_3_stars;
    public int normal_3_stars;
    public int hard_3_stars;

    /// <summary>The finished runs in each boss world, by the id of its row.</summary>
    public Dictionary<int, int> boss_runs = [];
    public Dictionary<int, string> list_lottery_reward = [];
    public Dictionary<int, string> list_lottery_ticket = [];
    public List<int> list_completed_lottery_reward = [];
    public List<int> list_claimed_lottery_reward = [];
    public List<int> list_claimed_lottery_ticket = [];
    public List<int> list_claimable_lottery_ticket = [];

    /// <summary>Uncovered when no other is left; below 0 there is none.</summary>
    public int last_lottery_ticket_to_claim;

    /// <summary>A play of the slot machine that is paid for, and whose prize is still to be granted.</summary>
    public SlotMachinePlay? slot_machine_play;

    public override void SetLogin(int day, bool value)
    {
        base.SetLogin(day, value);
        UpdateQuestPoint(SeasonEventQuestType.Login, login_count);
    }

    public override void ResetDailySpin()
    {
        today_spin = today_play_battle = today_play_battle_ad = 0;
        season_event_spin_ad = SeasonEventUtils.GetDailySeasonEventSpinAdCount();
    }

    /// <summary>Takes the record of a festival out of the earlier ones, to go on with it; null when none of them is that.</summary>
    public SeasonEventData? TakeBack(string code, int number)
    {
        if (earlier is not { } found) return null;
        if (found.event_code != code || found.event_number != number) return found.TakeBack(code, number);

        earlier = found.earlier;
        found.claimed_refund = 0;
        return found;
    }

    public int GetQuestPoint(SeasonEventQuestType quest) => quest_progress.GetValueOrDefault(quest);

    public int GetQuestClaimPoint(SeasonEventQuestType quest) => quest_claim.GetValueOrDefault(quest);

    public void UpdateQuestPoint(SeasonEventQuestType quest, int point) => quest_progress[quest] = point;

    public void UpdateQuestClaim(SeasonEventQuestType quest, int point) => quest_claim[quest] = point;

    public bool IsLotteryRewardComplete(int slot) => list_completed_lottery_reward.Contains(slot);

    public bool IsLotteryRewardClaim(int slot) => list_claimed_lottery_reward.Contains(slot);

    public bool IsLotteryTicketClaim(int slot) => list_claimed_lottery_ticket.Contains(slot);
}
