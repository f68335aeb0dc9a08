using System.Text.Json.Nodes;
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

    static bool s_IsBuying;

    static List<ClanDebt> Noted => DBHelper.State.clan_data?.debts ?? [];

    /// <summary>Asks the server, and pays once it has agreed. Null when it has not, of which the player has been told.</summary>
    public static async Task<BaseResponse?> Buy(ServerCall call, string what, int rubies, object request)
    {
        if (OfflineLogic.NoteClanDebt(what, rubies, Json.Write(request)) is not { } debt)
        {
            ErrorMgr.ShowErrorCode(ErrorCode.NOT_SAVED);
            return null;
        }
        s_IsBuying = true;
        try
        {
            return await Ask(call, debt);
        }
        finally
        {
            s_IsBuying = false;
        }
    }

    static async Task<BaseResponse?> Ask(ServerCall call, ClanDebt debt)
    {
        bool mayHaveAgreed = false;
        var answer = await call.Write<BaseClanResponse>(debt.body, (body, answered) => s_Requests[debt.what](body, (ok, code, response) =>
        {
            mayHaveAgreed = code == ErrorCode.NO_ANSWER && (mayHaveAgreed || Platform.Reachable);
            answered(ok, code, response);
        }));
        if (HasAgreed(debt.what, answer))
        {
            // An earlier try for a name would look as if it had succeeded, too.
            if (debt.what == Renaming) Noted.FindAll(noted => noted.what == Renaming && noted.id != debt.id).ForEach(Drop);
            return OfflineLogic.PayClanDebt(debt.id);
        }

        if (!mayHaveAgreed || !LateWrite.IsCountedOnce) Drop(debt);
        return null;
    }

    /// <summary>Asked again, the server says whether it has agreed to what it never answered.</summary>
    /// <param name="clan">The player's, or null.</param>
    public static async Task Settle(ClanData? clan)
    {
        // What is being bought just now settles itself, and a clan that is being founded is not known yet.
        if (s_IsBuying) return;

        foreach (var debt in Noted.ToList())
        {
            if (!LateWrite.IsCountedOnce || HasFailed(debt, clan) || !s_Requests.TryGetValue(debt.what, out var request))
            {
                Drop(debt);
                continue;
            }
            string body = debt.what == Contribution ? ForNoClan(debt.body) : debt.body;
            var (_, code, answer) = await APIService.Awaited<BaseClanResponse>(answered => request(body, answered));
            if (code == ErrorCode.NO_ANSWER) continue;
            if (HasAgreed(debt.what, answer)) OfflineLogic.PayClanDebt(debt.id);
            else Drop(debt);
        }
    }

    /// <summary>Nobody is to found or name a clan long after he was told that it failed.</summary>
    static bool HasFailed(ClanDebt debt, ClanData? clan) => debt.what switch
    {
        Founding => clan is null,
        Renaming => clan?.clan_name != Json.Read<ClanData>(debt.body)?.clan_name.Trim(),
        _ => false,
    };

    /// <summary>A server that has agreed repeats its answer whatever the request says now. Any other refuses, and gives nothing late.</summary>
    static string ForNoClan(string body)
    {
        var members = JsonNode.Parse(body)!.AsObject();
        members["clan_id"] = 0;
        return members.ToJsonString();
    }

    static void Drop(ClanDebt debt) => OfflineLogic.DropClanDebt(debt.id);

    static bool HasAgreed(string what, BaseClanResponse? answer) =>
        answer is { success: 1 } && (what == Contribution || answer.data?.clan is not null);

    [OnReset]
    static void Reset() => s_IsBuying = false;
}
