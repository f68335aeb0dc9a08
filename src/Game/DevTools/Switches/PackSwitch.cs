using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>
/// The build's last step: checks the content that names the game's own classes and what the code calls by name, and compiles the tables.
/// </summary>
public sealed class PackSwitch : Switch
{
    protected override string Usage => "pack --content DIR --code DIR";
    protected override string Purpose => "the build's last step: compiles the tables and checks the templates";

    protected override Outcome Do(Arguments arguments)
    {
        string content = Path.GetFullPath(arguments.Required("content"));
        var mistakes = Template.CheckAll().ConvertAll(mistake => mistake.Describe(Path.Combine(content, "templates")));
        if (DBService.IsOpen) mistakes.Add($"{content}: error : a component reads the tables as it is made, and on a new machine there are none yet");
        mistakes.AddRange(EnemyCodeCheck.Of(Path.Combine(content, "enemy-codes.json")));
        mistakes.AddRange(BossesWithoutTemplate());
        mistakes.AddRange(TablePacker.Pack(Path.Combine(content, "tables"), Path.Combine(Folders.Assets, DBService.DB_FILE_NAME)));
        mistakes.AddRange(CodeWordCheck.InFolder(Path.GetFullPath(arguments.Required("code"))));
        mistakes.ForEach(Console.Error.WriteLine);
        return new Outcome(mistakes.Count == 0, new { templates = Template.All.Count(), mistakes = mistakes.Count });
    }

    // A player's run passes over such a boss, and is then won without a fight.
    static IEnumerable<string> BossesWithoutTemplate() => Enum.GetValues<BossNameCode>()
        .Where(code => code != BossNameCode.None && GameUtils.LoadPrefabBoss(code) is null)
        .Select(code => $"{nameof(BossNameCode)}: error : {code} has no template");
}
