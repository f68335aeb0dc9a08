using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Meta.Social;

/// <summary>Tells whether the expedition has something for the player to do.</summary>
public static class ExpeditionNotice
{
    const int LastStage = 5;

    /// <summary>Each further one costs rubies, and nothing calls for those.</summary>
    const int FreeBossFights = 1;

    /// <summary>1 for a battle to play for free or a chest to claim, else 0; null in no known phase.</summary>
    public static int? Of(ClanChallengeModeData clan, PlayerClanChallengeModeData own) => clan.phase switch
    {
        1 => 0,
        2 => CallsInStagePhase(own) ? 1 : 0,
        3 => CallsInBossPhase(clan, own) ? 1 : 0,
        _ => null,
    };

    static List<DBClanBattleReward> RowsOf(ClanBattleRewardType type, int? difficulty = null) =>
        DBHelper.GetListDBClanBattleReward(type.ToString(), difficulty);

    // A stage may be fought as often as one likes, so it calls until the day's first try.
    static bool CallsInStagePhase(PlayerClanChallengeModeData own) => (own.stage <= LastStage && !SeenToday.Has(OfflineLogic.TriedClanStage))
        || RowsOf(ClanBattleRewardType.NormalBattle)
            .Where((row, index) => row.goal < own.stage && !own.reward_phase2.chest_data.Contains(index))
            .Any();

    static bool CallsInBossPhase(ClanChallengeModeData clan, PlayerClanChallengeModeData own)
    {
        var rows = RowsOf(ClanBattleRewardType.BossBattle, clan.difficulty);
        var claimed = own.reward_phase3.chest_data;
        if (claimed.Count >= rows.Count) return false;

        bool hasChest = rows.Where((row, index) => row.goal <= clan.total_medal && !claimed.Contains(index)).Any();
        return hasChest || own.slot_remain_phase3 < FreeBossFights;
    }
}
