using System.Diagnostics;
using Gildrun.Config;
using Gildrun.Startup;

namespace Gildrun.DevTools;

/// <summary>Starts the real game in its window and closes it again after some frames, or when a scene is reached.</summary>
public sealed class StartSwitch : Switch
{
    protected override string Usage => "start --frames N [--until SCENE] [--out FILE]";
    protected override string Purpose => "starts the real game, closes it again, and tells how long each scene took";

    protected override Outcome Do(Arguments arguments)
    {
        int most = arguments.Number("frames", 1), frames = 0;
        string? goal = arguments.Text("until");
        Dictionary<string, int> reachedAfter = [];
        object[] bundles = [];
        GameWindow.Run(afterFrame: () =>
        {
            if (Platform.QuitAsked) return;
            if (!reachedAfter.ContainsKey(Scenes.Current)) reachedAfter[Scenes.Current] = MillisecondsSinceStart();
            if (++frames < most && Scenes.Current != goal) return;

            if (AssetBundleManager.HasInstance)
                bundles = [.. AssetBundleManager.getInstance().Outcomes
                    .Select(one => new { name = one.Key, version = one.Value.Version, state = one.Value.State })];
            if (arguments.Text("out") is { } file) Screen.Capture()?.SavePng(file);
            Platform.Quit();
        });
        return new Outcome(goal is null ? frames >= most : reachedAfter.ContainsKey(goal), new { frames, milliseconds = reachedAfter, bundles });
    }

    // The machine's own clock: the game's begins only with its first frame.
    static int MillisecondsSinceStart() => (int)(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds;
}
