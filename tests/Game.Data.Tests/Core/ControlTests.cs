/*
 * Checks pictures fetched from addresses, their cache, and smaller controls such as labels,
 * buttons, placed rectangles and the frame monitor. The constructor puts a handler in place of the
 * network that makes a PNG from the address itself and notes each request in m_Asked. Tests load
 * through RemoteImage or ImageCache and compare the picture's name, which is its address, or its
 * size. A test that needs other answers sets a handler of its own.
 */
using System.Numerics;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class ControlTests : GameTest
{
    const string Host = "https://pictures.example/";

    readonly List<string> m_Asked = [];

    // The address says how wide the picture is, and how many seconds it takes.
    public ControlTests() => Http.Handler = request =>
    {
        m_Asked.Add(request.Url);
        // The part after Host must be two whole numbers: "41/0" is a picture 41 wide that comes at
        // once, "10/2" one of 10 that takes two seconds.
        int[] numbers = [.. request.Url[Host.Length..].Split('/').Select(int.Parse)];
        return new HttpResponse(200, new Bitmap(numbers[0], 8, new byte[numbers[0] * 8 * 4]).ToPng()) { Delay = numbers[1] };
    };

    static RemoteImage NewImage() => new SceneObject("Banner").Add<RemoteImage>();

    [Fact]
    public void SpritesAndButtonsTakeThePictureOfTheirAddress()
    {
        // The button and the ground find their addresses in these rows, so the rows have to exist
        // before the two are made.
        DBHelper.AddNewItem(new DBGameConfig { id = 9001, name = "main_button_img", value = Host + "41/0" });
        DBHelper.AddNewItem(new DBGameConfig { id = 9002, name = "loop_bg_ic", value = Host + "42/0" });
        var sprite = new SceneObject("Sign").Add<RemoteSprite>();
        sprite.url = Host + "40/0";
        var (button, ground) = (new SceneObject("Play").Add<MainButton>(), new SceneObject("Ground").Add<LoopIconBG>());
        Seconds(1);

        Picture?[] shown = [sprite.Get<Sprite>()?.Picture, button.Get<Image>()?.Picture, ground.Get<Image>()?.Picture];
        Assert.Equal([Host + "40/0", Host + "41/0", Host + "42/0"], shown.Select(picture => picture?.Name));
        Assert.NotEqual(default, ground.Get<Image>()?.Scroll ?? default);
    }

    [Fact]
    public void ADownloadedButtonPictureStretchesBetweenTheBordersOfTheOneItReplaces()
    {
        // Host alone carries no numbers, which the usual handler could not parse.
        Http.Handler = _ => new HttpResponse(200, new Bitmap(300, 200, new byte[300 * 200 * Bitmap.BytesPerPixel]).ToPng());
        var (remote, own) = (NewImage(), Assert.IsType<Picture>(Assets.Find<Picture>("row/plain")));
        remote.OwnPicture = own;
        remote.LoadImageFromURL(Host, inheritBorder: true);
        Seconds(1);

        var shown = Assert.IsType<Picture>(remote.Get<Image>()?.Picture);
        // Size less middle is what the borders take up. It must equal that of the replaced picture
        // although the new one has a size of its own.
        Assert.Equal((Host, true, own.Size - own.Middle.Size), (shown.Name, shown.IsSliced, shown.Size - shown.Middle.Size));
    }

    [Fact]
    public void OnlyTheLastAddressIsShownButBothAreKept()
    {
        var remote = NewImage();
        remote.LoadImageFromURL(Host + "10/2");
        // This picture comes after one second, the first after two. The late arrival must not
        // replace it on screen but still goes into the cache.
        remote.LoadImageFromURL(Host + "20/1");
        Seconds(3);
        Assert.Equal(Host + "20/1", remote.Get<Image>()?.Picture?.Name);

        Crash();
        Platform.Reachable = false;
        bool shown = false;
        // Offline and with no frame played, the answer can only come from the cache, and within
        // the call. The picture is 10 wide, so minSize does not hold back what is already stored.
        NewImage().LoadImageFromURL(Host + "10/2", minSize: 500, ok => shown = ok);
        Assert.True(shown);
    }

    [Fact]
    public void APictureThatIsTooSmallLeavesTheImagesOwn()
    {
        var remote = NewImage();
        GameUtils.LoadImageOrUrl(remote.Object, "Images/UI/icon_gold", "");
        bool? shown = null;
        remote.LoadImageFromURL(Host + "50/0", minSize: 100, ok => shown = ok);
        PlayUntil(() => shown is not null);

        Assert.False(shown);
        Assert.Same(GameUtils.LoadImage("Images/UI/icon_gold"), remote.Get<Image>()?.Picture);
        // A refused picture is not stored either; from the cache it would be shown the next time.
        Assert.Null(MyUtils.LoadImageCache(Host + "50/0"));
    }

    /// <summary>Any player can name one as his own: a megabyte that unpacks to a gigabyte would stop the game of whoever sees him.</summary>
    [Fact]
    public void APictureFromElsewhereIsNoLargerThanATextureOfTheGames()
    {
        Assert.Equal(2048, Await(ImageCache.Fetch(Host + "2048/0"))?.Size.X);
        // The limit itself is allowed, and one pixel more gives null.
        Assert.Null(Await(ImageCache.Fetch(Host + "2049/0")));
    }

    [Fact]
    public void ADamagedCacheFileIsFetchedAgain()
    {
        // The cache names its files by the MD5 sum of the address, so this lands just where the
        // picture would be looked up.
        Files.Replace(Path.Combine(Folders.Data, "CachedImages", MyUtils.Md5Sum(Host + "30/0")), "no picture"u8);

        Assert.NotNull(Await(ImageCache.Fetch(Host + "30/0")));
        Assert.Single(m_Asked);
        Assert.Equal(30, MyUtils.LoadImageCache(Host + "30/0")?.Width);
    }

    [Fact]
    public void ThePicturesWantedFromTheStartAreFetchedOnceInAnInstallation()
    {
        // The server inside answers its own addresses from now on, so the handler has to come after it.
        _ = ServerLink.Current;
        List<string> asked = [];
        Http.Handler = request =>
        {
            asked.Add(Path.GetFileName(request.Url));
            return new HttpResponse(404, []);
        };
        ImageCacheMgr.LoadCache();
        Seconds(1);
        // The first round got only 404 answers, and still the second must not ask again: what
        // counts is having asked, not having received.
        ImageCacheMgr.LoadCache();
        Seconds(1);

        Assert.Equal(["hank.png", "jenny.png"], asked);
    }

    [Fact]
    public void LabelsFollowTheLanguageAndButtonsSound()
    {
        var label = new SceneObject("Caption").Add<Label>();
        label.Term = "Common/cancel";
        // The term is set before the language changes, so the label has to follow the change by
        // itself.
        LanguageUtils.SetLanguage("pt");
        Assert.Equal("Cancelar", label.Text);

        var tab = new SceneObject("Tab").Add<Button>();
        // Three presses, three sounds: a plain button clicks, one with a SoundButton of kind Tab
        // uses the popup's sound, and the look "off" turns even that into a refusal.
        tab.Press();
        tab.Object.Add<SoundButton>().m_ButtonSoundType = ButtonSoundType.Tab;
        tab.Press();
        tab.Look = "off";
        tab.Press();
        Assert.Equal(["Sounds/sfx_click", "Sounds/sfx_popup", "Sounds/sfx_refuse"], Sound.Playing.Select(voice => voice.Clip?.Name));
    }

    [Fact]
    public void AControlIsLaidOverAnotherUnderAScaledParent()
    {
        var target = new SceneObject("Target").Add<Rect>();
        target.Size = new Vector2(100, 40);
        target.Offset = new Vector2(30, -20);
        // The parent doubles its children, so the cover needs a size of 50 by 20 to lie over 100
        // by 40.
        var cover = new SceneObject("Cover", new SceneObject("Zoomed") { LocalScale = new Vector2(2) }).Add<Rect>();

        MyUtils.FitTo(cover, target);
        Assert.Equal(target.CanvasArea, cover.CanvasArea);
    }

    [Fact]
    public void AControlIsBroughtToAPointOfTheScreen()
    {
        var parent = new SceneObject("Panel").Add<Rect>();
        parent.Size = new Vector2(200, 100);
        parent.Offset = new Vector2(40, 10);
        var child = new SceneObject("Mark", parent.Object).Add<Rect>();
        // Anchored away from the middle of a parent that is itself moved, so both have to go into
        // the offset. ToPixels then leads back to the same point of the screen.
        child.AnchorMin = child.AnchorMax = new Vector2(0.25f, 0.5f);

        child.Offset = MyUtils.ScreenPointToAnchoredPosition(new Vector2(300, 700), parent, child);
        Assert.Equal(new Vector2(300, 700), Canvas.ToPixels(child.CanvasCenter));
    }

    [Fact]
    public void TheTestersMonitorCountsSlowFrames()
    {
        Constants.TEST_MODE = true;
        Seconds(1);
        var monitor = MyMiniProfiler.getInstance();
        monitor.StartCollectData();
        Seconds(1);
        Assert.Equal((0, 0), (monitor.m_CountLowFPS, monitor.m_CountWarningFPS));

        // Steps of 0.05 seconds are 20 frames a second. The range leaves room for a monitor that
        // does not count each of them as slow.
        for (int frame = 0; frame < 20; frame++) Stage.Step(0.05f);
        Assert.InRange(monitor.m_CountLowFPS, 10, 20);
    }
}
