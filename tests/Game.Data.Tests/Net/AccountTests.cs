using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Tests;

/// <summary>One account on two devices that share a server.</summary>
public sealed class AccountTests : SyncTest
{
    [Fact]
    public void AGuestsProgressBecomesTheAccountsAndFollowsItToAnotherDevice()
    {
        var identity = MakeIdentity();
        SetGold(777);
        Assert.Equal(new LoginFirebaseResult(true), Await(LoginManager.LoginToServer(identity), 60));
        Assert.Equal(identity.ftoken, LoginManager.GetLoginData()?.ftoken);
        string player = DBHelper.GetPlayerId();

        MoveToDevice("second");
        var again = Enter();
        Assert.Equal(new LoginFirebaseResult(true, NeedReload: true), Await(LoginManager.LoginToServerFirst(again), 60));
        Start();
        Assert.Equal((player, 777L), (DBHelper.GetPlayerId(), Game.gold));

        // The first device was sent away. It signs in by what it has kept, and takes the newer progress.
        SetGold(888);
        Drain();
        MoveToDevice("first");
        Start();
        Assert.Equal(888, Game.gold);
        Assert.Single(Directory.GetFiles(Folders.Data, "*signed-in-elsewhere*", SearchOption.AllDirectories));
    }

    [Fact]
    public void AnIdentityWithoutProgressOpensNothingOnAnEmptyDevice() =>
        Assert.Equal(new LoginFirebaseResult(false, ErrorCode.LOGIN_NOT_EXIST), Await(LoginManager.LoginToServerFirst(MakeIdentity()), 60));

    [Fact]
    public void UnsentChangesAreNeverSignedAway()
    {
        var identity = MakeIdentity();
        SetGold(777);
        Server.Switches.Fault = request => request.Url.AbsolutePath.EndsWith("update_game_data") ? new LocalServer.Fault(LocalServer.FaultKind.Silence) : null;
        Assert.Equal(new LoginFirebaseResult(false, ErrorCode.SERVER_ERROR), Await(LoginManager.LoginToServer(identity), 120));
        Assert.Equal(777, Game.gold);
        Assert.Null(LoginManager.GetLoginData());
    }
}
