/*
 * Plays a sample to the end on a stage that is stepped by hand, and returns the screen as a
 * bitmap. The data folder, seed and screen size are set before the sample starts, and the finally
 * block resets the game before it deletes that folder. Failures are logged and give null, but a
 * UsageException goes on to the caller.
 */
namespace Gildrun.DevTools;

/// <summary>Takes the picture of a sample, in a game of its own with a player who is gone afterwards.</summary>
static class SampleCamera
{
    public const string Options = "[--language CODE]";

    const int Seed = 1;
    const float MostSeconds = 60;

    static readonly Color s_Background = Color.FromHex(0x6f8f6a);

    public static Bitmap? Shoot(Sample sample, Arguments arguments, int width, int height)
    {
        var folder = Directory.CreateTempSubdirectory("gildrun-");
        Folders.Data = folder.FullName;
        App.MakeRepeatable(Seed);
        Screen.Resize(width, height);
        try
        {
            if (!sample.InBattle) new SceneObject("Camera").Add<Camera>().Background = s_Background;
            Play(sample.SetStage());
            Play((sample with { Seconds = arguments.Number("seconds", sample.Seconds) }).Show(arguments.Text("language") ?? "en"));
            return Screen.Capture();
        }
        catch (Exception failure) when (failure is not UsageException)
        {
            Log.Error($"Showing the sample {sample.Name}", failure);
            return null;
        }
        finally
        {
            App.Reset();
            folder.Delete(recursive: true);
        }
    }

    /// <summary>
    /// Steps the stage until the task ends, as its waits need the game to advance. Each call has
    /// its own 60 seconds. GetResult rethrows the task's own exception, unwrapped.
    /// </summary>
    static void Play(Task task)
    {
        for (float end = Clock.RealTime + MostSeconds; !task.IsCompleted; Stage.Step())
            if (Clock.RealTime > end) throw new TimeoutException($"Still waiting after {MostSeconds} s");
        task.GetAwaiter().GetResult();
    }
}
