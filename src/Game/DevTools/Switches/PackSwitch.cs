using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>
/// The build's last step: checks the content that names the game's own classes and the texts that the code names, and compiles the tables.
/// </summary>
public sealed class PackSwitch : Switch
{
    protected override string Usage => "pack --content DIR --code DIR";

    protected override Outcome Do(Arguments arguments)
    {
        string content = Path.GetFullPath(arguments.Required("content"));
        var mistakes = Template.CheckAll().ConvertAll(mistake => mistake.Describe(Path.Combine(content, "templates")));
        mistakes.AddRange(TablePacker.Pack(Path.Combine(content, "tables"), Path.Combine(Folders.Assets, DBService.DB_FILE_NAME)));
        mistakes.AddRange(TextKeyCheck.InFolder(Path.GetFullPath(arguments.Required("code"))));
        mistakes.ForEach(Console.Error.WriteLine);
        return new Outcome(mistakes.Count == 0, new { templates = Template.All.Count(), mistakes = mistakes.Count });
    }
}
