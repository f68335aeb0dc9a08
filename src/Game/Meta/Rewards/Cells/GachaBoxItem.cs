using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Rules;

namespace Gildrun.Meta.Rewards;

/// <summary>Previews a box or a bundle as a row of reward cells. A box that draws by chance shows one roll.</summary>
public sealed class GachaBoxItem : Component
{
    /// <summary>A box to show from the start.</summary>
    public string gachaBoxId = "";

    [Child] SceneObject layoutHolder = null!;

    public void ShowGachaBox(string boxId) => ShowGachaBox(DBHelper.GetListGachaBox(boxId));

    /// <summary>A box that has a picture of its own is not previewed.</summary>
    public void ShowGachaBox(List<DBGachaBox> rows)
    {
        if (rows.Exists(row => !string.IsNullOrEmpty(row.icon))) layoutHolder.Hide();
        else ShowOfferData(GachaManager.OpenGachaBox(rows));
    }

    /// <summary>What a row of the shop sells: its box, or the piece of the fuse offer.</summary>
    public void ShowContents(DBShopItem row)
    {
        if (OfferFuseMgr.Of(row) is { } fuse) ShowOfferData(fuse.GetOfferData());
        else ShowGachaBox(row.box);
    }

    public void ShowOfferData(OfferData? offerData)
    {
        layoutHolder.Show();
        OfferMgr.ShowReturnList(offerData, layoutHolder);
    }

    /// <summary>The id of a box, or a reward as the pass spells it: "Ruby:100".</summary>
    public void ShowRewardString(string? reward)
    {
        if (string.IsNullOrEmpty(reward)) return;

        if (DBHelper.GetListGachaBox(reward) is { Count: > 0 } rows) ShowGachaBox(rows);
        else ShowOfferData(GachaManager.GetBPOffer(reward));
    }

    protected override void OnCreate()
    {
        if (gachaBoxId != "") ShowGachaBox(gachaBoxId);
    }
}
