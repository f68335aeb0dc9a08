using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>The ways out of a clan. A leader hands it over first.</summary>
static class ClanLeaving
{
    const int IsNoMember = 10, LeaderCannotLeave = 12;

    /// <param name="screen">The popup whose button was pressed; once it has closed, nothing more happens.</param>
    /// <param name="declined">What to do when the player wants no other try.</param>
    /// <returns>Whether the player has left.</returns>
    public static async Task<bool> Leave(Component screen, int clanID, ClanRole role, Action? declined = null)
    {
        int refusal = 0;
        var call = Call(screen, code => (refusal = code) == IsNoMember || (code == LeaderCannotLeave && role == ClanRole.Leader));
        bool hasLeft = await (call with { Declined = declined }).Send<BaseClanResponse>(
            answered => APIHelper.PlayerLeaveClan(clanID, answered)) is not null;
        if (hasLeft || refusal == IsNoMember)
        {
            Tell("Clan/leave_clan_success_msg");
            return true;
        }
        if (refusal == LeaderCannotLeave && role == ClanRole.Leader) await CheckSubLeader(Call(screen), clanID);
        return false;
    }

    /// <returns>Whether the clan is no more.</returns>
    public static async Task<bool> Dissolve(Component screen)
    {
        bool isGone = false;
        var call = Call(screen, code => isGone = code == IsNoMember);
        if (await call.Send<BaseClanResponse>(APIHelper.AdminRemoveClan) is null && !isGone) return false;

        Tell("Clan/remove_clan_success_msg");
        return true;
    }

    // Who is no member any more has left by a first try, whose answer was lost.
    static ServerCall Call(Component screen, Func<int, bool>? refused = null) => new(screen)
    {
        Retry = Retry.Ask,
        Errors = ErrorTexts.Clan,
        Refused = refused is null ? null : answer => refused(ErrorMgr.CodeOf(answer)),
        UsedUp = () => Messages.Post(NotificationKey.OnClanError),
    };

    static void Tell(string words)
    {
        Messages.Post(NotificationKey.OnLeaveClan);
        PopupMessage.Show(Texts.Of(words));
    }

    static async Task CheckSubLeader(ServerCall call, int clanID)
    {
        if (await call.Send<BaseClanResponse>(APIHelper.GetSubLeaderList) is not { } answer) return;

        if (answer.data is { clanMembers.Count: > 0 }) PopupTransferAdminBeforeLeave.getInstance().Show(clanID);
        else PopupMessage.Show(Texts.Of("Clan/empty_sub_leader_to_appoint"));
    }
}
