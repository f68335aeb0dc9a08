/*
 * Signs a player in or out by driving the game's own popups, and reports the player that the
 * folder then holds. Do checks the words, claims the folder and reads the secret, then steps the
 * stage by hand until the local Go has ended. Go brings the game through its start and hands over
 * to SignIn or SignOut, which wait for popups and answer them. They share one LastLine, whose
 * error field decides at the end whether the switch succeeded.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>Signs a folder's player in or out through the game's own popups. The password or recovery code comes from the standard input.</summary>
public sealed class AccountSwitch : Switch
{
    static readonly Dictionary<string, string> s_Ways = new() { ["create"] = "btnNew", ["signin"] = "btnFB", ["recover"] = "btnIOS" };

    protected override string Usage => "account create|signin|recover|signout NAME [--keep device|account]";
    protected override string Purpose => "signs the folder's player in or out; the password is read from the standard input";

    protected override Outcome Do(Arguments arguments)
    {
        // Only the check matters here: without --data this throws, so the switch works on a folder
        // that was named on purpose.
        arguments.Required("data");
        string way = arguments.Word(1) ?? "", name = arguments.Word(2) ?? "";
        bool leaves = way == "signout";
        if (!leaves && !s_Ways.ContainsKey(way)) throw new UsageException($"\"{way}\" is no way to sign in");
        if (!leaves && name == "") throw new UsageException("The name is missing");

        using var claim = new FolderClaim(Folders.Data, TimeSpan.Zero);
        if (claim.IsRefused) return new Outcome(false, new { error = "The game is running in this folder" });

        string secret = leaves ? "" : Console.In.ReadLine() ?? "";
        // The error must begin as an empty string, since the outcome at the end is a success only
        // if it still is one. Later steps overwrite it, so the last error is the one reported.
        var line = new LastLine { ["conflict"] = false, ["error"] = "" };
        ErrorPresenter.Presented += notice => line["error"] = notice is ErrorNotice.Message message ? message.Text : notice.GetType().Name;

        // Neither the seed nor the calendar is touched: the folder belongs to a player.
        Workers.InOrder = true;
        var task = Go();
        while (!task.IsCompleted) Stage.Step();
        task.GetAwaiter().GetResult();
        Platform.Close();
        App.Reset();
        return new Outcome(line["error"] is "", line);

        async Task Go()
        {
            var tour = new Tour(arguments, _ => { });
            string? keep = arguments.Text("keep");
            try
            {
                await Begin();
                if (leaves) await SignOut(line);
                else await SignIn(tour, s_Ways[way], name, secret, keep, line);
            }
            catch (Tour.StuckException stuck)
            {
                line["error"] = stuck.Message;
            }
            // This stands after the catch, so that a tour that got stuck still reports which
            // player the folder has.
            var player = DBHelper.CurrentGameData;
            line["player"] = player.playerUid;
            line["level"] = player.level;
            line["ruby"] = player.ruby;
            line["items"] = DBHelper.GetList<DBPlayerEquipmentItem>().Count;
        }
    }

    static async Task SignIn(Tour tour, string way, string name, string secret, string? keep, LastLine line)
    {
        var entry = AccountEntry.SignIn();
        entry.Forget("Signing in");
        await tour.See<PopupLoginSelect>();
        await SignInForm.Fill(tour, way, name, secret);
        // One popup is answered per frame until the entry has ended, since each answer may bring
        // up another. A problem is looked for first, and its text is kept before the popup is
        // dismissed.
        for (; !entry.IsCompleted; await Later.NextFrame())
        {
            if (SignInForm.Problem is { Length: > 0 } problem)
            {
                line["error"] = problem;
                PopupAccount.Dismiss();
            }
            else if (SignInForm.RecoveryCode is { Length: > 0 } code)
            {
                line["recovery_code"] = code;
                await tour.Press("btnCodeKept");
            }
            else if (SignInForm.OffersNewPassword) PopupAccount.Dismiss();
            else if (PopupLinkFB.IsOpen) await Decide(tour, keep, line);
        }
        if (!await entry) return;

        if (DBHelper.GetGameData() is null) await StartAgain();
        if (!await AccountExit.SendEverything()) line["error"] = "Not everything has reached the server";
    }

    /// <summary>The start waits until the player has read that his account has got another game since.</summary>
    static async Task Begin()
    {
        var start = StartUp.MakeReady();
        // The start may be waiting on a message that nobody is there to read, so its middle button
        // is clicked in every frame until the start has ended.
        for (; !start.IsCompleted; await Later.NextFrame()) PopupMessage.instance?.OnClickMiddle();
        await start;
    }

    static async Task Decide(Tour tour, string? keep, LastLine line)
    {
        line["conflict"] = true;
        if (keep is null) PopupLinkFB.Dismiss();
        else await tour.GiveUp(keep == "device" ? "btnKeepOwn" : "btnKeepTheirs");
    }

    static async Task SignOut(LastLine line)
    {
        if (!AccountEntry.IsSignedIn)
        {
            line["error"] = "Nobody is signed in";
            return;
        }
        var exit = AccountExit.SignOut();
        // The exit does not end while the game asks whether to give progress up, so waiting for
        // the exit alone could hang. An open question is left unanswered and reported as an error.
        await Later.Until(() => exit.IsCompleted || PopupGiveUp.IsOpen);
        if (PopupGiveUp.IsOpen) line["error"] = "Progress that is in no account would be lost";
        else await StartAgain();
    }

    /// <summary>Where other progress takes the device's place, the game goes back to its splash.</summary>
    static async Task StartAgain()
    {
        // Two waits are needed: the old scene is not the splash either, so the second condition
        // alone could hold before the restart has begun.
        await Later.Until(() => Scenes.Current == SceneConfig.SCENE_SPLASH);
        await Later.Until(() => Scenes.Current != SceneConfig.SCENE_SPLASH && !Scenes.IsChanging);
    }
}
