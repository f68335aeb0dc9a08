namespace Gildrun.Data;

/// <summary>An extra that follows a purchase; the row "default" serves every product without its own.</summary>
public sealed class DbPurchaseReward : ConfigRow
{
    public string iap_id = "";

    /// <summary>0: the first entry; 1: one at random; 2: all, one after another.</summary>
    public int type;

    public int delay;
    public string reward_list = "";

    public override string getId() => iap_id;
}
