/*
 * Brings the player to a chosen stage of the clan's expedition. The base class drives the order:
 * Join runs only when the player has no clan, Advance then walks the server forward, and ShowPage
 * opens the page whose fight button the base presses.
 */
using Gildrun.Meta.Social;
using Gildrun.Net;

namespace Gildrun.DevTools;

/// <summary>A stage of the expedition, for a player who has cleared those before it.</summary>
public sealed class ClanPlay : ExpeditionPlay
{
    protected override string Kind => "clan:STAGE";
    protected override string Purpose => "a stage of the clan's expedition, begun on its page";

    protected override (int Phase, string Days) When => (2, "Tuesday to Thursday");

    protected override async Task<int> Join()
    {
        var (ok, code, answer) = await APIService.Awaited<BaseClanResponse>(APIHelper.AutoJoinClan);
        return ok && answer?.data?.clan is { } clan ? clan.id : throw new InvalidOperationException($"No clan takes the player: code {code}");
    }

    protected override async Task Advance(int clanID)
    {
        int wanted = Number(1, ClanStages.Count);
        // Stages are sent one after another from 2: a wish for 4 sends 2, 3 and 4, and a wish for
        // 1 sends nothing. A refusal throws in Ask and ends the walk.
        for (int stage = 2; stage <= wanted; stage++)
            await Ask<PlayerClanChallengeModeResponse>(new { stage, clan_id = clanID }, APIHelper.UpdatePlayerClanChallengeMode);
    }

    protected override void ShowPage(int clanID) => PopupClanExpeditionNormalBattle.getInstance().Show(clanID);
}
