/*
 * Checks how asset bundles travel from the server inside through download and disk cache into the
 * running game, and what stays in use when one fails. A test publishes a version of the bundle
 * "ui", calls Begin to restart and fetch it, then ChangeScene to bring it into use, and reads the
 * gold picture's width to learn which version won. Publish builds a well-formed bundle, PublishBad
 * one that fails by its content, on the way or at the disk. Begin carries Server.Switches.Fault
 * over its restart, so a fault meant for a download is set before it. m_Lines gathers the bundle
 * warnings that the tests count.
 */
using System.IO.Compression;
using System.Text;
using Gildrun.Config;
using Gildrun.LocalServer;
using Gildrun.Net;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>Bundles from the server inside, and all that can go wrong with them on the way.</summary>
public sealed class BundleTests : SyncTest
{
    const string Gold = "Images/UI/icon_gold", Coin = "templates/Prefabs/UI/Common/CoinMoveFX", Level = "LevelDesign/Level/Event/Arena/MapArena";

    readonly List<string> m_Lines = [];

    public BundleTests() => Log.Written += Note;

    static AssetBundleManager Manager => AssetBundleManager.getInstance();

    /// <summary>How wide the gold's picture is, by which its versions can be told apart.</summary>
    static float GoldWidth => Assets.Load<Picture>("icon_gold")!.Bounds.Size.X;

    [Fact]
    public void WithNothingPublishedNothingHappens()
    {
        Begin();
        // Asked of the class itself, since Manager would call getInstance, and an instance is just
        // what must not exist here.
        Assert.False(AssetBundleManager.HasInstance);
        Assert.False(Directory.Exists(Path.Combine(Folders.Data, "bundles")));
    }

    [Fact]
    public void ABundleComesQuietlyAndWinsFromTheNextSceneOn()
    {
        // Taken before the download and not loaded again, so its width of 8 further down shows
        // that the picture already handed out changes too.
        var held = Assets.Load<Picture>("icon_gold")!;
        float before = GoldWidth;
        Publish(1, (Gold, Picture(8)), (Coin, Text("<Image type=\"CoinMoveFX\" picture=\"icon_gold\" size=\"99\"/>")), (Level, Text("{\"a\":1}")));
        Begin();
        Assert.Equal((1, "downloaded"), Manager.Outcomes["ui"]);
        // The outcome is already "downloaded", yet the old width still holds: a bundle that
        // arrives during a scene waits for the next one.
        Assert.Equal(before, GoldWidth);

        ChangeScene();
        Assert.Equal(8, GoldWidth);
        Assert.Equal(8, held.Bounds.Size.X);
        Assert.Equal("{\"a\":1}", GameUtils.LoadMapBossArena()?.Text);
        Assert.Equal(99, Template.Load("CoinMoveFX")!.Instantiate<Image>().Rect.Size.X);
        Assert.NotNull(Manager.LoadUIAsset("CoinMoveFX"));

        // The next start needs no server for it, and has it before its first scene.
        Crash();
        Assert.Equal(before, GoldWidth);
        // With silence as the answer to each request, only the disk can supply the bundle, and
        // here it counts without a change of scene.
        Server.Switches.Fault = _ => new Fault(FaultKind.Silence);
        Await(AssetBundleManager.FindCachedBundles());
        Assert.Equal(8, GoldWidth);
        Assert.Equal((1, "cached"), Manager.Outcomes["ui"]);
        Assert.Empty(m_Lines);
    }

    /// <summary>
    /// Each fault strikes twice: at version 1, when only the game's own picture can stand in, and
    /// at version 3, when version 2 must stay in use. The widths tell them apart: 8 for version 2,
    /// 16 for version 4, and 24 for a bundle of good content whose delivery is disturbed.
    /// </summary>
    [Theory]
    [InlineData("cut")]
    [InlineData("stalled")]
    [InlineData("spoilt")]
    [InlineData("outside")]
    [InlineData("endless index")]
    [InlineData("inflating")]
    [InlineData("no picture")]
    [InlineData("no level")]
    [InlineData("full disk")]
    [InlineData("missing")]
    public void ABadBundleLeavesTheGamesOwnOrTheVersionBefore(string fault)
    {
        // The case needs the device /dev/full, so on other systems it ends here and counts as
        // passed.
        if (fault == "full disk" && !OperatingSystem.IsLinux()) return;

        float own = GoldWidth;
        PublishBad(1, fault);
        Begin();
        ChangeScene();
        Assert.Equal(own, GoldWidth);
        Assert.Equal((1, "failed"), Manager.Outcomes["ui"]);
        Assert.Single(m_Lines);

        Server.Switches.Fault = null;
        Publish(2, (Gold, Picture(8)));
        Begin();
        // Drops the warning about version 1, so that the single line counted below belongs to
        // version 3.
        m_Lines.Clear();
        PublishBad(3, fault);
        Begin();
        ChangeScene();
        Assert.Equal(8, GoldWidth);
        Assert.Equal((3, "failed"), Manager.Outcomes["ui"]);
        Assert.Single(m_Lines);
        // One file means that version 2 is still there and that the failed download left nothing
        // beside it.
        Assert.Single(Directory.GetFiles(Path.Combine(Folders.Data, "bundles", "ui")));

        // What is mended comes after all, and the older version goes.
        Server.Switches.Fault = null;
        Publish(4, (Gold, Picture(16)));
        Begin();
        ChangeScene();
        Assert.Equal(16, GoldWidth);
        Assert.Single(Directory.GetFiles(Path.Combine(Folders.Data, "bundles", "ui")));
    }

    [Fact]
    public void AFileThatWasChangedByHandIsNotUsedAndComesAgain()
    {
        Publish(1, (Gold, Picture(8)));
        Begin();
        string file = Assert.Single(Directory.GetFiles(Path.Combine(Folders.Data, "bundles", "ui")));
        byte[] bytes = File.ReadAllBytes(file);
        // Flips one bit of the last byte. The length stays the same, so a check of the size alone
        // would not notice.
        bytes[^1] ^= 1;
        File.WriteAllBytes(file, bytes);

        Crash();
        float own = GoldWidth;
        Await(AssetBundleManager.FindCachedBundles());
        Assert.Equal(own, GoldWidth);
        Assert.Single(m_Lines);

        // Version 1 is still the one published, so the width of 8 at the end shows that a rejected
        // file is fetched again under the same version.
        Begin();
        ChangeScene();
        Assert.Equal(8, GoldWidth);
    }

    [Fact]
    public void ATemplateWithMistakesIsPassedOverAndTheRestIsUsed()
    {
        // The coin's text gives no size, so the 56 expected below cannot come from it. The two
        // warnings stand against the two templates, while the picture beside them is used.
        Publish(1, (Gold, Picture(8)), (Coin, Text("<Image picture=\"no such picture\"/>")), ("templates/Styles/Images", Text("<Styles/>")));
        Begin();
        ChangeScene();
        Assert.Equal(8, GoldWidth);
        Assert.Equal(56, Template.Load("CoinMoveFX")!.Instantiate<Image>().Rect.Size.X);
        Assert.Equal(2, m_Lines.Count);
    }

    [Fact]
    public void WithoutAListItAsksForLengthsAndEndsEvenWhenSomeFail()
    {
        Start();
        // Only the list fails, and this lasts to the end of the test. Publishing does not bring
        // the list back, so the address for the length is put together from name and version.
        Server.Switches.Fault = request => request.Path == "/bundles" ? new Fault(FaultKind.Status500) : null;
        Manager.InitListAssets(isAdditionalAsset: false);
        List<bool> answers = [];
        Manager.PrepareDownloadAssetsMultiThread(answers.Add);
        PlayUntil(() => answers.Count > 0);
        // Lets time go by after the first answer, so that a second call of the callback would show
        // up in the list.
        Pass(3);
        Assert.Equal([false], answers);

        Publish(1, (Gold, Picture(8)));
        // -1 stands for no answer yet; a reported length of 0 ends the wait too and then fails the
        // assertion.
        long length = -1;
        AssetBundleManager.GetFileSize(AssetBundleManager.GetAssetBundleURL("ui", "", 1), (_, bytes) => length = bytes);
        PlayUntil(() => length >= 0);
        Assert.True(length > 0);

        Manager.DOWNLOAD_MULTI_TASK = true;
        Manager.StartDownloadAsync();
        PlayUntil(() => Manager.IS_DOWNLOADED, 60);
        Assert.True(Manager.IsAssetLoaded("ui"));
        m_Lines.Clear();
    }

    /// <summary>
    /// With a list, the fault is lifted before the player tries again, so the download ends and the
    /// check is no longer due. Without one the fault stays, and pressing the button leads back to
    /// the splash scene with the check still due.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhereTheGameWaitsForItsBundlesAPlayerCanTryAgainAndTheThirdTimeItStartsOver(bool hasList)
    {
        Publish(1, (Gold, Picture(8)));
        WaitForBundles();
        // && binds before ||, so /assets fails in both cases and /bundles only where there is no
        // list.
        Server.Switches.Fault = request =>
            request.Path.StartsWith("/assets") || !hasList && request.Path == "/bundles" ? new Fault(FaultKind.Status500) : null;
        Begin();
        Assert.True(SceneCheckAssets.IsDue);

        bool isOver = false;
        SceneCheckAssets.DownloadAsset(false, () => isOver = true);
        PlayUntil(() => PopupMessage.IsOpen, 60);
        if (hasList) Server.Switches.Fault = null;
        PopupMessage.getInstance().OnClickMiddle();
        Assert.False(PopupMessage.IsOpen);
        PlayUntil(() => isOver || Scenes.Current == SceneConfig.SCENE_SPLASH, 60);
        Assert.Equal((hasList, !hasList), (isOver, SceneCheckAssets.IsDue));
        m_Lines.Clear();
    }

    [Fact]
    public void WhoOnceMetAServerWithoutBundlesPlaysWithoutIt()
    {
        // The order matters: the first start meets a server that answers and has no bundles, and
        // only then does it fall silent. Although the settings say to wait, DownloadAsset must
        // then still call back.
        WaitForBundles();
        Begin();
        Server.Switches.Fault = _ => new Fault(FaultKind.Silence);
        Begin();

        bool isOver = false;
        SceneCheckAssets.DownloadAsset(false, () => isOver = true);
        PlayUntil(() => isOver, 30);
    }

    protected override void Leave()
    {
        // Log.Written belongs to the class and outlives the test; without this it would go on
        // calling Note on a finished instance.
        Log.Written -= Note;
        base.Leave();
    }

    static byte[] Text(string text) => Encoding.UTF8.GetBytes(text);

    /// <summary>
    /// Packs a picture 8 high into a zlib stream: the length of the JSON text, the text, then four
    /// zero bytes for each pixel. A width of 8 takes 8 * 8 * 4 = 256 bytes. A value of 0 or more
    /// for pixels replaces that amount but not the size which the text states.
    /// </summary>
    static byte[] Picture(int width, int pixels = -1)
    {
        byte[] about = Text($$"""{"page":[{{width}},8],"scale":1,"sprites":[[0,0,{{width}},8,4,4]]}""");
        using var packed = new MemoryStream();
        // The zlib stream writes its last bytes only when it is closed, so the writer has to end
        // before ToArray, which still works on a closed MemoryStream.
        using (var writer = new BinaryWriter(new ZLibStream(packed, CompressionLevel.Optimal)))
        {
            writer.Write(about.Length);
            writer.Write(about);
            writer.Write(new byte[pixels < 0 ? width * 8 * 4 : pixels]);
        }
        return packed.ToArray();
    }

    static void WaitForBundles() => File.WriteAllText(
        Path.Combine(Folders.Data, ServerSettings.FileName), Json.Write(new { DataFile = "../server.db", WaitForBundles = true }));

    /// <summary>
    /// Loads two different scenes, so that at least one of them differs from the scene that was
    /// current.
    /// </summary>
    static void ChangeScene()
    {
        Scenes.Load("SplashScreen");
        Frames(2);
        Scenes.Load("SceneLogin");
        Frames(2);
    }

    void Begin()
    {
        // Kept over Crash and put back before MakeReady, so that the new start meets the fault
        // from its first request.
        var fault = Server.Switches.Fault;
        Crash();
        Server.Switches.Fault = fault;
        Await(StartUp.MakeReady(), 60);
        Pass(30);
    }

    void Note(LogLevel level, string line)
    {
        if (level == LogLevel.Warning && line.Contains("bundle ")) m_Lines.Add(line);
    }

    void Publish(int version, params (string Name, byte[] Bytes)[] things) => Publish(version, 0, things);

    /// <param name="beyond">Added to where the things are said to lie.</param>
    void Publish(int version, int beyond, params (string Name, byte[] Bytes)[] things)
    {
        // A bundle is the length of the index in four bytes, the index, then the things end to
        // end. Starts count from the end of the index: things of 5 and 7 bytes start at 0 and 5.
        // beyond shifts only what the entries say, not the bytes themselves.
        var index = new MemoryStream();
        var entries = new BinaryWriter(index);
        int start = 0;
        foreach (var (name, bytes) in things)
        {
            entries.Write(name);
            entries.Write(start + beyond);
            entries.Write(bytes.Length);
            start += bytes.Length;
        }
        Publish(version, [.. BitConverter.GetBytes((int)index.Length), .. index.ToArray(), .. things.SelectMany(thing => thing.Bytes)]);
    }

    void Publish(int version, byte[] bundle)
    {
        string file = Path.Combine(Folders.Data, "made.bundle");
        File.WriteAllBytes(file, bundle);
        Server.PublishBundle("ui", version, file);
    }

    void PublishBad(int version, string fault)
    {
        // These arms spoil the content. "outside" makes the entry end 9 bytes past the bundle,
        // "endless index" claims int.MaxValue bytes of index (255, 255, 255, 127 in little-endian
        // order) and supplies one, and "inflating" packs 50 MiB of zeros where 256 bytes are due.
        // Faults of the way or the disk get a good bundle.
        Action publish = fault switch
        {
            "outside" => () => Publish(version, beyond: 9, (Gold, Picture(8))),
            "endless index" => () => Publish(version, [255, 255, 255, 127, 1]),
            "inflating" => () => Publish(version, (Gold, Picture(8, pixels: 50 << 20))),
            "no picture" => () => Publish(version, (Gold, Text("no picture"))),
            "no level" => () => Publish(version, (Level, Text("{"))),
            _ => () => Publish(version, (Gold, Picture(24))),
        };
        publish();

        FaultKind? kind = fault switch
        {
            "cut" => FaultKind.BrokenBody,
            "stalled" => FaultKind.Stall,
            "spoilt" => FaultKind.Spoil,
            "missing" => FaultKind.Status500,
            _ => null,
        };
        // Strikes only paths that carry this version, "_3/" for version 3, so the list still
        // arrives. For the other faults the rule returns null, which also replaces the rule set
        // before.
        Server.Switches.Fault = request => kind is { } one && request.Path.Contains($"_{version}/") ? new Fault(one) : null;
        if (fault != "full disk") return;

        // Whatever is written to this device finds no room.
        string folder = Path.Combine(Folders.Data, "bundles", "ui");
        // At version 1 nothing has been stored yet, and a link can only be made in a folder that
        // exists.
        Directory.CreateDirectory(folder);
        File.CreateSymbolicLink(Path.Combine(folder, "ui.new"), "/dev/full");
    }
}
