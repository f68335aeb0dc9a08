/*
 * Publishes bundles to the local server and downloads them again through a LoopbackHost, with the
 * server in order and with a fault switched on. Publish writes m_Bundle to disk and hands it over,
 * and Fetch runs a Download into Target, whose bytes are then compared with m_Bundle. The stalled
 * case runs its Download by hand, because it has to be aborted half way.
 */
using Gildrun.LocalServer;

namespace Gildrun.Tests;

/// <summary>Published bundles, fetched over the real network of this machine.</summary>
public sealed class BundleServerTests : ServerTest
{
    const string Address = "/assets/v_53/v_53_2/Android/hero/ninja";

    readonly byte[] m_Bundle = [.. Enumerable.Range(0, 3_000_000).Select(number => (byte)(number * number >> 7))];

    [Fact]
    public void AVersionIsListedMeasuredAndFetchedByItsKeyAlone()
    {
        Assert.Throws<ArgumentException>(() => Publish("../ninja", 2));
        Publish("ninja", 1);
        Publish("ninja", 2);
        Assert.Equal(2, Data("/bundles", "").AsArray().Count);

        using var host = new LoopbackHost(Server, FreePort());
        // The address has a folder, hero, that Publish was not given, and the bundle is still
        // found by version and name.
        Assert.Equal(m_Bundle.Length, Await(Http.Send(new HttpRequest(host.Address + Address) { HeadOnly = true }))?.Length);
        using (var download = Fetch(host, Address, isWhole: true))
        {
            Assert.Equal(m_Bundle, File.ReadAllBytes(Target));
            Assert.Equal($"{Data("/bundles", "").AsArray()[1]?["sha256"]}", download.Digest);
        }

        // In turn: a version that was not published, escaped steps upwards, no version at all, and
        // the bare root.
        string[] strange = ["/assets/v_53/v_53_3/Android/ninja", "/assets/v_53/v_53_2/Android/..%2f..%2falone.db", "/assets/ninja", "/assets"];
        foreach (string path in strange) Fetch(host, path, isWhole: false).Dispose();
    }

    [Theory]
    [InlineData(FaultKind.BrokenBody)]
    [InlineData(FaultKind.Stall)]
    [InlineData(FaultKind.Spoil)]
    public void ADownloadCanBeCutStalledOrSpoilt(FaultKind kind)
    {
        Publish("ninja", 2);
        Server.Switches.Fault = _ => new Fault(kind);
        using var host = new LoopbackHost(Server, FreePort());
        if (kind == FaultKind.Stall)
        {
            // What the game does when nothing comes any more.
            Workers.InOrder = false;
            using var stalled = new Download(host.Address + Address, Target);
            var running = stalled.Run();
            // Half of 3,000,000 is 1,500,000 bytes; aborting only then proves that the body had
            // begun.
            Assert.True(Comes(() => stalled.Received == m_Bundle.Length / 2));
            stalled.Abort("nothing came");
            Assert.True(Comes(() => running.IsCompleted));
            Assert.False(Await(running));
            return;
        }
        // A spoilt body still counts as a whole download, a broken one does not; either way the
        // bytes in Target differ.
        Fetch(host, Address, isWhole: kind == FaultKind.Spoil).Dispose();
        Assert.NotEqual(m_Bundle, File.ReadAllBytes(Target));
    }

    // The socket goes by the real clock, and the frames of a test are faster than that.
    static bool Comes(Func<bool> condition) => SpinWait.SpinUntil(
        () =>
        {
            Frames();
            return condition();
        },
        TimeSpan.FromSeconds(30));

    static string Target => Path.Combine(Folders.Data, "fetched");

    /// <summary>
    /// The caller owns the returned Download and has to dispose it.
    /// </summary>
    Download Fetch(LoopbackHost host, string path, bool isWhole)
    {
        var download = new Download(host.Address + path, Target);
        Assert.Equal(isWhole, Await(download.Run(), 60));
        return download;
    }

    void Publish(string name, int version)
    {
        string file = Path.Combine(Folders.Data, "made");
        File.WriteAllBytes(file, m_Bundle);
        Server.PublishBundle(name, version, file);
    }
}
