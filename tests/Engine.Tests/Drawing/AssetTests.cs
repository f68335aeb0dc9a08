/*
 * Checks how assets are found by path, gathered from templates, delivered late and decoded. The
 * tests use the pack and folder that ArtTest sets up, and some first add a file or a template of
 * their own. Those about late delivery let frames pass, so that an answer has time to arrive.
 */
namespace Gildrun.Tests.Drawing;

public sealed class AssetTests : ArtTest
{
    [Fact]
    public void OnePathAnswersOneObjectWhateverItsLetterCase()
    {
        var picture = Assets.Load<Picture>("Icons/P");
        Assert.NotNull(picture);
        Assert.Same(picture, Assets.Load<Picture>("images/icons/p"));
        Assert.Equal(new Vector2(100), picture.Size);
        Assert.Equal(["Images/Icons/P", "Images/Icons/Q"], Assets.LoadFolder<Picture>("icons").Select(one => one.Name));
    }

    [Fact]
    public void TheArtOfATemplateIsAllThatItsEffectsThrowAndItsTemplatesName()
    {
        Template.Define("Test/NamedAhead", """<Object> <Figure data="dummy"/> <Particles effect="Burst"/> </Object>""");
        // The template also names itself, so the search must not go round in circles. Spark is in
        // the answer only because Burst throws it.
        var naming = Template.Define("Test/NamingAhead", """<Sprite type="TemplateNamer" picture="P" others="NamedAhead NamingAhead"/>""");
        Assert.Equal(["Burst", "P", "Spark", "dummy"],
            Assets.SheetsOf(naming, []).Select(sheet => sheet.Name.Split('/')[^1]).Order(StringComparer.Ordinal));
    }

    [Fact]
    public void FilesAreTextsOrRecords()
    {
        Directory.CreateDirectory(Path.Combine(Folders.Assets, "Config"));
        File.WriteAllText(Path.Combine(Folders.Assets, "Config", "Waves.json"), "[3, 4]");
        // The type asked for decides whether the file comes back as raw text or parsed. The path
        // needs neither the extension nor the exact case.
        Assert.Equal("[3, 4]", Assets.Load<string>("config/waves"));
        Assert.Equal([3, 4], Assets.Load<List<int>>("Config/Waves"));
    }

    [Fact]
    public void WhatIsMissingOrOfAnotherKindIsNullAndLoggedOnce()
    {
        int lines = 0;
        void Count(LogLevel level, string line) => lines++;
        Log.Written += Count;
        // Both exist, but as another kind, and Find logs nothing about it. Of the two loads of the
        // missing picture only the first logs, which makes one line in all.
        Assert.Null(Assets.Find<FigureData>("Effects/Spark"));
        Assert.Null(Assets.Find<EffectData>("Figures/dummy"));
        Assert.Null(Assets.Load<Picture>("Icons/None"));
        Assert.Null(Assets.Load<Picture>("Icons/None"));
        Log.Written -= Count;

        Assert.Equal(1, lines);
        ExpectError("Icons/None");
    }

    [Fact]
    public void ACellShowsWhatItWantedLastWhateverArrivesLast()
    {
        var cell = Make<Sprite>();
        var late = new LateAsset<Picture>(cell, picture => cell.Picture = picture);
        var slow = new Answer<Picture?>();
        // This first wish stays open until Q has arrived, and its late answer must not replace Q.
        late.Want(slow.Task);
        late.Want("Icons/Q");
        PlayUntil(() => cell.Picture is not null);
        slow.Give(Assets.Load<Picture>("Icons/P"));
        Frames(2);
        Assert.Equal("Images/Icons/Q", cell.Picture?.Name);
    }

    [Fact]
    public void APictureThatArrivesAfterItsCellWasPooledIsDropped()
    {
        var cell = Make<Sprite>();
        new LateAsset<Picture>(cell, picture => cell.Picture = picture).Want("Icons/P");
        // The cell is put away while its picture is still on the way. Showing it again must not
        // let the old answer in.
        cell.Object.Retire();
        cell.Show();
        Frames(3);
        Assert.Null(cell.Picture);
    }

    [Fact]
    public void APngComesBackAsItWasEncodedAndRubbishIsNoPicture()
    {
        // 3 * 2 pixels of 4 bytes need 24 values. The largest is 230, so none wraps round in a
        // byte.
        var bitmap = new Bitmap(3, 2, [.. Enumerable.Range(0, 24).Select(value => (byte)(value * 10))]);
        byte[] png = bitmap.ToPng();
        Assert.Equal(bitmap.Pixels, Bitmap.Decode(png)?.Pixels);
        Assert.Equal([0xae, 0x42, 0x60, 0x82], png[^4..]);
        Assert.Equal(new Vector2(3, 2), Picture.Decode(png)?.Size);
        Assert.Null(Picture.Decode([1, 2, 3]));
    }
}

/// <summary>Names templates, as a skill names what it throws.</summary>
public sealed class TemplateNamer : Component
{
    public Template[] Others { get; set; } = [];
}
