namespace Gildrun.Data.Store.Tables.Quests;

/// <summary>The look of a battle-pass season.</summary>
public sealed class BPSeasonData
{
    public string top_img = "";
}
