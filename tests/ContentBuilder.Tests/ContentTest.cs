namespace Gildrun.Tests;

/// <summary>A test with a content folder of its own, which it may fill with the game's and then spoil.</summary>
public abstract class ContentTest : IDisposable
{
    static readonly string s_GameContent = Path.GetFullPath("../../../../../content", AppContext.BaseDirectory);

    protected string Content { get; } = Directory.CreateTempSubdirectory("gildrun-content-").FullName;

    public void Dispose()
    {
        Directory.Delete(Content, recursive: true);
        GC.SuppressFinalize(this);
    }

    protected string At(string path) => Path.Combine(Content, path);

    protected void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(At(path)) ?? Content);
        File.WriteAllText(At(path), text);
    }

    /// <summary>Writes music/tune.txt, of two bars, and the one instrument that plays it.</summary>
    protected void WriteTune()
    {
        Write("sound/instruments.txt", "inst reed\n  saw env=.01,.1,.5,.1");
        Write("music/tune.txt", """
            form A
            melody lead reed
            figure bass reed from=c2
            part A
              chords C C
              lead E8
              lead C8
              bass r-
              bass f-
            """);
    }

    protected void CopyTheGamesContent()
    {
        foreach (string file in Directory.GetFiles(s_GameContent, "*", SearchOption.AllDirectories))
            Write(Path.GetRelativePath(s_GameContent, file), File.ReadAllText(file));
    }

    /// <summary>Replaces the first place that has the text, and answers its line.</summary>
    protected int Change(string path, string from, string to)
    {
        string text = File.ReadAllText(At(path));
        int place = text.IndexOf(from, StringComparison.Ordinal);
        Assert.True(place >= 0, $"{path} has no {from}");
        Write(path, text[..place] + to + text[(place + from.Length)..]);
        return text.AsSpan(0, place).Count('\n') + 1;
    }
}
