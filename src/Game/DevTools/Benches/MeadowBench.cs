/*
 * Opens a window on the meadow scene, and once the window's run returns, reports success with the
 * clock's frame number.
 */
namespace Gildrun.DevTools;

/// <summary>A small crowd to steer through by hand.</summary>
public sealed class MeadowBench : Switch
{
    protected override string Usage => "bench meadow";
    protected override string Purpose => "a small crowd to steer through by hand";

    protected override Outcome Do(Arguments arguments)
    {
        Window.Run(new WindowOptions(App.Title) { Scene = Meadow.SceneName });
        return new Outcome(true, new { frames = Clock.Frame });
    }
}
