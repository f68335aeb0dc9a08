namespace Gildrun.Tests.Drawing;

public sealed class ViewTests : ArtTest
{
    [Fact]
    public void TheWorldIsDrawnByLayerThenOrderThenDepthThenAge()
    {
        var onTop = MakeSprite(sprite => (sprite.SortingLayer, sprite.Order) = (SortingLayer.Entity, -50));
        var near = MakeSprite(sprite => (sprite.Order, sprite.Stands, sprite.Position) = (100, true, new Vector2(0, -1)));
        var far = MakeSprite(sprite => (sprite.Order, sprite.Stands, sprite.Position) = (100, true, new Vector2(0, 1)));
        var (older, younger) = (MakeSprite(), MakeSprite());
        older.Hide();
        older.Show();
        Assert.Equal([older, younger, far, near, onTop], Drawn());

        older.Order = 101;
        Assert.Equal([younger, far, near, older, onTop], Drawn());
    }

    [Fact]
    public void WhatIsOutOfViewGoneOrUnderACanvasIsLeftOut()
    {
        MakeSprite(sprite => sprite.Position = new Vector2(50, 0));
        MakeSprite().Object.Destroy();
        var moving = MakeSprite();
        moving.Object.SetParent(Make<Pane>().Object);
        Assert.Empty(Drawn());

        moving.Object.SetParent(null);
        Assert.Equal([moving], Drawn());
    }

    [Fact]
    public void UnderACanvasAnArtUnitIsAUnit()
    {
        var figure = MakeFigure();
        figure.Object.SetParent(Make<Pane>().Object);
        AssertNear(new Vector2(150, 150), figure.BonePosition("hand"));
    }

    [Fact]
    public void AWideWindowHasABorderAndTheCameraIsSetUpAnew()
    {
        var camera = Make<Camera>(camera => (camera.HalfHeight, camera.Position) = (4, new Vector2(10, 0)));
        int setUps = 0;
        camera.SetUp += () => setUps++;
        Screen.Resize(2000, 800);

        Assert.Equal((new Vector2(600, 800), 1), (Screen.Size, setUps));
        AssertNear(new Vector2(7, 4), camera.ScreenToWorld(Screen.FromWindow(700, 0)));
        AssertNear(new Vector2(600, 0), camera.WorldToScreen(new Vector2(13, -4)));

        // A pixel more than 3:4 is no border, but belongs to the view.
        Screen.Resize(519, 691);
        Assert.Equal(519, Screen.Width);
    }

    [Fact]
    public void ThePlayersBurningGroundIsTheFainterTheMoreOfItIsInView()
    {
        var (one, list) = (MakeFigure(), new DrawList());
        one.Order = Orders.OwnGroundEffects;
        float size = one.Bulk * 10;
        Assert.Equal(1, Opacity());

        for (int count = 0; count < 50; count++) MakeFigure().Order = Orders.OwnGroundEffects;
        Assert.InRange(Opacity(), 0.2f, 0.5f);

        float Opacity()
        {
            list.Gather(Area.Around(Vector2.Zero, new Vector2(size)));
            return MathF.Min(1, list.OpacityOf(one, 0.6f));
        }
    }

    static Sprite MakeSprite(Action<Sprite>? prepare = null)
    {
        var sprite = Make(prepare);
        sprite.Picture = Assets.Load<Picture>("Icons/P");
        return sprite;
    }

    static List<Drawable> Drawn()
    {
        var list = new DrawList();
        list.Gather(Area.Around(Vector2.Zero, new Vector2(10)));
        return [.. Enumerable.Range(0, list.Count).Select(index => list[index].Drawable)];
    }

    sealed class Pane : Overlay
    {
        public override int DrawOrder => 0;

        protected internal override void Draw(Painter painter) { }
    }
}
