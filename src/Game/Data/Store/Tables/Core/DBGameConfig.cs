namespace Gildrun.Data;

/// <summary>A tuned value or a balance formula, by name.</summary>
[RefreshedAs("common")]
public sealed class DBGameConfig : ConfigRow
{
    public string name = "";
    public string value = "";

    public override string getId() => name;
}
