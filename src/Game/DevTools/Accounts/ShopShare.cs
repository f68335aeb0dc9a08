using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>Keys, skip tokens and a selection chest, from the second world on. Nothing is bought yet.</summary>
public sealed class ShopShare : ReachShare
{
    public override void Give(Reach reach)
    {
        if (reach.World < 2) return;

        var state = DBHelper.State;
        state.keys["silver"] = 3;
        state.keys["gold"] = 1;
        state.skip_ads_token = 2;
        state.SetChestSelectByRarity(ChestSelectItemType.Equipment, ItemRarity.Rare, 1);
    }
}
