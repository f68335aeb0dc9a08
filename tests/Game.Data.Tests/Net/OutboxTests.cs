using Gildrun.Data;
using Gildrun.LocalServer;
using Gildrun.Net;
using SQLite;

namespace Gildrun.Tests;

public sealed class OutboxTests : SyncTest
{
    [Fact]
    public void AGuestIsRegisteredFirstHoweverLongThatTakesAndTheRestFollowsInOrder()
    {
        List<string> paths = [];
        bool silent = true;
        Server.Switches.Fault = request =>
        {
            if (request.Method == "POST") paths.Add(request.Path.Split('/')[^1]);
            return silent ? new Fault(FaultKind.LostReply) : null;
        };
        string uid = DBHelper.GetPlayerId();
        Keep("gone");
        Scrap("gone");
        UpdateTaskMgr.getInstance().Init();
        Pass(4.5f);
        Assert.Empty(paths);
        Pass(120);
        Assert.All(Waiting, row => Assert.Equal(0, row.retry_count));

        silent = false;
        Drain();
        Assert.Equal(["create_player", "update_together"], paths.Distinct());
        Assert.StartsWith($"{uid}|", APIHelper.GetPlayerToken());
        Assert.NotEmpty(DBHelper.GetPlayer()?.refer_code ?? "");
    }

    [Fact]
    public void OfTheEndlessRunsThatWaitTheBestOfEachSeasonArrivesOnce()
    {
        List<string> sent = [];
        Server.Switches.Fault = request =>
        {
            if (request.Path.EndsWith("endless-mode-match")) sent.Add(request.Body);
            return null;
        };
        DBHelper.State.GetEndlessData().season_id = 70;
        foreach (var (floor, time) in ((int, float)[])[(12, 900), (15, 1000), (9, 50), (15, 990.7f), (15, 995)])
            TaskCreator.AddTaskCreateEndlessMatch(floor, time);
        DBHelper.State.GetEndlessData().season_id = 71;
        TaskCreator.AddTaskCreateEndlessMatch(4, 60);

        Drain();
        Assert.Equal(["""{"floor":15,"time_play":990,"season_id":70}""", """{"floor":4,"time_play":60,"season_id":71}"""], sent);
    }

    [Fact]
    public void ASeasonsPrizeArrivesAsALetterInWords()
    {
        Drain();
        TaskCreator.AddTaskCreateEndlessMatch(1000, 60);
        Drain();
        Clock.Fake(Clock.UtcNow.AddDays(14));
        Assert.True(Await(APIService.Awaited<V2_GetMailResponse>(APIHelper.GetMail)).ok);
        var letter = Assert.Single(DBHelper.GetList<DBMail>(), mail => mail.title == "Tower prizes");
        Assert.Contains("place: 1.", letter.content);
        Assert.Equal(500, letter.gift?.ruby);
        Assert.Equal(5, letter.gift?.keys["gold"]);
    }

    [Fact]
    public void AnOverrideWaitsOnceButAChangeBehindTheRowOnItsWayIsSentToo()
    {
        Drain();
        SetGold(1);
        SetGold(2);
        Assert.Single(Waiting);

        UpdateTaskMgr.getInstance().CheckTask();
        SetGold(3);
        foreach (string name in new[] { "Ann", "Bob", "Ann", "Ann" }) Rename(name);
        Assert.Equal(5, Waiting.Count);

        Drain();
        Assert.Equal((3, "Ann"), (OnServer().game_data?.gold, OnServer().player?.username));
    }

    [Fact]
    public void WhatIsSavedWithoutAWordReachesTheServerOnce()
    {
        Drain();
        Game.data.login_day_count = 77;
        DBHelper.SaveGameData();
        Pass(6);
        Assert.Equal(77, OnServer().game_data?.data.login_day_count);

        int writes = 0;
        Server.Switches.Fault = request =>
        {
            if (request.Method == "POST") writes++;
            return null;
        };
        Pass(20);
        Assert.Equal((0, Game.data.revision), (writes, OnServer().game_data?.data.revision));
    }

    [Fact]
    public void OfTheArenaTeamsThatWaitOnlyTheNewestIsSent()
    {
        Drain();
        Field(1);
        UpdateTaskMgr.getInstance().CheckTask();
        for (int power = 2; power <= 60; power++) Field(power);
        Assert.Equal(2, Waiting.Count);
        Assert.Contains("\"total_power\":60", Waiting[^1].data);

        static void Field(int power)
        {
            Game.total_power = power;
            TaskCreator.AddTaskUpdatePlayerDataPVP();
        }
    }

    [Fact]
    public void RowsOutOfTriesLetOthersPassAndAreSentAfterTheNextStartWithoutUndoingNewerOnes()
    {
        Keep("old");
        Drain();
        Server.Switches.Fault = _ => new Fault(FaultKind.Status500);
        TaskCreator.AddDeleteEquipmentItems(["old"]);
        Rename("Ann");
        Pass(60);
        Assert.Equal([6, 6], Waiting.Select(row => row.retry_count));

        Server.Switches.Fault = null;
        Rename("Bob");
        Pass(10);
        Assert.Equal((2, "Bob", 1), (Waiting.Count, OnServer().player?.username, OnServer().equipment_items?.Count));

        Restart();
        Drain();
        Assert.Equal(("Bob", 0), (OnServer().player?.username, OnServer().equipment_items?.Count));

        // None is kept for longer than it can be needed, or a year's rows would outgrow the save.
        Pass(4);
        Assert.Empty(DBService.getInstance().GetList<DBUpdateTask>());
    }

    [Fact]
    public void WhenAllIsToBeSentARowThatTheServerRefusesHoldsUpNoOther()
    {
        Drain();
        Server.Switches.Fault = request => request.Path.EndsWith("delete_item") ? new Fault(FaultKind.Status500) : null;
        TaskCreator.AddDeleteEquipmentItems(["old"]);
        Pass(30);
        Keep("new");
        Assert.False(Await(UpdateTaskMgr.getInstance().SendAll()));
        Assert.Single(OnServer().equipment_items!);
    }

    /// <summary>Each time the server falls silent a request later, as if the device had gone for good.</summary>
    [Fact]
    public void AMergedPieceIsNeverOnTheServerBesideThoseItWasMadeOf()
    {
        Keep("a");
        Keep("b");
        Keep("c");
        SetGold(30);
        Drain();
        List<string> seen = [];
        for (int let = 0; let < 4; let++)
        {
            Restart();
            Pass(2);
            int left = let;
            Server.Switches.Fault = request => request.Method == "POST" && left-- <= 0 ? new Fault(FaultKind.Silence) : null;
            if (let == 0)
            {
                Merge("ab", "a", "b");
                Merge("abc", "ab", "c");
            }
            Pass(30);
            seen.Add($"{OnServer().game_data?.gold}: {GearOnServer()}");
        }
        Assert.Equal(["30: a b c", "10: abc"], seen.Distinct());

        static void Merge(string piece, params string[] used) => DBHelper.Together(() =>
        {
            Keep(piece);
            Array.ForEach(used, Scrap);
            SetGold(Game.gold - 10);
        });
    }

    [Fact]
    public void OfChangesThatTravelTogetherThoseThatTheServerRefusesHoldUpNoOther()
    {
        Drain();
        SetGold(7);
        for (int odd = 0; odd < 3; odd++) UpdateTaskMgr.CreateTask(TaskConstant.TASK_ADD_SHOP_ITEM, TaskConstant.TYPE_INCREMENT, "no record");
        Keep("bow");
        UpdateTaskMgr.getInstance().CheckTask();
        Pass(1);
        Assert.Equal((7, "bow"), (OnServer().game_data?.gold, GearOnServer()));

        // They are not tried on and on at once.
        Assert.Equal([2, 2, 2], Waiting.Select(row => row.retry_count));
    }

    [Fact]
    public void AnHourWithoutANetworkCostsNoTriesAndARowThatNothingSendsBlocksNobody()
    {
        List<bool> heard = [];
        Platform.Reachable = false;
        UpdateTaskMgr.CreateTask("task_update_chest", TaskConstant.TYPE_INCREMENT, "");
        Keep("sword");
        UpdateTaskMgr.getInstance().Init();
        UpdateTaskMgr.getInstance().ImmediatelyRunTask(heard.Add);
        Assert.Equal([false], heard);
        Pass(3600);
        Assert.All(Waiting, row => Assert.Equal(0, row.retry_count));

        Platform.Reachable = true;
        Drain();
        Assert.True(heard[^1]);
        Assert.Single(OnServer().equipment_items ?? []);
    }

    [Fact]
    public void TheServerInsideTakesEveryKindOfRowAndNoneStaysInTheSave()
    {
        var names = typeof(TaskConstant).GetFields().Select(field => field.GetValue(null)).OfType<string>();
        foreach (string name in names.Where(name => name.StartsWith("task_")))
            UpdateTaskMgr.CreateTask(name, TaskConstant.TYPE_INCREMENT, """{"item_list":[],"floor":1,"time_play":60}""");
        Drain();
        Assert.Empty(DBService.getInstance().GetList<DBUpdateTask>());
    }

    [Fact]
    public void ARegistrationThatComesBackAfterASignInLeavesTheNewTokenAlone()
    {
        UpdateTaskMgr.getInstance().CheckTask();
        DBHelper.ClearAllPlayerData();
        APIHelper.SetPlayerToken("other|secret");
        Pass(2);

        Assert.Equal("other|secret", APIHelper.GetPlayerToken());
        Assert.False(UpdateTaskMgr.getInstance().hasTaskRunning);
        Assert.Empty(DBService.getInstance().GetPlayers());
    }

    [Fact]
    public void TheArenaSnapshotNestsTheWornTeamAsTexts()
    {
        DBHelper.AddNewItem(new DBPlayerPetItem { uid = "pet", playerUid = Game.playerUid, name_code = "Owl", level = 3, rarity = 2 });
        var loadout = DBHelper.GetPlayerEquipment();
        loadout.helmet = Keep("cap", level: 4).uid;
        loadout.boots = "lost";
        loadout.pet_main_2 = "pet";
        DBHelper.AddNewItem(loadout);
        Game.total_power = 50;
        Game.data.pet_trait["pet"] = new() { [1] = "Swift" };
        TaskCreator.AddTaskUpdatePlayerDataPVP();

        var snapshot = Json.Read<Dictionary<string, string>>(Waiting[^1].data) ?? [];
        Assert.Equal(["total_power", "level", "hero_bonus", "arena_heros", "weapons", "pets"], snapshot.Keys);
        Assert.Equal("""[{"name_code":"Crossbow","level":4,"rarity":0}]""", snapshot["weapons"]);
        Assert.Equal("""[{"petData":{"name_code":"Owl","level":3,"rarity":2},"petTrait":{"1":"Swift"}}]""", snapshot["pets"]);
    }

    [Fact]
    public void OneListOfTheArenaTeamIsQueuedBesideTheTeamThatWaitsAndAnEmptyOneIsNot()
    {
        var hero = DBHelper.GetListPlayerHeros()[0];
        Game.total_power = 50;
        TaskCreator.AddTaskUpdatePlayerDataPVP();
        int before = Waiting.Count;
        TaskCreator.AddTaskUpdatePlayerDataPVP_ArenaHeroes(new() { [2] = "nobody", [1] = hero.hero_name_code });
        TaskCreator.AddTaskUpdatePlayerDataPVP_Pet();

        Assert.Equal(before + 1, Waiting.Count);
        var part = Json.Read<Dictionary<string, string>>(Waiting[^1].data) ?? [];
        Assert.Equal(["arena_heros", "total_power"], part.Keys);
        Assert.Equal($$"""[{"name_code":"{{hero.hero_name_code}}","level":1,"rarity":{{hero.evolve}}}]""", part["arena_heros"]);
    }

    [Fact]
    public void TheQueueIsSearchedByItsIndexSoThatSentRowsCostNothing()
    {
        Drain();
        var store = DBService.getInstance();
        var searches = store.StatementsOf(() =>
        {
            TaskCreator.AddTaskUpdateGameData();
            Assert.NotNull(store.GetOldestPendingTask(UpdateTaskMgr.RetryLimit));
        }).FindAll(sql => sql.StartsWith("select") && sql.Contains(nameof(DBUpdateTask)));

        using var file = new SQLiteConnection(Path.Combine(Folders.Data, DBService.DB_FILE_NAME));
        var readings = searches.SelectMany(sql => file.Query<PlanStep>($"explain query plan {sql}"))
            .Where(step => step.Detail.Contains(nameof(DBUpdateTask)));

        Assert.True(searches.Count >= 2, "The search for a twin and the look-up were not both seen");
        Assert.NotEmpty(readings);
        Assert.All(readings, step => Assert.Matches("^SEARCH .*(INDEX pending_tasks|PRIMARY KEY .rowid=)", step.Detail));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void BothSidesAgreeAfterAStormOfFaultsAndCrashes(int seed, bool isOneByOne)
    {
        var storm = new Random(seed);
        var kinds = Enum.GetValues<FaultKind>();
        HashSet<FaultKind> met = [];
        int gloom = 30;
        Fault? Strike(Request request)
        {
            if (storm.Next(100) >= gloom) return null;
            var kind = kinds[storm.Next(kinds.Length)];
            met.Add(kind);
            return new Fault(kind, storm.Next(1, 9));
        }

        var done = new Done { Gold = Game.gold, Name = "Guest" };
        for (int start = 0; start < 15; start++)
        {
            Restart();
            Server.Switches.TakesOneByOne = isOneByOne;
            Server.Switches.Fault = Strike;
            for (int turn = 0; turn < 25; turn++)
            {
                if (storm.Next(12) == 0) (gloom, Platform.Reachable) = (storm.GetItems([0, 0, 30, 100], 1)[0], storm.Next(6) > 0);
                Change(storm, done);
                Pass(storm.Next(60) / 4f);
            }
            if (start % 3 == 2) AssertAgreement(done);
        }
        Assert.Equal(kinds.Length, met.Count);
    }

    void AssertAgreement(Done done)
    {
        Restart();
        Drain();

        var server = OnServer();
        Assert.Equal((done.Gold, done.Gold, done.Name), (Game.gold, server.game_data?.gold, server.player?.username));
        Assert.Equal(done.Items.Order(), server.equipment_items?.Select(item => item.uid).Order());
        Assert.Equal(Describe(DBHelper.GetList<DBPlayerEquipmentItem>()), Describe(server.equipment_items));
        Assert.Equal(Describe(DBHelper.GetList<DBPlayerStamina>()), Describe(server.player_staminas));
        Assert.Equal(Describe(DBHelper.GetListPlayerHeros()), Describe(server.player_heros));
    }

    static void Change(Random storm, Done done)
    {
        string? some = done.Items.Count > 0 ? done.Items[storm.Next(done.Items.Count)] : null;
        switch (storm.Next(7))
        {
            case 0:
                SetGold(done.Gold = storm.Next());
                break;
            case 1:
                Rename(done.Name = $"Runner {storm.Next(3)}");
                break;
            case 2:
                var stamina = DBHelper.GetPlayerStamina(1, "today");
                stamina.count++;
                DBHelper.AddNewItem(stamina);
                TaskCreator.AddTaskUpdateStamina(stamina);
                break;
            case 3 when some is not null:
                Scrap(some);
                done.Items.Remove(some);
                break;
            case 4 when some is not null:
                Keep(some, storm.Next(2, 99));
                break;
            default:
                done.Items.Add(Keep($"item {storm.Next()}").uid);
                break;
        }
    }

    sealed class PlanStep
    {
        public string Detail { get; set; } = "";
    }

    /// <summary>What the player did, noted apart from both sides.</summary>
    sealed class Done
    {
        public long Gold;
        public string Name = "";
        public List<string> Items = [];
    }
}
