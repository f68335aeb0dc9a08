using System.Diagnostics;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.Startup;

namespace Gildrun.DevTools;

/// <summary>Measures a sign-in at home, frame by frame, and how long the progress of a player with so many pieces takes to arrive.</summary>
public sealed class AccountBench : Switch
{
    const int World = 20;
    const string Owner = "Hazel", Password = "nuts and berries";

    protected override string Usage => "bench account PIECES";
    protected override string Purpose => "a sign-in, and the progress that arrives with it";

    protected override Outcome Do(Arguments arguments)
    {
        if (!int.TryParse(arguments.Word(2), out int pieces) || pieces < 1) throw new UsageException("Say how many pieces the player has");

        return new Session(arguments) { IsFast = true, UsualReach = World }.Play(async () =>
        {
            await StartUp.MakeReady();
            BagBench.Fill(pieces);
            TaskCreator.AddTasksForEverything();
            SceneHome.Open(nameof(AccountBench));
            await Later.RealSeconds(2);
            await LoginManager.DoLoginTask(done => APIHelper.CreateIdentity(Owner, Password, "fox", done));
            bool isSent = await AccountExit.SendEverything();

            // The hashing must have a thread of its own, and time as a player has it.
            Workers.InOrder = false;
            var watch = Stopwatch.StartNew();
            var signIn = SignIn();
            double longestFrame = await Pace(signIn);
            long signInTook = watch.ElapsedMilliseconds;

            // The home's doors would ask for a player who is gone.
            SceneConfig.LoadScene(SceneConfig.SCENE_LOGIN);
            await Later.RealSeconds(1);
            DBHelper.ClearAllPlayerData();
            watch.Restart();
            var arrival = APIService.Awaited<LoadAllGearsResponse>(APIHelper.LoadPlayerData);
            await Pace(arrival);
            long arrivalTook = watch.ElapsedMilliseconds;
            int arrived = DBHelper.GetList<DBPlayerEquipmentItem>().Count;
            return new Outcome(isSent && (await signIn).Success && arrived >= pieces, new
            {
                sign_in_ms = signInTook,
                longest_frame_ms = Math.Round(longestFrame, 1),
                arrival_ms = arrivalTook,
                pieces = arrived,
            });
        });
    }

    static async Task<LoginFirebaseResult> SignIn()
    {
        var proof = await LoginManager.DoLoginTask(done => APIHelper.EnterIdentity(Owner, Password, done));
        return proof.firebaseUser is { } identity
            ? await LoginManager.LoginToServer(identity.ToLoginData(LoginProvider.Facebook))
            : new LoginFirebaseResult(false, proof.ErrorCode);
    }

    /// <summary>
    /// Gives each frame its sixtieth of a second until the work is done, and answers the milliseconds of the longest one's own work.
    /// </summary>
    static async Task<double> Pace(Task work)
    {
        double longest = 0;
        while (!work.IsCompleted)
        {
            var frame = Stopwatch.StartNew();
            await Later.NextFrame();
            longest = Math.Max(longest, frame.Elapsed.TotalMilliseconds);
            SpinWait.SpinUntil(() => frame.Elapsed.TotalSeconds > Stage.UsualFrame);
        }
        return longest;
    }
}
