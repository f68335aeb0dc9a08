using System.Diagnostics;
using System.Runtime;
using System.Security.Cryptography;
using System.Text;
using Gildrun.Config;
using Gildrun.Net;
using Gildrun.Startup;

namespace Gildrun.DevTools;

/// <summary>
/// A large bundle comes while the game goes on in its window, and then nineteen others, which are opened as the next start does. Frames
/// are counted by the work of their thread.
/// </summary>
public sealed class BundlesBench : Switch
{
    const int Large = 100, Cached = 19;
    const double MostFrame = 8, MostMemory = 20, MostToOpen = 100;

    protected override string Usage => "bench bundles [--width W --height H]";
    protected override string Purpose => "a large download beside the running game, and small ones at the next start";

    protected override Outcome Do(Arguments arguments)
    {
        var session = new Session(arguments);
        return session.Play(async () =>
        {
            var line = new LastLine();
            await StartUp.MakeReady();
            await EndOfCompiling();
            bool isSmooth = await Fetch(line);
            return new Outcome(await Open(line) && isSmooth, line);
        });
    }

    /// <summary>A start compiles the whole program beside the first frames, which costs them more than any download.</summary>
    static async Task EndOfCompiling()
    {
        const int Few = 100;
        for (long before = -Few; JitInfo.GetCompiledMethodCount() - before >= Few; await Later.RealSeconds(2))
            before = JitInfo.GetCompiledMethodCount();
    }

    static async Task<bool> Fetch(LastLine line)
    {
        // The first of them has the program's code compiled, as the splash does in a game.
        Publish("small_1", megabytes: 1);
        var (first, _) = await Follow("small_1");
        line["first_frame_most_ms"] = first.Most;

        Publish("large", Large);
        GC.Collect();
        float idleUntil = Clock.RealTime + 3;
        var (idle, _) = await Follow(() => Clock.RealTime > idleUntil);
        line["idle_frame_most_ms"] = idle.Most;

        var watch = Stopwatch.StartNew();
        var (frames, memory) = await Follow("large");
        line["large_mb"] = Large;
        line["seconds"] = Math.Round(watch.Elapsed.TotalSeconds, 1);
        line["memory_mb"] = memory >> 20;
        line["frame_median_ms"] = frames.Median;
        line["frame_p99_ms"] = frames.P99;
        line["frame_most_ms"] = frames.Most;

        for (int number = 2; number <= Cached; number++) Publish($"small_{number}", megabytes: 1);
        AssetBundleManager.CheckForBundles().Forget();
        await Later.Until(() => Enumerable.Range(1, Cached).All(number => IsThere($"small_{number}")));
        AssetBundleManager.Forget("large");
        return frames.Most <= MostFrame && memory <= MostMemory * (1 << 20);
    }

    static Task<(Timings Frames, long Memory)> Follow(string bundle)
    {
        AssetBundleManager.CheckForBundles().Forget();
        return Follow(() => IsThere(bundle));
    }

    /// <summary>The frames until it is over, and by how much the process has grown at most.</summary>
    static async Task<(Timings Frames, long Memory)> Follow(Func<bool> isOver)
    {
        long before = Environment.WorkingSet, most = before;
        var frames = new Timings(2000);
        while (!isOver())
        {
            double last = WorkClock.Milliseconds;
            await Later.NextFrame();
            frames.Add(WorkClock.Milliseconds - last);
            most = Math.Max(most, Environment.WorkingSet);
        }
        return (frames, most - before);
    }

    static async Task<bool> Open(LastLine line)
    {
        // A new manager knows as little as that of the next start.
        AssetBundleManager.getInstance().Object.DestroyNow();
        var watch = Stopwatch.StartNew();
        double work = WorkClock.Milliseconds;
        await AssetBundleManager.FindCachedBundles();
        line["open_ms"] = Math.Round(watch.Elapsed.TotalMilliseconds);
        line["open_work_ms"] = Math.Round(WorkClock.Milliseconds - work, 1);
        line["opened"] = AssetBundleManager.getInstance().Outcomes.Count(one => one.Value.State == "cached");
        return watch.Elapsed.TotalMilliseconds <= MostToOpen;
    }

    static bool IsThere(string name) => AssetBundleManager.HasInstance && AssetBundleManager.getInstance().Outcomes.ContainsKey(name);

    // Noise, which is as long on the way as it is in memory.
    static void Publish(string name, int megabytes)
    {
        const int Megabyte = 1 << 20, HeadBytes = 44, Rate = 44100;
        var noise = new byte[Megabyte];
        RandomNumberGenerator.Fill(noise);
        using (var head = new BinaryWriter(new MemoryStream(noise)))
        {
            head.Write([.. "RIFF"u8]);
            head.Write(Megabyte - 8);
            head.Write([.. "WAVEfmt "u8]);
            head.Write(16);
            head.Write((short)1);
            head.Write((short)1);
            head.Write(Rate);
            head.Write(Rate * 2);
            head.Write((short)2);
            head.Write((short)16);
            head.Write([.. "data"u8]);
            head.Write(Megabyte - HeadBytes);
        }
        string file = Path.Combine(Folders.Data, $"{name}.made");
        using (var pack = new BinaryWriter(File.Create(file)))
        {
            var index = new MemoryStream();
            var entries = new BinaryWriter(index, Encoding.UTF8);
            for (int thing = 0; thing < megabytes; thing++)
            {
                entries.Write($"Audio/Bench/{name}_{thing}");
                entries.Write(thing * Megabyte);
                entries.Write(Megabyte);
            }
            pack.Write((int)index.Length);
            pack.Write(index.ToArray());
            for (int thing = 0; thing < megabytes; thing++) pack.Write(noise);
        }
        ServerLink.Current.Local!.PublishBundle(name, 1, file);
        File.Delete(file);
    }
}
