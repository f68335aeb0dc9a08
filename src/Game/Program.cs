using Gildrun.DevTools;
using Gildrun.Startup;

namespace Gildrun;

/// <summary>Starts the game, or one of the switches for people who work on it.</summary>
static class Program
{
    static int Main(string[] words) => Switch.Run(new Arguments(words), game: () => GameWindow.Run());
}
