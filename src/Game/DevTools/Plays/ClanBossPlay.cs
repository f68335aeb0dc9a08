/*
 * Gets the player into a clan of the wanted difficulty and opens its dragon's page for the battle.
 * Join walks that difficulty's ranking and answers the first clan that takes him, and ShowPage
 * shows the page for a clan's number.
 */
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Social;
using Gildrun.Net;

namespace Gildrun.DevTools;

/// <summary>A fight against the season's dragon, for a clan that has chosen that difficulty.</summary>
public sealed class ClanBossPlay : ExpeditionPlay
{
    const int EliteReach = 22;

    protected override string Kind => "clanboss:DIFFICULTY";
    protected override string Purpose => "the clan's dragon, begun on its page";

    /// <summary>The clans that have chosen the hardest fight take nobody new.</summary>
    protected override int? UsualReach => Difficulty == (int)ClanDifficulty.Hard ? EliteReach : base.UsualReach;

    protected override (int Phase, string Days) When => (3, "Friday to Sunday");

    int Difficulty => Number((int)ClanDifficulty.Easy, (int)ClanDifficulty.Hard);

    protected override async Task<int> Join()
    {
        // The lowest level that an open clan asks for; int.MaxValue means that none was open.
        int level = DBHelper.CurrentGameData.level, wanted = int.MaxValue;
        var (_, _, ranking) = await APIService.Awaited<ClanRankingResponse>(answered => APIHelper.GetCurrentClanRanking(Difficulty, answered));
        foreach (var clan in ranking?.data ?? [])
        {
            var (_, _, found) = await APIService.Awaited<GetClanDetailResponse>(answered => APIHelper.GetClanInfo(clan.clan_id, answered));
            // Passes over clans without details, with a request type other than 0, or with no
            // place left.
            if (found?.data?.clan is not { request_type: 0 } open || open.clan_current_member >= open.clan_max_member) continue;

            wanted = Math.Min(wanted, open.request_level);
            if (open.request_level > level) continue;

            var (ok, _, _) = await APIService.Awaited<BaseClanResponse>(
                answered => APIHelper.PlayerJoinClan(Json.Write(new { clan.clan_id }), answered));
            if (ok) return clan.clan_id;
        }
        // At level 12, with open clans asking for 20 and 15, the message names 15. If no clan was
        // open, or one within his level refused him, a later world is no remedy, so the other
        // error is thrown.
        throw wanted > level && wanted < int.MaxValue
            ? new UsageException($"Clans of this difficulty ask for level {wanted}, and he has {level}: name a later world with --reach")
            : new InvalidOperationException($"No clan of difficulty {Difficulty} takes the player");
    }

    protected override void ShowPage(int clanID) => PopupClanExpeditionBossBattle.getInstance().Show(clanID);

    /// <summary>
    /// Stays 0 when the battle is not of the boss slayer mode.
    /// </summary>
    protected override void Report(LastLine line) => line["lives_taken"] = (InGameManager.Battle as SceneBossSlayerMode)?.m_BossKilledTime ?? 0;
}
