/*
 * Leads a guest through the sign-in dialogs and checks what happens to his progress at each turn.
 * Go first has GiveAccountTo make another player's account straight through the API, so that the
 * dialogs have one to refuse and one to offer. Each later step starts from the screen that the
 * step before has left. The player id read at the start and the recovery code read halfway are
 * carried to the end, where both decide whether the account has come back whole. DownloadTour then
 * runs in the same session.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.Startup;

namespace Gildrun.DevTools;

/// <summary>
/// Every screen of the sign-in: a refusal, a choice between two players' progress, a new account, out again, and back by its recovery code;
/// then a download.
/// </summary>
public sealed class AccountTour : TourArea
{
    /// <summary>
    /// Shared by the planted account and the player's own, and set once more after the recovery, so
    /// a sign-in with any other text has to be refused.
    /// </summary>
    internal const string Password = "seven wet bells";
    const string OthersName = "Bramble", OwnName = "Juniper";

    public override string Name => "account";

    public override async Task Go(Tour tour)
    {
        await GiveAccountTo(OthersName);
        // Compared twice: after the choice is closed, and after the return by recovery code.
        string player = DBHelper.GetPlayerId();
        await tour.Open<PopupSettings>("btnSettings");
        await tour.Open<PopupLoginSelect>("m_BtnLogin");
        await SignInForm.Fill(tour, "btnFB", OthersName, "a guess at it");
        await tour.Reach("refusal", () => SignInForm.Problem != "");
        await tour.Press("BtnClose");

        await tour.Open<PopupLoginSelect>("m_BtnLogin");
        await SignInForm.Fill(tour, "btnFB", OthersName, Password);
        // The right password does not sign in at once but asks whose progress to keep; going back
        // must leave the guest signed out with the same id.
        await tour.See<PopupLinkFB>();
        await tour.Back();
        tour.Expect(!AccountEntry.IsSignedIn && DBHelper.GetPlayerId() == player, "the choice closed without a change");

        await tour.Open<PopupLoginSelect>("m_BtnLogin");
        await SignInForm.Fill(tour, "btnNew", OwnName, Password);
        await tour.Reach("recovery code", () => SignInForm.RecoveryCode != "");
        // Read while the form still shows it, before btnCodeKept moves on; after the logout it is
        // typed where the password would go.
        string code = SignInForm.RecoveryCode;
        await tour.Press("btnCopyCode");
        await tour.Press("btnCodeKept");
        await tour.SettleAtHome();
        tour.Expect(AccountEntry.Name == OwnName, "a guest who has become an account");

        await tour.Open<PopupUserProfile>("BtnAvatar");
        await tour.Back();
        await tour.Open<PopupSettings>("btnSettings");
        await tour.GiveUp("m_BtnLogout");
        await tour.Reach(SceneConfig.SCENE_LOGIN, () => Scenes.Current == SceneConfig.SCENE_LOGIN && !Scenes.IsChanging);
        await tour.Open<PopupLoginSelect>("btnLogin");
        await SignInForm.Fill(tour, "btnIOS", OwnName, code);
        await SignInForm.Renew(tour, Password);
        await tour.Reach("home again", () => Tour.IsHome, withBot: true);
        tour.Expect(DBHelper.GetPlayerId() == player, "the account's own progress");
        await new DownloadTour().Go(tour);
    }

    /// <summary>Somebody else who has come a little way.</summary>
    internal static async Task GiveAccountTo(string name)
    {
        var guest = new CreatePlayerData { uid = $"tour-{name}", name = name };
        var (_, _, created) = await APIService.Awaited<V2_CreatePlayerResponse>(done => APIService.V2_CreatePlayer(guest, done));
        var proof = await LoginManager.DoLoginTask(done => APIHelper.CreateIdentity(name, Password, "owl", done));
        // Without a player or an identity this ends silently, and the lack shows only in the steps
        // that need the account.
        if (created?.data is not { } other || proof.firebaseUser is not { } identity) return;

        string path = APIService.WithQuery("/auth/login_firebase", ("token", other.token));
        string body = Json.Write(identity.ToLoginData(LoginProvider.Facebook));
        await APIService.Awaited<FBLoginResponse>(done => APIService.SendBasePost(path, body, done, token: other.token));
        // Level 3 and 120 rubies make this progress differ from that of a fresh guest.
        await APIService.Awaited<BaseResponse>(done => APIService.V2_BaseUpdate(
            other.token, "/v2/game_data/update_game_data", Json.Write(new { level = 3, ruby = 120 }), done));
    }
}
