using Gildrun.Data;
using Gildrun.LocalServer;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The next start, after one side has lost something or fallen behind.</summary>
public sealed class RecoveryTests : SyncTest
{
    const long SentGold = 100, NewerGold = 200;

    readonly string m_Player;

    public RecoveryTests()
    {
        Start();
        SetGold(SentGold);
        Keep("sword");
        Drain();
        m_Player = DBHelper.GetPlayerId();
    }

    static string TokenFile => Path.Combine(Folders.Data, SpareToken.FileName);

    [Theory]
    [InlineData("preferences")]
    [InlineData("server")]
    [InlineData("preferences", "account", "server")]
    public void WhateverIsLostBesideTheSaveThePlayerGoesOnlineAgainWithAllOfIt(params string[] lost)
    {
        ChangeName("Ada");
        Drain();
        SetGold(NewerGold);
        Lose(lost);

        Start();
        Assert.Equal((m_Player, NewerGold, "Ada"), (DBHelper.GetPlayerId(), Game.gold, DBHelper.GetPlayer()?.username));
        Drain();
        var server = OnServer();
        Assert.Equal((NewerGold, "Ada"), (server.game_data?.gold, server.player?.username));
        Assert.Equal((1, 1), (server.equipment_items?.Count, server.player_heros?.Count));

        Start();
        Assert.DoesNotContain(Waiting, row => row.name_code == TaskConstant.TASK_CREATE_PLAYER);
    }

    [Fact]
    public void WithoutAnyProofAKnownAccountStaysShutAndItsChangesWait()
    {
        SetGold(NewerGold);
        Lose("preferences", "account");
        Start();
        Pass(60);

        Assert.Equal((m_Player, NewerGold, ""), (DBHelper.GetPlayerId(), Game.gold, APIHelper.GetPlayerToken()));
        Assert.All(Waiting, row => Assert.Equal(0, row.retry_count));
    }

    [Fact]
    public void TheTokenFileAloneBringsTheAccountToAnEmptyFolderAndLeavesWithASignOut()
    {
        string carried = TokenFile;
        MoveToDevice("second");
        File.Copy(carried, TokenFile);
        Start();
        Assert.Equal((m_Player, SentGold), (DBHelper.GetPlayerId(), Game.gold));
        Assert.Single(DBHelper.GetList<DBPlayerEquipmentItem>());

        AccountExit.DoSignOut();
        Start();
        Assert.NotEqual(m_Player, DBHelper.GetPlayerId());
    }

    [Fact]
    public void ASignOutAsksFirstWhileARowThatIsOutOfTriesStillWaits()
    {
        Server.Switches.Fault = request => request.Path.EndsWith("delete_item") ? new Fault(FaultKind.Status500) : null;
        Scrap("sword");
        Pass(30);
        Await(AccountExit.SignOut());
        Assert.Equal((true, m_Player), (PopupMessage.IsOpen, DBHelper.GetPlayer()?.uid));
    }

    [Fact]
    public void AnotherPlayersTokenFileDoesNotHideTheSave()
    {
        Lose("preferences");
        File.WriteAllText(TokenFile, "stranger|secret");
        Start();
        Assert.Equal((m_Player, SentGold), (DBHelper.GetPlayerId(), Game.gold));
    }

    [Fact]
    public void ALoginDoesNotUndoANameThatStillWaits()
    {
        ChangeName("Ada");
        Assert.True(UpdateTaskMgr.IsWaiting(TaskConstant.TASK_UPDATE_PLAYER_DATA));
        Start();
        Assert.Equal("Ada", DBHelper.GetPlayer()?.username);
    }

    [Fact]
    public void ADeviceThatIsBehindSendsNothingBeforeItsDownloadAndKeepsACopyOfWhatWasUnsent()
    {
        SetGold(1);
        Crash();
        Server.Switches.NeedReload = true;
        Server.Switches.Fault = request => request.Path.EndsWith("load_player_data") ? new Fault(FaultKind.Status500) : null;
        var ready = StartUp.MakeReady();
        Pass(30);

        Server.Switches.Fault = null;
        PopupMessage.getInstance().OnClickMiddle();
        Await(ready);
        Assert.Equal(SentGold, Game.gold);
        Assert.Single(Directory.GetFiles(Folders.Data, "*unsent-changes*", SearchOption.AllDirectories));
    }

    /// <summary>Deletes the files whose names begin so, on the device and beside it, where the server's lie.</summary>
    static void Lose(params string[] names)
    {
        Crash();
        foreach (string name in names)
        {
            var files = name == "server"
                ? Directory.GetFiles(Path.Combine(Folders.Data, ".."), "server.db*")
                : Directory.GetFiles(Folders.Data, $"{name}.*");
            Assert.NotEmpty(files);
            Array.ForEach(files, File.Delete);
        }
    }

    void Start()
    {
        Crash();
        Await(StartUp.MakeReady(), 60);
    }

    void ChangeName(string name) => Assert.True(Await(APIService.Awaited<ChangeNameResponse>(done => APIHelper.ChangeName(name, done))).ok);
}
