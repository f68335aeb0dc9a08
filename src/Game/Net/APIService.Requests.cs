namespace Gildrun.Net;

// The requests whose answers are worked on outside the facade; all others stand in APIHelper and TaskRunner with their paths.
public static partial class APIService
{
    public static void V2_CreatePlayer(CreatePlayerData data, Answered<V2_CreatePlayerResponse>? callback) =>
        SendBasePost("/v2/player/create_player", Json.Write(data), callback);

    public static void V2_CheckName(string token, string name, Answered<V2_CheckNameResponse>? callback) =>
        SendBaseRequest(WithQuery("/v2/player/check_name", ("token", token), ("name", name)), callback, token);

    public static void V2_GetGiftCode(string token, string name_code, Answered<V2_GetGiftCodeResponse>? callback) =>
        SendBasePost("/giftcode/claim", Json.Write(new { giftcode = name_code }), callback, token);

    public static void V2_GetRefList(Answered<V2_GetRefListResponse>? callback) =>
        SendBaseRequest(WithQuery("/v2/number-of-referred-success"), callback);

    public static void V2_EnterReferralCode(string referral_code, Answered<BaseResponse>? callback) =>
        SendBasePost("/v2/enter-referral-code", Json.Write(new { refer_code = referral_code }), callback);

    /// <summary>Renames on the server alone; the rename that a player pays for is a rule. An empty name is not sent.</summary>
    public static void ChangeName(string token, string name, Answered<ChangeNameResponse>? callback)
    {
        if (name.Length > 0) SendBaseRequest(WithQuery("/player/change_name", ("token", token), ("name", name)), callback);
    }

    public static void V2_AddChest(string token, string data, Answered<BaseResponse>? callback) =>
        V2_BaseUpdate(token, "/v2/chest/add_new_chest", data, callback);

    public static void V2_UpdateMission(string token, string data, Answered<BaseResponse>? callback) =>
        V2_BaseUpdate(token, "/v2/mission/update_mission", data, callback);

    public static void V2_UpdateAct(string token, string data, Answered<BaseResponse>? callback) =>
        V2_BaseUpdate(token, "/v2/mission/update_act", data, callback);

    /// <summary>The ladder of the season before this one.</summary>
    public static void GetLatestRanking(string token, string ranking, Answered<ArenaListRankingResponse>? callback) =>
        SendBaseRequest(WithQuery("/pvp/lastest-ranking", ("token", token), ("type", ranking)), callback);

    public static void GetLatestSeason(string token, Answered<GetArenaSeasonResponse>? callback) =>
        SendBaseRequest(WithQuery("/pvp/get-last-season", ("token", token)), callback);
}
