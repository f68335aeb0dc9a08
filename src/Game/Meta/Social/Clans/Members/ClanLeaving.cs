using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>The ways out of a clan. A leader hands it over first.</summary>
static class ClanLeaving
{
    const int LeaderCannotLeave = 12;

    /// <param name="screen">The popup whose button was pressed; once it has closed, nothing more happens.</param>
    /// <returns>Whether the player has left.</returns>
    public static async Task<bool> Leave(Component screen, int clanID, ClanRole role)
    {
        bool mustHandOver = false;
        var call = Call(screen, answer => mustHandOver = ErrorMgr.CodeOf(answer) == LeaderCannotLeave && role == ClanRole.Leader);
        if (await call.Send<BaseClanResponse>(answered => APIHelper.PlayerLeaveClan(clanID, answered)) is not null)
        {
            Tell("Clan/leave_clan_success_msg");
            return true;
        }
        if (mustHandOver) await FindSuccessors(Call(screen), clanID);
        return false;
    }

    /// <returns>Whether the clan is no more.</returns>
    public static async Task<bool> Dissolve(Component screen)
    {
        if (await Call(screen).Send<BaseClanResponse>(APIHelper.AdminRemoveClan) is null) return false;

        Tell("Clan/remove_clan_success_msg");
        return true;
    }

    static ServerCall Call(Component screen, Func<BaseResponse?, bool>? refused = null) => new(screen)
    {
        Retry = Retry.Ask,
        Errors = ErrorTexts.Clan,
        Refused = refused,
        UsedUp = () => Messages.Post(NotificationKey.OnClanError),
    };

    static void Tell(string words)
    {
        Messages.Post(NotificationKey.OnLeaveClan);
        PopupMessage.Show(Texts.Of(words));
    }

    static async Task FindSuccessors(ServerCall call, int clanID)
    {
        if (await call.Send<BaseClanResponse>(APIHelper.GetSubLeaderList) is not { } answer) return;

        if (answer.data is { clanMembers.Count: > 0 }) PopupTransferAdminBeforeLeave.getInstance().Show(clanID);
        else PopupMessage.Show(Texts.Of("Clan/empty_sub_leader_to_appoint"));
    }
}
