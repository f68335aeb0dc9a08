using System.Numerics;

namespace Gildrun.DevTools.Switches;

/// <summary>Draws many things side by side into one picture: the template DevTools/SheetNAME, whole.</summary>
public sealed class SheetSwitch : Switch
{
    const float PixelsPerUnit = 1.125f;

    protected override string Usage => "sheet controls --out FILE";

    protected override Outcome Do(Arguments arguments)
    {
        string name = arguments.Word(1) ?? throw new UsageException("The sheet is missing");
        string file = arguments.Required("out");
        var template = Template.Find($"DevTools/Sheet{name}") ?? throw new UsageException($"There is no sheet \"{name}\"");

        using var graphics = Window.OpenUnseen();
        var sheet = template.Instantiate<Rect>();
        Screen.Resize((int)(sheet.Width * PixelsPerUnit), (int)(sheet.Height * PixelsPerUnit));
        sheet.Object.LocalScale = new Vector2(PixelsPerUnit / Canvas.PixelsPerUnit);
        Stage.Step();

        Screen.Capture()?.SavePng(file);
        return new Outcome(true, new { sheet = name, file, width = Screen.Width, height = Screen.Height });
    }
}
