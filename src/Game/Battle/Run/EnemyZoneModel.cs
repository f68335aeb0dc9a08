using Gildrun.Config;

namespace Gildrun.Battle.Run;

/// <summary>One round of a level, held as its JSON text.</summary>
public sealed class EnemyZoneModel
{
    public List<GachaRate<EXPItem>> m_EXPDropChance = [];

    string m_Text = "{}";

    /// <summary>False when the text is no JSON object.</summary>
    public bool ParseData(string text)
    {
        m_Text = text;
        return Json.Read<Dictionary<string, object>>(text) is not null;
    }

    public string ConvertToJSON() => m_Text;
}
