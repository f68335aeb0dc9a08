using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Services;

// Where the account has another game than this device, the player decides which one stays.
public static partial class LoginManager
{
    /// <summary>Whoever is still in his first battle has nothing that he would keep. Any battle's end brings experience.</summary>
    static bool HasHardlyPlayed => DBHelper.GetGameData() is { level: < 2, exp: 0, data.play_story_mode_count: < 2 };

    /// <summary>Leaves the account, and goes on with this device's game as a guest's, by another id.</summary>
    /// <returns>Whether the server has a place for it.</returns>
    public static async Task<bool> GoAlone()
    {
        using var wait = PopupLoading.BeginWait();
        var (ok, _, answer) = await APIService.Awaited<FBLoginResponse>(APIHelper.GoAlone);
        if (!ok || answer?.data?.token is not { Length: > 0 } token) return false;

        ForgetLoginData();
        DBHelper.State.login_provider = "";
        DBHelper.SaveGameData();

        // First, so that the save has its token also when the game ends in between.
        SpareToken.Keep(token);
        DBHelper.ChangePlayerId(APIHelper.PlayerIdOf(token));
        APIHelper.SetPlayerToken(token);
        return true;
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
