/*
 * Makes one picture of many things and saves it to the file given by --out. Do opens an unseen
 * window and fixes the seed before anything is drawn, then takes one of two ways. A name that
 * stands for a ContactSheet goes to DrawArt, which lets the sheet draw the chosen names; any other
 * is looked up by DrawTemplate as a template and captured from the screen.
 */
using System.Numerics;

namespace Gildrun.DevTools;

/// <summary>Draws many things side by side into one picture: all the art of a kind, or the template DevTools/SheetNAME, whole.</summary>
public sealed class SheetSwitch : Switch
{
    const float PixelsPerUnit = 1.125f;
    const int Seed = 1;

    static readonly Dictionary<string, ContactSheet> s_Art = new()
    {
        ["figures"] = new FigureSheet(),
        ["icons"] = new IconSheet(),
        ["effects"] = new EffectSheet(),
    };

    protected override string Usage =>
        $"sheet controls|popups|{string.Join('|', s_Art.Keys)} --out FILE [--only WORD] [--width W --height H] {SampleCamera.Options}";
    protected override string Purpose => "draws many of a kind on one picture";

    protected override Outcome Do(Arguments arguments)
    {
        string name = arguments.Word(1) ?? throw new UsageException("The sheet is missing");
        string file = arguments.Required("out");

        // Controls read a player and may change him, so the real one is kept out of it.
        Folders.Data = Path.Combine(Folders.Data, "sheets");
        using var graphics = Window.OpenUnseen();
        App.MakeRepeatable(Seed);
        // The popup sheet takes its cell size and camera options from the command line, so it is
        // made here and not kept in s_Art.
        var art = name == "popups" ? new PopupSheet(arguments) : s_Art.GetValueOrDefault(name);
        var picture = art is not null ? DrawArt(art, arguments.Text("only") ?? "") : DrawTemplate(name);
        picture?.SavePng(file);
        return new Outcome(picture is not null, new { sheet = name, file, width = picture?.Width, height = picture?.Height });
    }

    static Bitmap? DrawArt(ContactSheet art, string word)
    {
        // Without --only the word is empty, which every name contains, so the whole sheet is
        // drawn.
        string[] names = [.. art.Names.Where(name => name.Contains(word, StringComparison.OrdinalIgnoreCase))];
        return names.Length > 0 ? art.Draw(names) : throw new UsageException($"No name on this sheet contains \"{word}\"");
    }

    static Bitmap? DrawTemplate(string name)
    {
        var template = Template.Find($"DevTools/Sheet{name}") ?? throw new UsageException($"There is no sheet \"{name}\"");
        var sheet = template.Instantiate<Rect>();
        // A sheet of 800 by 400 units gets a screen of 900 by 450 pixels; the cast cuts off any
        // fraction.
        Screen.Resize((int)(sheet.Width * PixelsPerUnit), (int)(sheet.Height * PixelsPerUnit));
        sheet.Object.LocalScale = new Vector2(PixelsPerUnit / Canvas.PixelsPerUnit);
        Stage.Step();
        return Screen.Capture();
    }
}
