using Newtonsoft.Json.Linq;

namespace Gildrun.Tests;

/// <summary>The arena, played by the real program.</summary>
public class ArenaPlayTests : ProgramTest
{
    [Fact]
    public void TwoGamesOnOneServerFightEachOther()
    {
        string ann = PlayerOf("shared.db"), bob = PlayerOf("shared.db");
        var first = Run("play arena:1 --reach 7 --bot --fast --seed 3", data: ann);

        var attack = Run($"play arena:1 --reach 7 --bot --fast --seed 4 --immortal --rival {first["player"]}", data: bob);
        Assert.Equal(("win", (long)first["power"]!), ((string?)attack["result"], (long)attack["rival_power"]!));
        Assert.True((int)attack["points_after"]! > 0);

        // Nobody of the town has the name of a new player.
        var next = Run("play arena:2 --bot --fast --seed 5", data: ann);
        Assert.Contains("Guest", next["attacked_by"]!.Values<string>());
        Assert.DoesNotContain("Guest", attack["attacked_by"]!.Values<string>());
    }

    /// <summary>A new player's folder, whose game meets all others with that file.</summary>
    static string PlayerOf(string town)
    {
        string folder = Directory.CreateDirectory(Path.Combine(Folders.Data, Guid.NewGuid().ToString())).FullName;
        File.WriteAllText(Path.Combine(folder, "server.json"), $"{new JObject { ["DataFile"] = Path.Combine(Folders.Data, town) }}");
        return folder;
    }
}
