using Gildrun.Core;
using Gildrun.Data;
using Gildrun.LocalServer;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Startup;
using Gildrun.UI;
using SQLite;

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

    static string SaveFile => Path.Combine(Folders.Data, DBService.DB_FILE_NAME);

    [Theory]
    [InlineData("preferences")]
    [InlineData("server")]
    [InlineData("preferences", "account", "server")]
    public void WhateverIsLostBesideTheSaveThePlayerGoesOnlineAgainWithAllOfIt(params string[] lost)
    {
        ChangeName("Ada");
        Drain();
        SetGold(NewerGold);
        DBHelper.AddNewItem(new DBPlayerShopItem { uid = "receipt", playerUid = m_Player });
        Lose(lost);

        Start();
        Assert.Equal((m_Player, NewerGold, "Ada"), (DBHelper.GetPlayerId(), Game.gold, DBHelper.GetPlayer()?.username));
        Assert.DoesNotContain(Waiting, row => row.name_code == TaskConstant.TASK_ADD_SHOP_ITEM);
        Drain();
        var server = OnServer();
        Assert.Equal((NewerGold, "Ada"), (server.game_data?.gold, server.player?.username));
        Assert.Equal((1, 1), (server.equipment_items?.Count, server.player_heros?.Count));

        Start();
        Assert.DoesNotContain(Waiting, row => row.name_code == TaskConstant.TASK_CREATE_PLAYER);
    }

    [Theory]
    [InlineData(0.05)]
    [InlineData(0.9)]
    public void AStateWhoseTextBreaksOffCostsNothingThatWasNotSent(double share)
    {
        File.Delete(SaveFile + ".backup");
        Start();
        SpinWait.SpinUntil(() => File.Exists(SaveFile + ".backup"), 5000);
        Drain();
        Platform.Reachable = false;
        Keep("bow");
        SetGold(NewerGold);
        Crash();
        using (var file = new SQLiteConnection(SaveFile))
            file.Execute("update DBGameData set db_data = substr(db_data, 1, cast(length(db_data) * ? as integer))", share);

        Start();
        ExpectError("DBGameData.db_data");
        Assert.Equal((NewerGold, 2), (Game.gold, DBHelper.GetList<DBPlayerEquipmentItem>().Count));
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
    public void HeroesAndTalentsComeAlongToAnEmptyFolder()
    {
        Game.level = 9;
        Game.gold = 100_000;
        Game.data.hero_material = 99;
        DBHelper.SetHeroShard("Ninja", 200);
        HeroModel Ninja() => DBHelper.GetListHero().Single(hero => hero.m_NameCode == "Ninja");
        OfflineLogic.UnlockHero(OfflineLogic.CheckLevelUpStatus(Ninja()), Ninja());
        OfflineLogic.LevelUp(OfflineLogic.CheckLevelUpStatus(Ninja()), Ninja());
        OfflineLogic.Evolve(OfflineLogic.CheckEvolveStatus(Ninja()), Ninja());
        OfflineLogic.DoUpgrade(OfflineLogic.CheckUpgradeStatus());
        OfflineLogic.DoUpgradeMultiple(OfflineLogic.GetListUpgradeable().upgradeList);
        string talents = Describe(DBHelper.GetListPlayerUpgrades());
        int number = UserData.GetUpgradeNumber();
        Assert.True(number > 1);
        Drain();

        string carried = TokenFile;
        MoveToDevice("second");
        File.Copy(carried, TokenFile);
        Start();

        Assert.True(Ninja() is { m_IsUnlock: true, m_Level: 2, m_Evolve: 2 });
        Assert.Equal((talents, number), (Describe(DBHelper.GetListPlayerUpgrades()), UserData.GetUpgradeNumber()));
    }

    [Fact]
    public void ASignOutAsksFirstWhileARowThatIsOutOfTriesStillWaits()
    {
        Server.Switches.Fault = request => request.Path.EndsWith("delete_item") ? new Fault(FaultKind.Status500) : null;
        Scrap("sword");
        Pass(30);
        AccountExit.SignOut().Forget("Signing out");
        Await(Later.Until(() => PopupGiveUp.IsOpen));
        Assert.Equal(m_Player, DBHelper.GetPlayer()?.uid);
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
        Assert.True(UpdateTaskMgr.IsTaskExist(TaskConstant.TASK_UPDATE_PLAYER_DATA));
        Start();
        Assert.Equal("Ada", DBHelper.GetPlayer()?.username);
    }

    [Fact]
    public void ANameThatSomebodyElseGetsBeforeItArrivesIsGivenBackAtTheNextStart()
    {
        ChangeName("Ada");
        Drain();
        Game.ruby = 500;
        Server.Switches.Fault = request => request.Path.EndsWith("update_player_data") ? new Fault(FaultKind.Silence) : null;
        ChangeName("Robin");
        Pass(30);
        Assert.Equal(("Robin", 400), (DBHelper.GetPlayer()?.username, Game.ruby));
        Crash();
        Register("Robin");

        Start();
        Drain();
        Assert.Equal(("Ada", "Ada", 500), (DBHelper.GetPlayer()?.username, OnServer().player?.username, Game.ruby));
        Assert.Equal(("Robin", 1), (Game.data.refused_name, Game.name_change_count));
    }

    [Fact]
    public void ANameThatAServerHasForgottenAndGivenAwayIsFreeToReplace()
    {
        ChangeName("Ada");
        Drain();
        Lose("server");
        Register("Ada");

        Start();
        Drain();
        Assert.Equal(("Guest", "Ada", 0), (DBHelper.GetPlayer()?.username, Game.data.refused_name, Game.name_change_count));
    }

    /// <summary>A server elsewhere need not keep all members of the state, and can have gone back to an earlier one.</summary>
    [Theory]
    [InlineData("Json")]
    [InlineData("json_remove(Json, '$.data.revision')")]
    [InlineData("json_set(Json, '$.data.revision', 1)")]
    public void ADeviceThatIsToldToLoadGetsWhatItHasLostAndKeepsACopy(string state)
    {
        DBHelper.DeletePlayerEquipmentId("sword");
        Crash();
        using (var server = new SQLiteConnection(ServerFile)) server.Execute($"update Record set Json = {state} where Kind = 'game_data'");
        Server.Switches.NeedReload = true;
        Await(StartUp.MakeReady(), 60);
        Assert.Single(DBHelper.GetList<DBPlayerEquipmentItem>());
        Assert.Single(Kept("*.db"));
    }

    [Fact]
    public void WhatADamagedSaveHasLostStaysOnTheServerThoughThePlayerGoesOnWithoutIt()
    {
        DBHelper.DeletePlayerEquipmentId("sword");
        DBService.getInstance().MarkOlder();
        Crash();
        Platform.Reachable = false;
        Await(StartUp.MakeReady(), 60);
        SetGold(NewerGold);
        Platform.Reachable = true;
        Pass(30);
        Drain();
        Assert.Equal((NewerGold, "sword"), (OnServer().game_data?.gold, GearOnServer()));
    }

    [Fact]
    public void ABackupThatDoesNotKnowThatItsStateWasSentIsNoOtherGame()
    {
        SetGold(NewerGold);
        Crash();
        File.Delete(SaveFile + ".backup");
        Platform.Reachable = false;
        Await(StartUp.MakeReady(), 60);
        SpinWait.SpinUntil(() => File.Exists(SaveFile + ".backup"), 5000);
        Platform.Reachable = true;
        Pass(30);
        Drain();
        Assert.Equal(NewerGold, OnServer().game_data?.gold);
        Damage("gone");

        Start();
        Assert.Equal((false, NewerGold), (SaveNews.Tell() && PopupLinkFB.IsOpen, Game.gold));
    }

    [Theory]
    [InlineData("gone")]
    [InlineData("garbage")]
    [InlineData("NULL")]
    [InlineData("'null'")]
    [InlineData("'{}'")]
    [InlineData("'{\"login_day_count\":1,\"is_'")]
    public void ASaveThatWentBackTakesTheServersLaterProgressAndIsKeptAside(string damage)
    {
        // The backup is made beside the start, and must not have what is played here.
        File.Delete(SaveFile + ".backup");
        Start();
        SpinWait.SpinUntil(() => File.Exists(SaveFile + ".backup"), 5000);
        Progress(runes: 40);
        Keep("shield");
        Drain();
        Damage(damage);

        Start();
        Drain();

        Assert.Equal((40, 40), (Game.data.rune, OnServer().game_data?.data.rune));
        Assert.Equal(2, DBHelper.GetList<DBPlayerEquipmentItem>().Count);
        Assert.Single(Kept("*restored*.db"));
        if (damage != "gone") ExpectError(damage == "garbage" ? "Opening the database" : "DBGameData.db_data");
    }

    [Fact]
    public void ARestoredSaveSendsNothingUntilItHasBeenComparedAlsoOverSeveralStarts()
    {
        Start();
        for (int runes = 1; runes <= 40; runes++) Progress(runes);
        Drain();
        Damage("gone");
        Platform.Reachable = false;
        Await(StartUp.MakeReady(), 60);
        TaskCreator.AddTaskUpdateGameData();
        Assert.Equal((true, false), (SaveNews.Tell(), SaveNews.Tell()));
        Assert.Contains($"{File.GetLastWriteTime(SaveFile + ".backup"):dd/MM/yyyy}", PopupMessage.getInstance().Message);

        Platform.Reachable = true;
        Pass(30);
        Assert.Equal(40, OnServer().game_data?.data.rune);
        Assert.True(SaveNews.Tell());

        Start();
        Assert.False(SaveNews.Tell());
        Assert.Equal(40, Game.data.rune);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnOlderSaveThatLooksSoundDoesNotReplaceTheServersLaterOne(bool isServerThereAtTheStart)
    {
        FallBehind();
        Platform.Reachable = isServerThereAtTheStart;
        Await(StartUp.MakeReady(), 60);
        Platform.Reachable = true;
        TaskCreator.AddTaskUpdateGameData();
        Pass(30);
        Assert.Equal(40, OnServer().game_data?.data.rune);

        Start();
        Assert.Equal((40, 2), (Game.data.rune, DBHelper.GetList<DBPlayerEquipmentItem>().Count));
        Assert.Single(Kept("*restored*.db"));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void ADeviceThatIsBehindPlaysOnWhenTheServerVanishesAfterTheLogin(bool isToldToLoad, int downloads)
    {
        FallBehind();
        Server.Switches.NeedReload = isToldToLoad;
        Server.Switches.Fault = request => request.Path.EndsWith("load_player_data") && downloads-- <= 0 ? new Fault(FaultKind.Silence) : null;
        Await(StartUp.MakeReady(), 60);
        Progress(runes: 2);
        Pass(30);
        Assert.Equal((2, false), (Game.data.rune, PopupMessage.IsOpen));

        Server.Switches.Fault = null;
        Pass(30);
        Assert.Equal((2, 40), (Game.data.rune, OnServer().game_data?.data.rune));
        Assert.True(SaveNews.Tell() && PopupLinkFB.IsOpen);
    }

    [Fact]
    public void WhoPlaysOnAfterTheComparisonLosesNothingEither()
    {
        FallBehind();
        Platform.Reachable = false;
        Await(StartUp.MakeReady(), 60);
        Platform.Reachable = true;
        Pass(30);
        Progress(runes: 2);
        Assert.True(SaveNews.Tell() && PopupLinkFB.IsOpen);
    }

    [Theory]
    [InlineData(LinkFBResult.None, 2, 40)]
    [InlineData(LinkFBResult.SyncServer, 40, 40)]
    [InlineData(LinkFBResult.OverrideServer, 2, 2)]
    public void WhereBothSidesHaveGoneOnThePlayerChooses(LinkFBResult choice, int runes, int onServer)
    {
        FallBehind();
        Platform.Reachable = false;
        Await(StartUp.MakeReady(), 60);
        Progress(runes: 2);
        GamePlayerPrefs.SaveCurMissionStats("a run");
        Scrap("sword");
        Keep("bow");
        Platform.Reachable = true;

        Start();
        Pass(30);
        Assert.Equal((2, 40), (Game.data.rune, OnServer().game_data?.data.rune));
        Assert.True(SaveNews.Tell());
        if (choice == LinkFBResult.OverrideServer) PopupLinkFB.getInstance().OnClickOverrideServer();
        else if (choice == LinkFBResult.SyncServer) PopupLinkFB.getInstance().OnClickSyncServer();
        else PopupLinkFB.getInstance().ClickClose();
        Pass(5);
        Assert.False(SaveNews.Tell());

        Start();
        if (choice != LinkFBResult.None) Drain();
        Assert.Equal((runes, onServer), (Game.data.rune, OnServer().game_data?.data.rune));
        Assert.Equal(choice == LinkFBResult.None, SaveNews.Tell());
        Assert.Equal(choice == LinkFBResult.SyncServer ? "" : "a run", GamePlayerPrefs.GetCurMissionStats());
        string[] items = choice == LinkFBResult.SyncServer ? ["shield", "sword"] : ["bow"];
        Assert.Equal(items, DBHelper.GetList<DBPlayerEquipmentItem>().Select(item => item.uid).Order());
        if (choice != LinkFBResult.None) Assert.Equal(items, OnServer().equipment_items?.Select(item => item.uid).Order());
    }

    [Fact]
    public void WhatArrivedWithoutAnAnswerIsNoOtherDevicesProgress()
    {
        Server.Switches.Fault = request => request.Path.EndsWith("update_game_data") ? new Fault(FaultKind.LostReply) : null;
        Progress(runes: 40);
        Pass(1);
        Server.Switches.Fault = _ => new Fault(FaultKind.Silence);
        Progress(runes: 50);
        SetGold(1);
        Pass(10);
        Server.Switches.Fault = null;
        Start();
        Drain();
        Assert.Equal((50, 50, false), (Game.data.rune, OnServer().game_data?.data.rune, SaveNews.Tell()));
    }

    [Fact]
    public void AServerThatWentBackIsFilledAgainWhateverElseWaitsAndBringsNothingBackThatWasUsedUp()
    {
        Crash();
        byte[] older = File.ReadAllBytes(ServerFile);
        Start();
        Progress(runes: 40);
        Scrap("sword");
        Keep("shield");
        Drain();
        Keep("bow");
        TakeServerBack(older);

        Start();
        Drain();
        Assert.Equal((40, "bow shield"), (OnServer().game_data?.data.rune, GearOnServer()));
    }

    [Fact]
    public void ARestoredSaveThatIsAheadWinsAndTheServersCopyIsKeptAside()
    {
        Progress(runes: 40);
        Crash();
        DBService.getInstance().Close();
        Damage("gone");

        Start();
        Drain();

        Assert.Equal((40, 40), (Game.data.rune, OnServer().game_data?.data.rune));
        Assert.Contains("sword", File.ReadAllText(Assert.Single(Kept("*server*.json"))));
    }

    [Fact]
    public void AnEmptyStateWithoutABackupWaitsForTheServer()
    {
        Progress(runes: 40);
        Drain();
        Keep("bow");
        Damage("'{}'");
        File.Delete(SaveFile + ".backup");
        Platform.Reachable = false;
        var ready = StartUp.MakeReady();
        PlayUntil(() => PopupMessage.IsOpen, 60);

        Platform.Reachable = true;
        PopupMessage.getInstance().OnClickMiddle();
        Await(ready, 60);

        ExpectError("DBGameData.db_data");
        Assert.Equal(40, Game.data.rune);
    }

    [Theory]
    [InlineData(GamePlayerPrefs.PREF_GAME_PLAYER_TOKEN, 0, 3)]
    [InlineData(GamePlayerPrefs.PREF_GAME_PLAYER_TOKEN, 3, 0)]
    [InlineData(GamePlayerPrefs.PREF_GAME_PLAYER_ID, 0, 3)]
    public void OneWrongValueInThePreferencesCostsNothing(string key, int lostInFront, int lostBehind)
    {
        string token = APIHelper.GetPlayerToken();
        SetGold(NewerGold);
        Preferences.SetString(key, Preferences.GetString(key)[lostInFront..^lostBehind]);
        Preferences.Flush();

        Start();

        Assert.Equal((m_Player, NewerGold), (DBHelper.GetPlayerId(), Game.gold));
        Assert.Equal((token, token), (APIHelper.GetPlayerToken(), SpareToken.Read()));
    }

    [Theory]
    [InlineData("page")]
    [InlineData("record")]
    public void AServerFileThatIsDamagedInsideIsPutAsideAndFilledAgain(string damaged)
    {
        const int PageSize = 4096;
        Crash();
        byte[] bytes = File.ReadAllBytes(ServerFile);
        if (damaged == "page") Array.Fill(bytes, (byte)'x', PageSize, PageSize);
        else bytes.AsSpan().Replace((byte)'{', (byte)'x');
        File.WriteAllBytes(ServerFile, bytes);

        Start();
        Drain();

        Assert.Equal((SentGold, 1), (OnServer().game_data?.gold, OnServer().equipment_items?.Count));
        Assert.NotEmpty(Directory.GetFiles(Path.Combine(Folders.Data, ".."), "server.db.damaged*"));
    }

    [Fact]
    public void AHeroOrTalentOfTheRefusedGameDoesNotComeBesideTheChosenOnes()
    {
        byte[] older = CopySave();
        Start();
        Learn("theirs", level: 1);
        Drain();
        Crash();
        File.WriteAllBytes(SaveFile, older);
        Platform.Reachable = false;
        Await(StartUp.MakeReady(), 60);
        Learn("own", level: 3);
        Platform.Reachable = true;
        Pass(30);
        Assert.True(SaveNews.Tell());
        PopupLinkFB.getInstance().OnClickOverrideServer();
        Drain();

        var server = OnServer();
        Assert.Equal(3, Assert.Single(server.player_heros!, hero => hero.hero_name_code == "Ninja").level);
        Assert.Equal(3, Assert.Single(server.player_upgrades!).level);
    }

    [Fact]
    public void AnOldSaveThatIsPlayedOnWithoutTheServerDoesNotPassTheQuestionOver()
    {
        byte[] older = CopySave();
        Start();
        Progress(runes: 40);
        Drain();
        Crash();
        File.WriteAllBytes(SaveFile, older);
        Platform.Reachable = false;
        Await(StartUp.MakeReady(), 60);
        for (int gold = 1; gold < 50; gold++) SetGold(gold);
        Platform.Reachable = true;
        Start();
        Pass(30);
        Assert.Equal(40, OnServer().game_data?.data.rune);
        Assert.True(SaveNews.Tell() && PopupLinkFB.IsOpen);
    }

    static void Learn(string uid, int level) => DBHelper.Together(() =>
    {
        DBHelper.AddNewItem(new DBPlayerHero { uid = uid, playerUid = DBHelper.GetPlayerId(), hero_name_code = "Ninja", level = level });
        TaskCreator.AddTaskUpdateHeroId(uid);
        var talent = new DBPlayerUpgrade { uid = uid, playerUid = DBHelper.GetPlayerId(), upgrade_name = "Strength", level = level };
        DBHelper.AddNewItem(talent);
        TaskCreator.AddTaskPlayerUpgrade(talent);
        SetGold(NewerGold + level);
    });

    void Register(string name) => Assert.True(Await(APIService.Awaited<V2_CreatePlayerResponse>(
        done => APIService.V2_CreatePlayer(new CreatePlayerData { uid = $"another {name}", name = name }, done))).ok);

    static string[] Kept(string pattern) => Directory.GetFiles(Path.Combine(Folders.Data, "kept"), pattern);

    /// <summary>The file as it would lie there without its log.</summary>
    static byte[] CopySave()
    {
        Crash();
        DBService.getInstance().Close();
        return File.ReadAllBytes(SaveFile);
    }

    /// <summary>Puts an older save back, which the server is ahead of.</summary>
    static void FallBehind()
    {
        byte[] older = CopySave();
        Progress(runes: 40);
        Keep("shield");
        Drain();
        Crash();
        File.WriteAllBytes(SaveFile, older);
    }

    static void Progress(int runes)
    {
        Game.data.rune = runes;
        SetGold(NewerGold);
    }

    /// <summary>Removes or overwrites the save, or else sets its state to a value.</summary>
    static void Damage(string how)
    {
        Crash();
        if (how == "gone") File.Delete(SaveFile);
        else if (how == "garbage") File.WriteAllText(SaveFile, new string('x', 5000));
        else
        {
            using var file = new SQLiteConnection(SaveFile);
            file.Execute($"update DBGameData set db_data = {how}");
        }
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

    void ChangeName(string name) => Assert.True(Await(APIService.Awaited<ChangeNameResponse>(done => APIHelper.ChangeName(name, done))).ok);
}
