/*
 * Draws a single popup sample or template into the file given by --out. Do looks for a sample
 * first and leaves it to Show, where SampleCamera takes the picture. Otherwise it sets up a screen
 * and a camera, has Place put the template into the scene, and steps the stage for the wanted time
 * before it captures the screen.
 */
using System.Numerics;

namespace Gildrun.DevTools;

/// <summary>Draws one popup's sample into a picture, or one template: a screen, a control, or a thing of the world.</summary>
public sealed class ShowSwitch : Switch
{
    const float UsualSeconds = 1;
    const int Seed = 1;

    static readonly Color s_Background = Color.FromHex(0x6f8f6a);

    protected override string Usage =>
        $"show SAMPLE|TEMPLATE --out FILE [--width PIXELS] [--height PIXELS] [--seconds S] [--zoom TIMES] {SampleCamera.Options}";
    protected override string Purpose => "draws one popup as its sample fills it, or one template";

    protected override Outcome Do(Arguments arguments)
    {
        string path = arguments.Word(1) ?? throw new UsageException("The template is missing");
        string file = arguments.Required("out");
        if (PopupSamples.Find(path) is { } sample) return Show(sample, file, arguments);
        // An unknown template is a failed outcome and not a misuse, so it is reported without the
        // usage lines, and before a window is opened.
        if (Template.Load(path) is not { } template)
            return new Outcome(false, new { template = path, error = "There is no such template" });

        using var graphics = Window.OpenUnseen();
        App.MakeRepeatable(Seed);
        Screen.Resize(arguments.Number("width", Screen.UsualWidth), arguments.Number("height", Screen.UsualHeight));
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Background = s_Background;
        // Zoom divides the height that the camera sees: at 2 it takes in half as much of the
        // world, and things look twice as large.
        camera.HalfHeight = Camera.UsualHalfHeight / arguments.Number("zoom", 1f);

        Place(template);
        float seconds = arguments.Number("seconds", UsualSeconds);
        // The first frame is stepped whatever the time, so --seconds 0 still has something to
        // capture.
        for (int frame = 0; frame == 0 || frame * Stage.UsualFrame < seconds; frame++) Stage.Step();

        Screen.Capture()?.SavePng(file);
        return new Outcome(true, new { template = template.Path, file, width = Screen.Width, height = Screen.Height });
    }

    static Outcome Show(Sample sample, string file, Arguments arguments)
    {
        using var graphics = Window.OpenUnseen();
        int width = arguments.Number("width", Screen.UsualWidth), height = arguments.Number("height", Screen.UsualHeight);
        var picture = SampleCamera.Shoot(sample, arguments, width, height);
        picture?.SavePng(file);
        return new Outcome(picture is not null, new { sample = sample.Name, file, width = picture?.Width, height = picture?.Height });
    }

    // A control needs a canvas to be seen on.
    static void Place(Template template)
    {
        // Three cases: a control without a canvas goes under a new one, a template that brings its
        // own canvas gets no parent, and one without a Rect is placed at the world's origin.
        var canvas = template.Has<Rect>() && !template.Has<Canvas>() ? new SceneObject("Canvas").Add<Canvas>().Object : null;
        (template.Has<Rect>() ? template.Instantiate(canvas) : template.Instantiate(Vector2.Zero)).Show();
    }
}
