using System.Text.RegularExpressions;
using Gildrun.Data;
using Gildrun.LocalServer;
using Gildrun.Meta.Offers;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Tests;

/// <summary>What comes from the server and is stored: progress, mail and tables.</summary>
public sealed class DownloadTests : SyncTest
{
    [Fact]
    public void TheSameAccountOpenedFromAnEmptyFolderFindsItsProgress()
    {
        var bundle = new OfferData { gold = 5000, exp = 900, rune = 3, shards = { ["Knight"] = 7 } };
        bundle.equipments.Add(new EquipmentItem { rarity = 1 });
        bundle.alchemy_stones.Add(new AlchemyStoneItem { rarity = 1 });
        bundle.pets.Add(new PetItem { rarity = 1 });
        var reward = Assert.IsType<BaseRewardData>(OfflineLogic.GetReward(bundle, Game, "test"));
        DBHelper.SaveGameData(Game);
        DBHelper.SaveBaseReward(reward);
        var loadout = DBHelper.GetPlayerEquipment();
        loadout.weapon = reward.equipments[0].uid;
        DBHelper.AddNewItem(loadout);
        TaskCreator.AddTaskUpdatePlayerEquipment();
        TaskCreator.AddTaskUpdatePlayerDataPVP();
        Game.data.login_provider = "Facebook";
        Drain();
        var identity = MakeIdentity();
        Assert.Equal(1, Await(APIHelper.LoginWithFirebaseAsync(identity))?.success);
        string before = Progress();

        MoveToDevice("second");
        Assert.Null(DBHelper.GetPlayer());
        LoginManager.m_LoginData = identity;
        APIHelper.SetPlayerToken(Await(APIHelper.LoginWithFirebaseFirstAsync(identity))?.data?.token ?? "");
        Assert.True(Await(APIService.Awaited<LoginResponse>(APIHelper.LoginDevice)).ok);
        Assert.True(Download());
        Assert.Equal(before, Progress());

        Crash();
        Assert.Equal(before, Progress());
    }

    [Fact]
    public void ALoginThatNamesAnotherPlayerLeavesThisOneAlone()
    {
        Drain();
        Http.Handler = _ => new HttpResponse(200, """{"success":1,"data":{"player":{"uid":"somebody else","username":"Eve"}}}""");
        Assert.True(Await(APIService.Awaited<LoginResponse>(APIHelper.LoginDevice)).ok);
        Assert.Equal(Game.playerUid, Assert.Single(DBService.getInstance().GetPlayers()).uid);
    }

    [Theory]
    [InlineData("""{"player":{"uid":"ME"},"game_data":{"gold":1},"equipment_items":"none today"}""")]
    [InlineData("""{"player":{"uid":"ME"},"game_data":{"gold":"little"},"equipment_items":[]}""")]
    [InlineData("""{"player":{"uid":"ME"},"game_data":{"data":"none today"}}""")]
    [InlineData("""{"player":{"uid":"ME"},"game_data":{},"equipment_items":[7]}""")]
    [InlineData("""{"player":"ME","game_data":{}}""")]
    [InlineData("""{"player":{"uid":"somebody else"},"game_data":{}}""")]
    public void ADownloadThatWouldCostDataIsRefusedAndChangesNothing(string data)
    {
        Keep("sword");
        Drain();
        string before = Progress();
        Http.Handler = _ => new HttpResponse(200, $$"""{"success":1,"data":{{data.Replace("ME", Game.playerUid)}}}""");

        var (ok, code, _) = Await(APIService.Awaited<LoadAllGearsResponse>(APIHelper.LoadPlayerData));
        Assert.False(ok);
        Assert.DoesNotContain(code, (int[])[ErrorCode.NONE, ErrorCode.NO_ANSWER]);
        Assert.Equal(before, Progress());
    }

    [Theory]
    [InlineData("0.0")]
    [InlineData("\"often\"")]
    [InlineData("{\"times\":[1]}")]
    [InlineData("[1,2]")]
    public void AnOddMemberOfADownloadIsSkipped(string odd)
    {
        Drain();
        string data = """
            {"player":{"uid":"ME","last_config":ODD},"game_data":{"shop_time":ODD,"gold":77,"data":{"ad_watched":ODD,"rune":9}},
             "equipment_items":[{"uid":"sword","level":ODD,"playerUid":"ME"}]}
            """.Replace("ME", Game.playerUid).Replace("ODD", odd);
        Http.Handler = _ => new HttpResponse(200, $$"""{"success":1,"data":{{data}}}""");

        Assert.True(Download());
        Assert.Equal((77, 9), (Game.gold, Game.data.rune));
        Assert.Equal(Game.playerUid, Assert.Single(DBHelper.GetList<DBPlayerEquipmentItem>()).playerUid);
    }

    [Fact]
    public void OfAHeroOrTalentThatAServerHasTwiceTheBetterOneCounts()
    {
        Drain();
        string data = """
            {"player":{"uid":"ME"},"game_data":{"gold":77},
             "player_heros":[{"uid":"a","hero_name_code":"Ninja","evolve":1,"level":9},{"uid":"b","hero_name_code":"Knight"},
                {"uid":"c","hero_name_code":"Ninja","evolve":2,"level":3}],
             "player_upgrades":[{"uid":"d","upgrade_name":"Strength","level":4},{"uid":"e","upgrade_name":"Strength","level":2}]}
            """.Replace("ME", Game.playerUid);
        Http.Handler = _ => new HttpResponse(200, $$"""{"success":1,"data":{{data}}}""");

        Assert.True(Download());
        Assert.Equal(["c", "b"], DBHelper.GetListPlayerHeros().Select(hero => hero.uid));
        Assert.Equal("d", Assert.Single(DBHelper.GetListPlayerUpgrades()).uid);
    }

    [Fact]
    public void RowsOfLevelsPetsAndPerksNeedNoIds()
    {
        Server.Publish("player_level", 70, """[{"level":1,"xp":5},{"level":2,"xp":9}]""");
        Server.Publish("pet", 70, """[{"id":4,"namecode":"Cat"},{"id":4,"namecode":"Bat"}]""");
        Server.Publish("perk", 70, """[{"name_code":"Boomerang"},{"name_code":"GiantBelt"}]""");

        Assert.True(Refresh());
        Crash();

        Assert.Equal([5, 9], DBHelper.GetList<DBPlayerLevel>().Select(row => row.xp));
        Assert.Equal(["Cat", "Bat"], DBHelper.GetList<DBPet>().Select(row => row.namecode));
        Assert.Equal(2, DBHelper.GetList<DBPerk>().Count);
    }

    [Fact]
    public void ADownloadForAPlayerWhoHasLeftChangesNothing()
    {
        Drain();
        var download = APIService.Awaited<LoadAllGearsResponse>(APIHelper.LoadPlayerData);
        OfflineMgr.InitData("next");

        Assert.False(Await(download).ok);
        Assert.Equal("next", Game.playerUid);
    }

    [Fact]
    public void MailComesInWordsAndAClaimThatTheServerMissedStaysClaimed()
    {
        Drain();
        List<DBMail> Fetch() => Await(APIService.Awaited<V2_GetMailResponse>(APIHelper.GetMail)).ok ? DBHelper.GetList<DBMail>() : [];
        var gift = Fetch()[0];
        Assert.Equal(("Welcome, runner", 50), (gift.title, gift.gift?.ruby));
        Assert.Equal(Noon.AddDays(60), gift.expire_time, TimeSpan.FromMinutes(5));

        gift.is_claimed = 1;
        DBHelper.AddNewItem(gift);
        APIHelper.DeleteMail([4]);
        Assert.Equal([1, 0], Fetch().Select(mail => mail.is_claimed));
    }

    [Fact]
    public void EqualGiftsForPurchasesComeAsOneLetterEachWhenTheirDelayIsOver()
    {
        List<DBMail> Gifts() => Await(APIService.Awaited<V2_GetMailResponse>(APIHelper.GetMail)).ok
            ? DBHelper.GetList<DBMail>().FindAll(mail => mail.title == "A little extra")
            : [];
        var row = Some(DBHelper.GetPurchaseReward("any product"));
        (row.type, row.delay, row.reward_list) = (2, 3600, "Ruby:10,Ruby:10");
        PurchaseRewardUtils.UpdatePurchase("any product");
        PurchaseRewardUtils.UpdatePurchase("any product");
        var again = Waiting.First(task => task.name_code == TaskConstant.TASK_UPDATE_PURCHASE_REWARD);
        UpdateTaskMgr.CreateTask(again.name_code, again.type, again.data);
        Drain();
        Assert.Equal([10, 10], Gifts().Select(mail => mail.gift?.ruby));

        Clock.Fake(Clock.UtcNow.AddHours(1.1));
        Assert.Equal(4, Gifts().Count);
        Assert.Equal(4, Gifts().Count);
    }

    [Fact]
    public void OnlyTablesWithAnotherVersionAreReplacedAndOneThatCannotBeReadIsAskedForAgain()
    {
        int Version(string name) => DBService.getInstance().GetConfigVersion(name)?.version ?? 0;
        int heroes = DBHelper.GetList<DBHeroConfig>().Count;
        int perkVersion = Version("perk");
        Server.Publish("common", 70, """[{"id":1,"name":"init_gold","value":"77"}]""");
        Server.Publish("pet", 71, "[]");
        Server.Publish("hero", Version("hero"), "[]");
        Server.Publish("unheard_of", 72, "[]");

        Server.Switches.Fault = _ => new Fault(FaultKind.BrokenBody);
        Assert.False(Refresh());
        Assert.NotEmpty(DBHelper.GetList<DBPet>());

        Server.Switches.Fault = _ => new Fault(FaultKind.Delay, 15);
        Assert.True(Refresh());
        Assert.Equal(77, DBHelper.GetConfigInt("init_gold", 0));
        Crash();
        Assert.Equal((0, heroes), (DBHelper.GetList<DBPet>().Count, DBHelper.GetList<DBHeroConfig>().Count));
        Assert.Equal((70, 71, 0), (Version("common"), Version("pet"), Version("unheard_of")));

        Assert.NotNull(Server);
        Http.Handler = _ => new HttpResponse(200, """{"success":1,"data":{"versions":[{"name":"perk","version":99}],"perk":"soon"}}""");
        Assert.False(Refresh());
        Assert.Equal(perkVersion, Version("perk"));
        Assert.NotEmpty(DBHelper.GetList<DBPerk>());
    }

    static string Progress() => string.Join('\n',
        WithoutZones(Json.Write(Game)), Describe(DBHelper.GetListPlayerHeros()), DBHelper.GetPlayerEquipment().weapon,
        Describe(DBHelper.GetList<DBPlayerEquipmentItem>()), Describe(DBHelper.GetList<DBPlayerAlchemyStoneItem>()),
        Describe(DBHelper.GetList<DBPlayerPetItem>()));

    /// <summary>A date's column keeps its time of day, but not that it was a local one.</summary>
    static string WithoutZones(string json) => Regex.Replace(json, @"(?<=T[\d:.]+)[+-]\d\d:\d\d", "");

    bool Download() => Await(APIService.Awaited<LoadAllGearsResponse>(APIHelper.LoadPlayerData)).ok;

    bool Refresh()
    {
        var done = new Answer<bool>();
        APIHelper.CheckUpdateGameConfig(ok => done.Give(ok));
        return Await(done.Task, mostSeconds: 25);
    }
}
