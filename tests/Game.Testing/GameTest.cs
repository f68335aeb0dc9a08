namespace Gildrun.Tests;

/// <summary>A test with the game's real content and an empty data folder.</summary>
public abstract class GameTest : StageTest
{
    protected GameTest()
    {
        // The game's own output, found from this project's: bin/CONFIGURATION/FRAMEWORK in both.
        var output = new DirectoryInfo(AppContext.BaseDirectory);
        Folders.Assets = Path.GetFullPath($"../../../../../src/Game/bin/{output.Parent!.Name}/{output.Name}/assets", output.FullName);
        App.Reset();
        App.MakeRepeatable(seed: 1, Noon);
    }

    /// <summary>Ends the game without a word, as a crash would, and is ready for the next start. Files and calendar stay.</summary>
    protected static void Crash()
    {
        var now = Clock.UtcNow;
        App.Reset();
        App.MakeRepeatable(seed: Dice.Range(0, int.MaxValue), now);
    }

    protected override void Leave() => App.Reset();
}
