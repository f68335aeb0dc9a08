namespace Gildrun.Tests.UI;

/// <summary>A test of controls, which it writes as templates.</summary>
public abstract class CanvasTest : StageTest
{
    /// <summary>The names of the buttons that did their work, of all that are listened to.</summary>
    protected List<string> Used { get; } = [];

    /// <summary>Opens a canvas around the elements and plays a frame.</summary>
    protected static SceneObject Open(string elements, string attributes = "")
    {
        var canvas = Template.Define($"Screen{Guid.NewGuid():N}", $"<Canvas {attributes}>{elements}</Canvas>")!.Instantiate();
        Frames();
        return canvas;
    }

    protected SceneObject Listen(SceneObject canvas)
    {
        foreach (var button in canvas.GetAllInChildren<Button>(includeHidden: true)) button.Click += () => Used.Add(button.Object.Name);
        return canvas;
    }

    protected static T Named<T>(string name) where T : class =>
        SceneObject.Roots.Select(root => root.FindBelow(name)).First(found => found is not null)!.Get<T>()!;

    /// <summary>Asserts a control's box as a designer gives it: from the column's upper left corner, y down.</summary>
    protected static void AssertBox(string name, float left, float top, float width, float height)
    {
        var area = Named<Rect>(name).CanvasArea;
        float[] actual = [area.Min.X + 320, 568 - area.Max.Y, area.Width, area.Height];
        Assert.Equal([left, top, width, height], actual.Select(number => MathF.Round(number, 2)));
    }

    protected static void Drag(Vector2 from, Vector2 way, int restingFrames = 0)
    {
        const int Steps = 5;
        Controls.PressPointer(from);
        Frames();
        for (int step = 1; step <= Steps; step++)
        {
            Controls.MovePointer(from + way * step / Steps);
            Frames();
        }
        Frames(restingFrames);
        Controls.ReleasePointer(from + way);
        Frames();
    }

    protected static void Tap(params Key[] keys)
    {
        foreach (var key in keys)
        {
            Controls.Tap(key);
            Frames();
        }
    }
}
