using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>The ways out of a clan, each of which asks first. A leader hands it over, unless nobody else is in it: then it ends.</summary>
static class ClanLeaving
{
    const int IsNoMember = 10, MostNamed = 3;

    /// <param name="screen">The popup whose button was pressed; once it has closed, nothing more happens.</param>
    /// <returns>Whether the player has left.</returns>
    public static async Task<bool> Leave(Component screen, int clanID)
    {
        bool isLast = false;
        return await Ask(AskToLeave, WordsNow) && await (isLast ? DissolveAtOnce(screen) : LeaveAtOnce(screen, clanID));

        async Task<string?> WordsNow()
        {
            if (await Look(screen, clanID) is not { clan: { } clan } detail) return null;

            isLast = detail.clanMembers.Count == 1;
            if (isLast) return await WordsOfTheEnd(clan, detail);
            if (ClanRoles.OwnRole(detail) != ClanRole.Leader) return await WithFights(clanID, Texts.Of("Clan/ask_leave", NameOf(clan)));

            await CheckSubLeader(screen, clan);
            return null;
        }
    }

    /// <summary>For whoever has been asked already.</summary>
    /// <param name="declined">What to do when the player wants no other try.</param>
    public static async Task<bool> LeaveAtOnce(Component screen, int clanID, Action? declined = null)
    {
        bool isOut = false;
        var call = Call(screen, code => isOut = code == IsNoMember) with { Declined = declined };
        if (await call.Send<BaseClanResponse>(answered => APIHelper.PlayerLeaveClan(clanID, answered)) is null && !isOut) return false;

        Tell("Clan/leave_clan_success_msg");
        return true;
    }

    /// <returns>Whether the clan is no more.</returns>
    public static async Task<bool> Dissolve(Component screen, int clanID)
    {
        return await Ask(question => PopupGiveUp.AskAsync(question, Texts.Of("Clan/remove_clan")), WordsNow) && await DissolveAtOnce(screen);

        async Task<string?> WordsNow()
        {
            if (await Look(screen, clanID) is not { clan: { } clan } detail) return null;
            if (detail.kept_by.Count == 0) return await WordsOfTheEnd(clan, detail);

            PopupMessage.Show(Texts.Of("Clan/kept_by", Names(detail.kept_by)));
            return null;
        }
    }

    /// <param name="question">What leaving costs.</param>
    public static Task<bool> AskToLeave(string question) => PopupGiveUp.AskAsync(question, Texts.Of("Clan/leave"), keep: Texts.Of("Clan/stay"));

    /// <summary>The question, and for whoever has fought in this week's expedition that he cannot do so for another clan.</summary>
    /// <param name="player">The one who would go; else the player himself.</param>
    public static async Task<string> WithFights(int clanID, string question, string? player = null)
    {
        string uid = player ?? DBHelper.GetPlayerId();
        var call = new ServerCall { IsQuiet = true };
        var parts = await call.Send<ListPlayerClanChallengeModeResponse>(answered => APIHelper.GetListPlayerClanChallengeMode(clanID, answered));
        bool hasFought = parts?.data?.Exists(part => part.player_uid == uid && (part.stage > 1 || part.slot_remain_phase3 > 0)) == true;
        return hasFought ? $"{question} {Texts.Of("Clan/ask_fights")}" : question;
    }

    public static string NameOf(ClanData clan) => Markup.Neutral(clan.clan_name);

    /// <summary>Somebody may join or go while the question is open, so it is asked anew until the answer is to what is true.</summary>
    /// <param name="wordsNow">Null when there is nothing to ask.</param>
    static async Task<bool> Ask(Func<string, Task<bool>> ask, Func<Task<string?>> wordsNow)
    {
        for (string? agreed = null; await wordsNow() is { } question; agreed = question)
        {
            if (question == agreed) return true;
            if (!await ask(question)) return false;
        }
        return false;
    }

    static string Names(List<string> players) =>
        string.Join(", ", players.Take(MostNamed).Select(Texts.PlayerName)) + (players.Count > MostNamed ? "…" : "");

    static async Task<string> WordsOfTheEnd(ClanData clan, GetClanDetailData detail)
    {
        int members = detail.clanMembers.Count;
        string question = await WithFights(clan.id, members > 1
            ? Texts.Of("Clan/ask_dissolve", NameOf(clan), clan.clan_level, members)
            : Texts.Of("Clan/ask_end", NameOf(clan), clan.clan_level));
        return detail.has_gifts ? $"{question} {Texts.Of("Clan/ask_gifts")}" : question;
    }

    static async Task<bool> DissolveAtOnce(Component screen)
    {
        bool isGone = false;
        var call = Call(screen, code => isGone = code == IsNoMember);
        if (await call.Send<BaseClanResponse>(APIHelper.AdminRemoveClan) is null && !isGone) return false;

        Tell("Clan/remove_clan_success_msg");
        return true;
    }

    static async Task<GetClanDetailData?> Look(Component screen, int clanID) =>
        (await Call(screen).Send<GetClanDetailResponse>(answered => APIHelper.GetClanInfo(clanID, answered)))?.data;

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
        ClanManager.getInstance().ForgetClan();
        Messages.Post(NotificationKey.OnLeaveClan);
        PopupMessage.Show(Texts.Of(words));
    }

    static async Task CheckSubLeader(Component screen, ClanData clan)
    {
        if (await Call(screen).Send<BaseClanResponse>(APIHelper.GetSubLeaderList) is not { } answer) return;

        if (answer.data is { clanMembers.Count: > 0 }) PopupTransferAdminBeforeLeave.getInstance().Show(clan);
        else PopupMessage.Show(Texts.Of("Clan/empty_sub_leader_to_appoint"));
    }
}
