namespace Gildrun.Data.Store.Tables.Quests;

/// <summary>A daily or seasonal task of the battle pass.</summary>
public sealed class DBBattlePassTask : ConfigRow
{
    public int season;
    public string type = "";

    /// <summary>The achievement that measures it.</summary>
    public string action = "";

    /// <summary>Days from the season's start until it unlocks.</summary>
    public int dul;

    public override string getId() => $"{action}_{season}";
}
