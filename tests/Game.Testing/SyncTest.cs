using Gildrun.Data;
using Gildrun.LocalServer;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.Startup;

namespace Gildrun.Tests;

/// <summary>A fresh guest, the server inside the game, and the ways to change things and to compare both sides.</summary>
public abstract class SyncTest : GameTest
{
    protected const string Password = "seven wet bells";

    readonly string m_Home;

    protected SyncTest()
    {
        m_Home = Folders.Data;
        MoveToDevice("first");
        OfflineMgr.InitData("");
    }

    protected static GameServer Server => ServerLink.Current.Local ?? throw new InvalidOperationException("No server inside");
    protected static DBGameData Game => DBHelper.GetGameData() ?? throw new InvalidOperationException("No game data");
    protected static List<DBUpdateTask> Waiting => UpdateTaskMgr.GetPendingTask(retryLimit: 0);
    protected static string TokenFile => Path.Combine(Folders.Data, SpareToken.FileName);

    /// <summary>It lies apart from the device's file, so that another device can share it.</summary>
    protected static string ServerFile => Path.GetFullPath(Path.Combine(Folders.Data, "..", "server.db"));

    protected void MoveToDevice(string name)
    {
        Crash();
        Folders.Data = Directory.CreateDirectory(Path.Combine(m_Home, name)).FullName;
        File.WriteAllText(Path.Combine(Folders.Data, ServerSettings.FileName), Json.Write(new { DataFile = "../server.db" }));
    }

    /// <summary>Starts the game anew, with its sign-in.</summary>
    protected void Start()
    {
        Crash();
        Await(StartUp.MakeReady(), 60);
    }

    /// <summary>Puts an older file in the place of the server's.</summary>
    protected static void TakeServerBack(byte[] older)
    {
        Crash();
        foreach (string part in Directory.GetFiles(Path.GetDirectoryName(ServerFile)!, "server.db*")) File.Delete(part);
        File.WriteAllBytes(ServerFile, older);
    }

    protected static void CopyFolder(string from, string to)
    {
        foreach (string file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    protected static void Restart()
    {
        Crash();
        UpdateTaskMgr.getInstance().Init();
    }

    /// <summary>Plays real time in long frames.</summary>
    protected static void Pass(float seconds)
    {
        for (float left = seconds; left > 0; left -= 0.25f) Stage.Step(0.25f);
    }

    protected static void Drain()
    {
        UpdateTaskMgr.getInstance().Init();
        for (int checks = 0; checks < 2000 && Waiting.Count > 0; checks++) Pass(2);
        Assert.Empty(Waiting);
    }

    /// <summary>A name with a password, proven once.</summary>
    protected LoginData MakeIdentity(string name = "Mira", LoginProvider provider = LoginProvider.Facebook)
    {
        var answer = Await(APIService.Awaited<IdentityResponse>(done => APIHelper.CreateIdentity(name, Password, "fox", done))).response;
        return answer?.data?.ToLoginData(provider) ?? throw new InvalidOperationException("No identity was made");
    }

    /// <summary>The same name once more, as on another device.</summary>
    protected LoginData Enter() => Await(APIService.Awaited<IdentityResponse>(done => APIHelper.EnterIdentity("mira", Password, done)))
        .response!.data!.ToLoginData(LoginProvider.Facebook);

    /// <summary>Signs in on two devices, and goes back to the first.</summary>
    protected void PlayOnTwoDevices()
    {
        Assert.True(Await(LoginManager.LoginToServer(MakeIdentity()), 60).Success);
        Drain();
        GoOnWithTheSecond();
        MoveToDevice("first");
        Start();
        Drain();
    }

    /// <summary>Signs in on the second device, which sends the first one away.</summary>
    protected void GoOnWithTheSecond()
    {
        MoveToDevice("second");
        Assert.True(Await(LoginManager.LoginToServerFirst(Enter()), 60).Success);
        Start();
        Drain();
    }

    protected static void SetGold(long gold) => OfflineLogic.ChangeForTest(game => game.gold = gold);

    protected static DBPlayerEquipmentItem Keep(string uid, int level = 1)
    {
        var item = new DBPlayerEquipmentItem { uid = uid, playerUid = DBHelper.GetPlayerId(), e_name_code = "Crossbow", level = level };
        OfflineLogic.ChangeForTest(_ =>
        {
            DBHelper.AddNewItem(item);
            TaskCreator.AddTaskUpdatePlayerEquipmentItem(item);
        });
        return item;
    }

    protected static void Scrap(string uid) => OfflineLogic.ChangeForTest(_ =>
    {
        DBHelper.DeletePlayerEquipmentId(uid);
        TaskCreator.AddDeleteEquipmentItems([uid]);
    });

    protected static void Rename(string name) => TaskCreator.AddTaskUpdatePlayerData(new() { ["username"] = name });

    /// <summary>One of each kind that the server keeps.</summary>
    protected static void Acquire(string hero, string talent, int level) => DBHelper.Together(() =>
    {
        string player = DBHelper.GetPlayerId(), uid = $"{hero} {level}", today = StaminaUtils.GetTimeFrameNow();
        DBHelper.AddNewItem(new DBPlayerHero { uid = uid, playerUid = player, hero_name_code = hero, level = level, evolve = 1 });
        DBHelper.AddNewItem(new DBPlayerUpgrade { uid = uid, playerUid = player, upgrade_name = talent, level = level });
        DBHelper.AddNewItem(new DBPlayerEquipmentItem { uid = uid, playerUid = player, level = level });
        DBHelper.AddNewItem(new DBPlayerAlchemyStoneItem { uid = uid, playerUid = player });
        DBHelper.AddNewItem(new DBPlayerPetItem { uid = uid, playerUid = player, level = level });
        DBHelper.AddNewItem(new DBPlayerStamina { uid = uid, playerUid = player, staminaId = hero.Length, time_frame = today, count = level });
        DBHelper.AddNewItem(new DBPlayerEquipment { uid = uid, playerUid = player, weapon = uid });
        Game.data.custom[uid] = talent;
        SetGold(Game.gold - level);
        TaskCreator.AddTasksForEverything();
    });

    /// <summary>The server's side, without storing it.</summary>
    protected GearsData OnServer() => Assert.IsType<GearsData>(
        Await(APIService.Awaited<LoadAllGearsResponse>(
            done => APIService.SendBaseRequest("/v2/player/load_player_data", done))).response?.data);

    protected string GearOnServer() => string.Join(' ', OnServer().equipment_items!.Select(item => item.uid).Order());

    protected static string Describe<T>(IEnumerable<T>? rows) where T : PlayerRow => Json.Write(rows?.OrderBy(row => row.uid));
}
