using Gildrun.Data;
using Gildrun.LocalServer;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.Startup;
using SQLite;

namespace Gildrun.Tests;

/// <summary>Two devices of one account have gone apart, and the player chooses which one stays.</summary>
public sealed class GameChoiceTests : SyncTest
{
    [Fact]
    public void TheGameThatThePlayerChoseOnOneDeviceIsNotUndoneByTheOther()
    {
        PlayOnTwoDevices();
        for (int gold = 100; gold < 120; gold++) SetGold(gold);
        Drain();

        KeepWhatTheSecondDevicePlaysAlone(gold: 5);

        MoveToDevice("first");
        Start();
        Drain();
        Assert.Equal((5, 5, false), (Game.gold, OnServer().game_data?.gold, SaveNews.Tell()));
    }

    [Theory]
    [InlineData(LinkFBResult.OverrideServer, true)]
    [InlineData(LinkFBResult.OverrideServer, false)]
    [InlineData(LinkFBResult.SyncServer, true)]
    public void TheChosenGameIsOnBothDevicesWithNothingOfTheRefusedOne(LinkFBResult choice, bool takesTogether)
    {
        PlayOnTwoDevices();
        Server.Switches.TakesOneByOne = !takesTogether;
        Acquire("Ninja", "Strength", level: 1);
        Acquire("Wizard", "Wisdom", level: 1);
        Drain();
        string theirs = Possessions();

        MoveToDevice("second");
        Platform.Reachable = false;
        Await(StartUp.MakeReady(), 60);
        Acquire("Ninja", "Strength", level: 3);
        string own = Possessions();
        Start();
        Assert.True(SaveNews.Tell());
        if (choice == LinkFBResult.OverrideServer) PopupLinkFB.getInstance().OnClickOverrideServer();
        else PopupLinkFB.getInstance().OnClickSyncServer();
        Pass(1);
        Start();
        Drain();
        string chosen = choice == LinkFBResult.OverrideServer ? own : theirs;
        Assert.Equal(chosen, Possessions());

        MoveToDevice("first");
        Start();
        Drain();
        Assert.Equal(chosen, Possessions());
    }

    [Theory]
    [InlineData("update_game_data")]
    [InlineData("update_together")]
    public void WhatOneDeviceCouldNotSendIsNotLostToWhatTheOtherOneSent(string unsent)
    {
        PlayOnTwoDevices();
        JointWrite.IsTaken = unsent == "update_together";
        Server.Switches.Fault = request => request.Path.EndsWith(unsent) ? new Fault(FaultKind.Silence) : null;
        for (int gold = 100; gold < 120; gold++)
        {
            SetGold(gold);
            Keep($"bow {gold}");
            Pass(20);
        }
        Pass(400);

        MoveToDevice("second");
        Start();
        for (int gold = 200; gold < 205; gold++) SetGold(gold);
        Drain();

        MoveToDevice("first");
        Start();
        Pass(30);
        Assert.Equal((119, 20), (Game.gold, DBHelper.GetList<DBPlayerEquipmentItem>().Count));
        Assert.Equal(204, OnServer().game_data?.gold);
        Assert.True(SaveNews.Tell() && PopupLinkFB.IsOpen);

        // Both have the same level and rubies, so that neither is further; and both are one player's, with the same friends.
        Assert.Equal("119, 204", Cards("m_Gold"));
        Assert.Equal("You're here now, Played just now", Cards("m_Rest"));
        Pass(150);
        Assert.Equal("You're here now, Played 3m ago", Cards("m_Rest"));
        Assert.Equal("The other one is deleted.", On("m_Fate").Get<Label>()!.Text);
        Assert.False(On("m_Own").Get<GameCard>()!.IsFurther || On("m_Theirs").Get<GameCard>()!.IsFurther);

        static SceneObject On(string name) => PopupLinkFB.getInstance().Object.FindBelow(name)!;

        static string Cards(string what) => string.Join(", ", new[] { "m_Own", "m_Theirs" }.Select(card =>
            On(card).FindBelow(what)!.Get<Label>()!.Text.Split('\n')[^1]));
    }

    /// <summary>The server has taken a change, but its answer was lost, and the other device has gone on from there.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoseUploadHadNoAnswerIsAskedOnlyIfTheOtherDeviceHasPlayedOnFromIt(bool playsOn)
    {
        PlayOnTwoDevices();
        Server.Switches.Fault = request => request.Path.Contains("/update_") ? new Fault(FaultKind.LostReply) : null;
        DBHelper.Together(() =>
        {
            Keep("bow");
            SetGold(100);
        });
        Pass(10);

        MoveToDevice("second");
        Start();
        Assert.Equal((100, 1), (Game.gold, DBHelper.GetList<DBPlayerEquipmentItem>().Count));
        if (playsOn)
        {
            for (int gold = 90; gold > 80; gold--) SetGold(gold);
            Keep("bow", level: 2);
        }
        DBHelper.ReportGameData();
        Drain();

        MoveToDevice("first");
        Start();
        Pass(30);
        Assert.Equal((playsOn, 100), (SaveNews.Tell(), Game.gold));
    }

    [Theory]
    [InlineData("keys")]
    [InlineData("revive")]
    [InlineData("hero")]
    public void WhatCostNoGoldIsNotLostToTheOtherDeviceEither(string gain)
    {
        PlayOnTwoDevices();
        Platform.Reachable = false;
        OfflineLogic.ChangeForTest(game =>
        {
            if (gain == "keys") game.data.SetKey_Gold(5);
            else if (gain == "revive") game.revive++;
            else
            {
                DBHelper.AddNewItem(new DBPlayerHero { uid = "ninja", playerUid = DBHelper.GetPlayerId(), hero_name_code = "Ninja" });
                TaskCreator.AddTaskUpdateHeroId("ninja");
            }
        });

        MoveToDevice("second");
        Start();
        SetGold(200);
        Drain();

        MoveToDevice("first");
        Start();
        Pass(30);
        Assert.True(SaveNews.Tell() && PopupLinkFB.IsOpen);
    }

    /// <summary>
    /// An earlier version counted whatever changed as a revision, and noted in the outbox what was only seen. Such a save may have been played on.
    /// </summary>
    [Theory]
    [InlineData(false, true, 200)]
    [InlineData(true, false, 100)]
    [InlineData(true, true, 100)]
    public void ASaveOfAnEarlierVersionGoesOnAndIsNotReplacedUnasked(bool hasUnsent, bool isPlayedElsewhere, long gold)
    {
        PlayOnTwoDevices();
        Keep("bow");
        Drain();
        if (isPlayedElsewhere)
        {
            MoveToDevice("second");
            Start();
            SetGold(200);
            Drain();
        }
        MoveToDevice("first");
        using (var save = new SQLiteConnection(Path.Combine(Folders.Data, DBService.DB_FILE_NAME)))
        {
            const string Old = "'$.deeds', 7, '$.server_deeds', 7, '$.server_purse', '1 0 500', '$.origins', json('[1]')";
            save.Execute($"update DBGameData set db_data = json_set(db_data, {Old})");
            if (hasUnsent)
            {
                save.Execute("update DBGameData set gold = 100, db_data = json_set(db_data, '$.revision', (db_data ->> '$.revision') + 1)");
                save.Execute("insert into DBUpdateTask (name_code, type, data, status, retry_count) values "
                    + "('task_update_game_data', 'override', '', 0, 0), ('task_add_player_equipment_item', 'seen', 'bow', 0, 0)");
            }
        }

        Start();
        Pass(30);
        Assert.Equal((gold, hasUnsent && isPlayedElsewhere), (Game.gold, SaveNews.Tell()));
        Assert.Equal((isPlayedElsewhere ? 200 : 100, "bow"), (OnServer().game_data?.gold, GearOnServer()));
    }

    [Theory]
    [InlineData(LinkFBResult.SyncServer)]
    [InlineData(LinkFBResult.OverrideServer)]
    public void TheAccountsGameStaysChosenThoughAnotherDeviceOpensItMeanwhile(LinkFBResult choice)
    {
        PlayOnTwoDevices();
        PlayOnTheSecond(gold: 200);
        MoveToDevice("first");
        SetGold(100);
        Start();
        Assert.True(SaveNews.Tell());
        if (choice == LinkFBResult.SyncServer) PopupLinkFB.getInstance().OnClickSyncServer();
        else PopupLinkFB.getInstance().OnClickOverrideServer();
        PlayOnTheSecond(gold: 201);

        MoveToDevice("first");
        Start();
        Pass(30);
        Assert.Equal(choice == LinkFBResult.SyncServer ? (false, 201) : (true, 100), (SaveNews.Tell(), Game.gold));

        void PlayOnTheSecond(long gold)
        {
            MoveToDevice("second");
            Start();
            SetGold(gold);
            Drain();
        }
    }

    /// <summary>Meanwhile the other device has used it up.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatWasOnlyLookedAtMakesNoGameOfItsOwn(bool isRaised)
    {
        PlayOnTwoDevices();
        var bow = Keep("bow");
        bow.onNew = 1;
        DBHelper.AddNewItem(bow);
        Drain();
        MoveToDevice("second");
        Start();
        Scrap("bow");
        SetGold(200);
        Drain();

        MoveToDevice("first");
        Novelty.NoteSeen(["bow"]);
        if (isRaised) Keep("bow", level: 2);
        Start();
        Pass(30);
        Assert.Equal((isRaised, isRaised ? 1 : 0), (SaveNews.Tell(), DBHelper.GetList<DBPlayerEquipmentItem>().Count));
    }

    [Theory]
    [InlineData("looks", false)]
    [InlineData("gets a thing", true)]
    [InlineData("changes the team", true)]
    public void WhoHasPlayedHereIsAskedOnlyIfMoreWasDoneOnTheOtherDeviceThanToLook(string there, bool isAsked)
    {
        PlayOnTwoDevices();
        var bow = Keep("bow");
        bow.onNew = 1;
        DBHelper.AddNewItem(bow);
        Keep("sword");
        Drain();
        MoveToDevice("second");
        Start();
        Novelty.NoteSeen(["bow"]);
        if (there == "gets a thing") Keep("axe");
        if (there == "changes the team") OfflineLogic.ChangeForTest(_ => { });
        DBHelper.ReportGameData();
        Drain();

        MoveToDevice("first");
        Platform.Reachable = false;
        Await(StartUp.MakeReady(), 60);
        SetGold(5);
        Scrap("sword");
        Start();
        Pass(30);
        Assert.Equal((isAsked, 5), (SaveNews.Tell(), Game.gold));
        if (isAsked) return;

        Drain();
        Assert.Equal((5, "bow"), (OnServer().game_data?.gold, GearOnServer()));
        MoveToDevice("second");
        Start();
        Assert.Equal((5, 1), (Game.gold, DBHelper.GetList<DBPlayerEquipmentItem>().Count));
    }

    /// <summary>A new device is closed before it has sent anything, and the other one raises a talent.</summary>
    [Fact]
    public void TheTalentsThatANewDeviceHasLoadedAreNoPlayOfItsOwn()
    {
        Acquire("Ninja", "Strength", level: 1);
        Assert.True(Await(LoginManager.LoginToServer(MakeIdentity()), 60).Success);
        Drain();
        MoveToDevice("second");
        Assert.True(Await(LoginManager.LoginToServerFirst(Enter()), 60).Success);
        Start();

        MoveToDevice("first");
        Start();
        var talent = DBHelper.GetListPlayerUpgrades()[0];
        talent.level = 2;
        DBHelper.AddNewItem(talent);
        TaskCreator.AddTaskPlayerUpgrade(talent);
        SetGold(5);
        Drain();

        MoveToDevice("second");
        Start();
        Assert.Equal((false, 5, 2), (SaveNews.Tell(), Game.gold, DBHelper.GetListPlayerUpgrades()[0].level));
    }

    /// <summary>
    /// Both devices pay what was left at a festival, as soon as their home opens after its end. Of its chests each has drawn its own piece, and
    /// who plays on without the server keeps both.
    /// </summary>
    [Theory]
    [InlineData("first")]
    [InlineData("second")]
    public void WhatTheCalendarPaysOnEachDeviceMakesNoGameOfItsOwnAndIsKeptOnce(string played)
    {
        Game.data.season_event_data.earlier = new() { season_event_token = 60, total_spin_time = played == "second" ? 200 : 0 };
        PlayOnTwoDevices();
        Dictionary<string, string> paid = [];
        MoveToDevice("second");
        Start();
        ComeHome("second");
        Drain();

        MoveToDevice("first");
        Platform.Reachable = false;
        Await(StartUp.MakeReady(), 60);
        ComeHome("first");
        Start();
        Pass(30);
        Assert.Equal((false, paid[played]), (SaveNews.Tell(), Own()));
        Drain();
        MoveToDevice("second");
        Start();
        Assert.Equal(paid[played], Own());

        void ComeHome(string device)
        {
            Assert.Equal(1, OfflineLogic.SettleEarlierFestivals().success);
            if (device == played) SetGold(Game.gold + 5);
            paid[device] = Own();
        }

        static string Own() => $"{Game.gold} {string.Join(' ', DBHelper.GetList<DBPlayerEquipmentItem>().Select(item => item.uid).Order())}";
    }

    static string Possessions() => string.Join('\n',
        Game.gold, Json.Write(Game.data.custom), Json.Write(DBHelper.GetPlayerEquipment()),
        Describe(DBHelper.GetListPlayerHeros()), Describe(DBHelper.GetList<DBPlayerUpgrade>()), Describe(DBHelper.GetList<DBPlayerEquipmentItem>()),
        Describe(DBHelper.GetList<DBPlayerAlchemyStoneItem>()), Describe(DBHelper.GetList<DBPlayerPetItem>()),
        Describe(DBHelper.GetList<DBPlayerStamina>()));

    void KeepWhatTheSecondDevicePlaysAlone(long gold)
    {
        MoveToDevice("second");
        Platform.Reachable = false;
        Await(StartUp.MakeReady(), 60);
        SetGold(gold);
        Start();
        Assert.True(SaveNews.Tell());
        PopupLinkFB.getInstance().OnClickOverrideServer();
        Drain();
    }
}
