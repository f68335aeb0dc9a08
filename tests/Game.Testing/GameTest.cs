namespace Gildrun.Tests;

/// <summary>A test with the game's real content and an empty data folder.</summary>
public abstract class GameTest : StageTest
{
    protected GameTest()
    {
        Folders.Assets = GameAssets;
        Translation.MissingIsError = true;
        App.Reset();
        App.MakeRepeatable(seed: 1, Noon);
    }

    /// <summary>The folder of the game's sources.</summary>
    protected static string GameSources => Path.GetFullPath("../../../../../src/Game", AppContext.BaseDirectory);

    /// <summary>The game's own output, found from this project's: bin/CONFIGURATION/FRAMEWORK in both.</summary>
    protected static string GameAssets
    {
        get
        {
            var output = new DirectoryInfo(AppContext.BaseDirectory);
            return Path.Combine(GameSources, "bin", output.Parent!.Name, output.Name, "assets");
        }
    }

    /// <summary>Ends the game without a word, as a crash would, and is ready for the next start. Files and calendar stay.</summary>
    protected static void Crash()
    {
        var now = Clock.UtcNow;
        App.Reset();
        App.MakeRepeatable(seed: Dice.Range(0, int.MaxValue), now);
    }

    /// <summary>Opens a dialog with these elements of a template; no frame has passed yet.</summary>
    protected static SceneObject InDialog(string elements) =>
        Template.Define($"Screen{Guid.NewGuid():N}", $"<Dialog>{elements}</Dialog>")!.Instantiate();

    /// <summary>The same, laid out, for the one part of it that is under test.</summary>
    protected static T InDialog<T>(string elements) where T : class
    {
        var dialog = InDialog(elements);
        Frames();
        return dialog.GetInChildren<T>()!;
    }

    protected override void Leave() => App.Reset();

    protected static T Some<T>(T? thing) where T : class
    {
        Assert.NotNull(thing);
        return thing;
    }
}
