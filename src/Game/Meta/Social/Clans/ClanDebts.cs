using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Meta.Social;

/// <summary>
/// What the clan's server sells for rubies, which only this device keeps. The price is noted before the server is asked, so that a game
/// which ends before its answer still pays.
/// </summary>
static class ClanDebts
{
    public const string Founding = "create_clan", Contribution = "clan_contribute", Renaming = "rename_clan";

    static readonly Dictionary<string, Action<string, Answered<BaseClanResponse>>> s_Requests = new()
    {
        [Founding] = APIHelper.CreateNewClan,
        [Contribution] = APIHelper.UpdateClanMemberInfo,
        [Renaming] = APIHelper.UpdateClan,
    };

    /// <summary>Asks the server, and pays once it has agreed. Null when it has not, of which the player has been told.</summary>
    public static async Task<BaseResponse?> Buy(ServerCall call, string what, int rubies, object request)
    {
        bool mayHaveAgreed = false;
        var debt = OfflineLogic.NoteClanDebt(what, rubies, Json.Write(request));
        var answer = await call.Write<BaseClanResponse>(debt.body, (body, answered) => s_Requests[what](body, (ok, code, response) =>
        {
            mayHaveAgreed = code == ErrorCode.NO_ANSWER && (mayHaveAgreed || Platform.Reachable);
            answered(ok, code, response);
        }));
        if (HasAgreed(what, answer)) return OfflineLogic.PayClanDebt(debt.id);

        if (!mayHaveAgreed || !LateWrite.IsCountedOnce) OfflineLogic.DropClanDebt(debt.id);
        return null;
    }

    /// <summary>Asked again, the server says whether it has agreed to what it never answered.</summary>
    public static async Task Settle(bool hasClan)
    {
        foreach (var debt in DBHelper.State.clan_data?.debts.ToList() ?? [])
        {
            // Nobody is to found a clan long after he was told that it failed.
            bool isVoid = !LateWrite.IsCountedOnce || (debt.what == Founding && !hasClan);
            if (isVoid || !s_Requests.TryGetValue(debt.what, out var request))
            {
                OfflineLogic.DropClanDebt(debt.id);
                continue;
            }
            var (_, code, answer) = await APIService.Awaited<BaseClanResponse>(answered => request(debt.body, answered));
            if (code == ErrorCode.NO_ANSWER) continue;
            if (HasAgreed(debt.what, answer)) OfflineLogic.PayClanDebt(debt.id);
            else OfflineLogic.DropClanDebt(debt.id);
        }
    }

    static bool HasAgreed(string what, BaseClanResponse? answer) =>
        answer is { success: 1 } && (what == Contribution || answer.data?.clan is not null);
}
