using System.Text.RegularExpressions;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>The ground (Core, Data, Config, Net, Rules) knows the areas above it only in the ways that are named here.</summary>
public sealed class LayerTests : GameTest
{
    static readonly string[] s_Ground = ["Core", "Data", "Config", "Net", "Rules"];
    static readonly string[] s_Above = ["Battle", "Meta", "UI", "Startup", "DevTools"];

    /// <summary>Open to all of the ground: a feature's rules, which end in "Utils" (in three spellings), and the busy indicator.</summary>
    static readonly Regex s_OpenToAll = new("(Utils|Util|Ultis|^PopupLoading)$");

    /// <summary>Which class of the ground may use which types from above.</summary>
    static readonly Dictionary<string, string[]> s_WaysUp = new()
    {
        // Pools and templates of a battle go by its components, and a timeline stands still with it.
        ["GamePrefabManager"] = ["AlignmentStatus", "E_BulletController", "EnemyController"],
        ["TrashMan"] = ["EnemyController", "E_EndlessBuffHolder", "E_Fence", "E_LootBox"],
        ["EnemyObserverCenter"] = ["EnemyController"],
        ["Node"] = ["InGameManager"],
        // A level is made of rounds; results and the clan's boost are read from the run.
        ["RoomModel"] = ["EnemyZoneModel", "LevelRecord"],
        ["HeroModel"] = ["GameDataManager"],
        // What the player must be told at once.
        ["OfflineLogic"] = ["GameDataManager", "PopupMessage"],
        ["ErrorPresenter"] = ["PopupMessage", "Toast", "Shortage", "AccountExit"],
        ["DBHelper"] = ["UIHeader", "ReferFriendManager"],
        ["RewardGrant"] = ["PopupRate"],
        // A call must know whether its screen, and its question, are still open.
        ["ServerCall"] = ["Appearance", "PopupMessage"],
        // The device's country and battery.
        ["GameSetting"] = ["ApplicationManager"],
        ["OfflineMgr"] = ["ApplicationManager"],
        ["TaskRunner"] = ["ApplicationManager"],
    };

    [Fact]
    public void TheGroundGainsNoOtherWayUp()
    {
        var above = typeof(DBHelper).Assembly.GetTypes()
            .Where(type => !type.IsNested && type.Namespace?.Split('.') is [_, var area, ..] && s_Above.Contains(area))
            .ToList();
        var ways = s_Ground
            .SelectMany(area => Directory.GetFiles(Path.Combine(GameSources, area), "*.cs", SearchOption.AllDirectories))
            .SelectMany(file => UsedBy(file, above).Select(used => (User: Path.GetFileName(file).Split('.')[0], Used: used)))
            .ToHashSet();

        Assert.Contains(("ErrorPresenter", "PopupMessage"), ways);
        var others = ways.Where(way => !s_OpenToAll.IsMatch(way.Used) && !s_WaysUp.GetValueOrDefault(way.User, []).Contains(way.Used));
        Assert.True(!others.Any(), $"Move the type down, or ask the feature's Utils (docs/architecture.md): {string.Join(", ", others)}");
    }

    /// <summary>A type is used where it is written with its namespace, or where that is imported and its name stands in the code.</summary>
    static IEnumerable<string> UsedBy(string file, List<Type> types)
    {
        string code = Regex.Replace(File.ReadAllText(file), "//.*", "");
        var words = Regex.Matches(code, @"(?<![.\w])\w+").Select(word => word.Value).ToHashSet();
        foreach (var type in types)
        {
            string name = type.Name.Split('`')[0];
            bool isImported = words.Contains(name) && code.Contains($"using {type.Namespace};");
            string qualified = $"{type.Namespace!["Gildrun.".Length..]}.{name}";
            if (isImported || code.Contains(qualified) && Regex.IsMatch(code, $@"\b{qualified}\b")) yield return name;
        }
    }
}
