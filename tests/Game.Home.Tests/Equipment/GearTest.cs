/*
 * Gives the gear tests their common ground: pieces to own, the way to the tab, and the bag's cells
 * as a player reads them.
 */
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using static Gildrun.Data.ItemRarity;

namespace Gildrun.Tests;

/// <summary>A test of the gear's tab and of what opens from it.</summary>
public abstract class GearTest : HomeTest
{
    /// <summary>
    /// Sorted from top to bottom and then from left to right, so Bag[0] is the first cell on the
    /// screen. It throws unless exactly one list exists, so the tab must be open.
    /// </summary>
    protected static List<BasicSlotItem> Bag => [.. SceneObject.FindAll<PanelListEquipments>().Single().Object.GetAllInChildren<BasicSlotItem>()
        .Where(cell => cell.IsLive)
        .OrderByDescending(cell => cell.Object.Position.Y).ThenBy(cell => cell.Object.Position.X)];

    protected static DBPlayerEquipmentItem Own(string name, ItemRarity rarity = Common, int level = 1)
    {
        var row = GearShare.NewPiece(name, rarity, level);
        // Marked as new, like a piece just won.
        row.onNew = 1;
        DBHelper.AddNewItem(row);
        return row;
    }

    protected static void OpenTab()
    {
        // Unlocked before the home is built, so that its tab can be pressed.
        GameFeaturesUtils.SetUnlockFeature(GameFeature.Loadout);
        GoHome();
        Press("BtnLoadout");
    }
}
