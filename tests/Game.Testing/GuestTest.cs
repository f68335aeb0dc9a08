using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Tests;

/// <summary>A test that begins with a fresh guest: level 1, the first hero, and the starting balances.</summary>
public abstract class GuestTest : GameTest
{
    protected GuestTest()
    {
        Start();
        OfflineMgr.InitData();
    }

    protected static DBGameData Data => DBHelper.GetGameData() ?? throw new InvalidOperationException("There is no player");
    protected static DBUserProperty State => Data.data;
    protected static GameDataManager RunData => GameDataManager.getInstance();

    /// <summary>Starts the game again from its files as they are at this instant: nothing that is pending gets written.</summary>
    /// <param name="losesLog">Whether the database's log is lost, as by a power cut.</param>
    protected static void KillAndStart(bool losesLog = false)
    {
        // Not the backup, which a worker may be writing just now.
        var files = Directory.GetFiles(Folders.Data)
            .Where(path => !path.Contains(".backup") && !(losesLog && path.EndsWith("-wal")))
            .ToDictionary(path => path, ReadShared);
        Crash();
        foreach (string path in Directory.GetFiles(Folders.Data)) File.Delete(path);
        foreach (var (path, bytes) in files) File.WriteAllBytes(path, bytes);
        Start();
    }

    /// <summary>Prepares a run in the story world where the player stands.</summary>
    protected static void PlanStory() =>
        RunData.Begin(SceneHome.PlanOf(GameMode.StoryMode, DBHelper.GetWorldByIndex(UserData.GetCurWorldID())!));

    /// <summary>The names of the changes that wait for the server, oldest first.</summary>
    protected static List<string> Queued() =>
        [.. DBService.getInstance().GetList<DBUpdateTask>().Where(task => task.status == 0).Select(task => task.name_code)];

    // SQLite has its file open for writing, and Windows lets only those read who allow that.
    static byte[] ReadShared(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        using var bytes = new MemoryStream();
        file.CopyTo(bytes);
        return bytes.ToArray();
    }

    static void Start()
    {
        MyFirebase.Init();
        GameConfigManager.instance.LoadInitValues();
    }
}
