using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Meta.Social;

/// <summary>Tells whether the expedition has something for the player to do.</summary>
public static class ExpeditionNotice
{
    const int LastStage = 5;

    /// <summary>1 for a battle to play or a chest to claim, else 0; null in no known phase.</summary>
    public static int? Of(ClanChallengeModeData clan, PlayerClanChallengeModeData own) => clan.phase switch
    {
        1 => 0,
        2 => own.stage <= LastStage || own.reward_phase2.chest_data.Count < RowsOf(ClanBattleRewardType.NormalBattle).Count ? 1 : 0,
        3 => CallsInBossPhase(clan, own) ? 1 : 0,
        _ => null,
    };

    static List<DBClanBattleReward> RowsOf(ClanBattleRewardType type, int? difficulty = null) =>
        DBHelper.GetListDBClanBattleReward(type.ToString(), difficulty);

    static bool CallsInBossPhase(ClanChallengeModeData clan, PlayerClanChallengeModeData own)
    {
        var rows = RowsOf(ClanBattleRewardType.BossBattle, clan.difficulty);
        var claimed = own.reward_phase3.chest_data;
        if (claimed.Count >= rows.Count) return false;

        bool hasChest = rows.Where((row, index) => row.goal <= clan.total_medal && !claimed.Contains(index)).Any();
        return hasChest || own.slot_remain_phase3 < DBHelper.GetMostClanBossPlays();
    }
}
