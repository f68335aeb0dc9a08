using Gildrun.DevTools;
using Gildrun.Startup;

namespace Gildrun;

/// <summary>Starts the game, or one of the switches for people who work on it.</summary>
static class Program
{
    static int Main(string[] words)
    {
        var arguments = new Arguments(words);
        if (arguments.Text("data") is { } folder) Folders.Data = Path.GetFullPath(folder);
        if (arguments.Text("link") is { } link) Platform.ReceiveLink(link);
        App.Open();
        if (arguments.Word(0) is not null || arguments.Has("help")) return Switch.Run(arguments);

        GameWindow.Run();
        return 0;
    }
}
