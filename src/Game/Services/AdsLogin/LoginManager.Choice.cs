using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Services;

// Where the account has another game than this device, the player decides which one stays.
public static partial class LoginManager
{
    /// <summary>Whoever is still in his first battle has nothing that he would keep. Any battle's end brings experience.</summary>
    static bool HasHardlyPlayed => DBHelper.GetGameData() is { level: < 2, exp: 0, data.play_story_mode_count: < 2 };

    /// <summary>
    /// For a device whose game has lost its place in the account to one from elsewhere, which the proof opens now. Here may be the last copy
    /// of what was played for weeks, so that the player decides anew which one stays.
    /// </summary>
    /// <returns>Whether this device's game goes on, in the account or without it. No success and no error: it makes room.</returns>
    public static async Task<LoginFirebaseResult> ClaimBack(LoginData loginData)
    {
        if (HasHardlyPlayed) return new LoginFirebaseResult(false);
        if (await FetchTheirs(loginData) is not { game_data: { } game } theirs) return new LoginFirebaseResult(false, ErrorCode.SERVER_ERROR);

        var question = LinkFBInfo.Of(theirs, game, Texts.Of("Settings/other_game_desc"));
        question.canKeepBoth = true;
        var choice = await PopupLinkFB.getInstance().ShowAsync(question);
        if (choice == LinkFBResult.SyncServer) return new LoginFirebaseResult(false);
        if (choice == LinkFBResult.KeepBoth) return await GoAlone();
        if (choice == LinkFBResult.None || !KeepAside(theirs)) return new LoginFirebaseResult(false, ErrorCode.SERVER_ERROR);

        loginData.update_type = Overwrite;
        var answer = await Ask(loginData);
        if (answer is { success: 1, data.token: { Length: > 0 } token }) APIHelper.FollowGame(token);

        // What the server still has of this game may be the later copy, and is compared first.
        loginData.update_type = 0;
        var result = Accept(DBHelper.GetPlayerId(), loginData, answer);
        return result.Success ? result : new LoginFirebaseResult(false, ErrorCode.SERVER_ERROR);
    }

    /// <summary>Leaves the account, and goes on with this device's game as a guest's.</summary>
    public static async Task<LoginFirebaseResult> GoAlone()
    {
        string proof = GetLoginData()?.ftoken ?? "";
        using var wait = PopupLoading.BeginWait();
        var (ok, _, answer) = await APIService.Awaited<FBLoginResponse>(done => APIHelper.GoAlone(proof, done));
        if (!ok || answer?.data is not { player: { } guest, token: { Length: > 0 } token } || guest.uid != APIHelper.PlayerIdOf(token))
            return new LoginFirebaseResult(false, ErrorCode.SERVER_ERROR);

        APIHelper.FollowGame(token);
        DropLoginData();
        OfflineLogic.TakePlayer(guest);
        DBHelper.State.login_provider = "";

        // Else he would hear that his clan has put him out.
        if (answer.data.clans == 0) DBHelper.State.clan_data.is_joined_clan = 0;
        DBHelper.SaveGameData();
        TaskCreator.AddTaskUpdateGameData();
        return new LoginFirebaseResult(true);
    }

    /// <summary>
    /// Signs in again while the game goes on, after another device has. What was played there is looked for next, before anything is sent.
    /// </summary>
    /// <returns>False where the account cannot be reached, or has another game by now: then the next start settles it.</returns>
    public static async Task<bool> ComeBack()
    {
        if (GetLoginData() is not { } identity) return false;

        identity.update_type = TakeOver;
        identity.Normalize();
        var (ok, _, answer) = await APIService.Awaited<FBLoginResponse>(done => APIHelper.LoginWithIdentityAlone(identity, done));
        if (!ok || answer?.data?.token is not { Length: > 0 } token || APIHelper.PlayerIdOf(token) != DBHelper.GetPlayerId()) return false;

        SaveComparison.PutOff();
        APIHelper.SetPlayerToken(token);
        return true;
    }

    /// <summary>Whether the account of this device still has its game, and not another one from elsewhere.</summary>
    public static async Task<bool> HasOwnGame() =>
        GetLoginData() is { } identity && (await FetchTheirs(identity))?.player?.uid == DBHelper.GetPlayerId();

    static Task<LinkFBResult> AskWhichStays(FBLoginData? theirs) => PopupLinkFB.getInstance().ShowAsync(new LinkFBInfo
    {
        slevel = theirs?.slevel ?? 0,
        sruby = theirs?.sruby ?? 0,
        gold = theirs?.sgold,
        played_at = theirs?.splayed_at ?? 0,
        clans = theirs?.clans ?? 0,
        url_avatar = theirs?.savatar ?? "",
        name = theirs?.sname ?? "",
        reason = Texts.Of("Settings/link_conflict_desc"),
    });

    /// <summary>Keeps a copy of the account's progress, which this device's is about to replace.</summary>
    static async Task<bool> KeepTheirs(LoginData loginData) => await FetchTheirs(loginData) is { } theirs && KeepAside(theirs);

    static bool KeepAside(GearsData theirs) =>
        DatabaseFile.Attempt("Keeping the account's progress", () => DBService.getInstance().KeepAside("replaced-account", theirs));

    static async Task<GearsData?> FetchTheirs(LoginData loginData)
    {
        using var wait = PopupLoading.BeginWait();
        var (ok, _, answer) = await APIService.Awaited<LoadAllGearsResponse>(done => APIHelper.FetchIdentityProgress(loginData.ftoken, done));
        return ok ? answer?.data : null;
    }
}
