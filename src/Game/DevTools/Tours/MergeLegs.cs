/*
 * Two legs that merge things, gear and alchemy stones, through the shared MergeBothWays. The
 * caller opens the merge page first and passes its selection and a way to list what is owned;
 * success is judged by that list getting shorter. StoneLeg first takes one socket through
 * equipping, replacing, emptying and filling again.
 */
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>A merge of gear by hand, and then merge-all.</summary>
public sealed class MergeLeg : GearTourLeg
{
    public override async Task Go(Tour tour)
    {
        await tour.Open<PanelFuse>("btnMerge");
        await MergeBothWays<EquipmentModel, PopupFusionResult>(
            tour, PanelFuse.getInstance().Selection, DBHelper.GetList<DBPlayerEquipmentItem>);
    }

    /// <summary>From the open page: fills its places with the first things that fit, merges them, and merges all the rest.</summary>
    internal static async Task MergeBothWays<TItem, TResult>(Tour tour, ListFuseSlot<TItem> selection, Func<IReadOnlyList<PlayerRow>> owned)
        where TItem : OwnedItemModel where TResult : Popup
    {
        int before = owned().Count;
        for (int place = 0; place < selection.Count; place++)
        {
            // Searched anew for each place, so statuses changed by the last press count. The
            // largest Y wins, then the smallest X: of (3, 5), (0, 5) and (0, 2), the keys are (-5,
            // 3), (-5, 0) and (-2, 0), so (0, 5) is taken.
            var cell = SceneObject.FindAll<FuseWrapper<TItem>>()
                .Where(cell => cell.IsLive && cell.Status == ItemFuseStatus.Default)
                .MinBy(cell => (-cell.Object.Position.Y, cell.Object.Position.X));
            // With no fitting cell the name becomes a plain description of what was wanted.
            // Comparing the object keeps a namesake from being pressed.
            await tour.Press(cell?.Object.Name ?? "a cell that fits", control => control.Object == cell?.Object);
        }
        await tour.GiveUp("btnFuse");
        await tour.See<TResult>();
        tour.Expect(owned().Count < before, "fewer things after a merge");
        await tour.Back();

        // Counted again, since the first merge has already lowered the number. If 10 became 8, a
        // check against 10 would pass even when merge-all did nothing.
        before = owned().Count;
        await tour.GiveUp("btnMergeAll");
        await tour.See<PopupChestOpen2>();
        tour.Expect(owned().Count < before, "fewer things after merging all");
    }
}

/// <summary>A stone goes into the circle, is replaced and taken out; the list is sorted; stones are merged.</summary>
public sealed class StoneLeg : GearTourLeg
{
    static int Worn => DBHelper.GetListEquippedAlchemyStonesWithoutNull().Count;

    public override async Task Go(Tour tour)
    {
        await tour.Open<PopupAlchemy>("m_BtnAlchemy");
        await PressSocket(tour);
        await tour.See<PopupEquipAlchemyStone>();
        await tour.Open<PopupAlchemy>("m_EquipBtn");
        // The socket is filled now, so the same press leads to the stone's detail instead of the
        // list to choose from.
        await PressSocket(tour);
        await tour.See<PopupAlchemyStoneDetail>();
        await tour.Open<PopupEquipAlchemyStone>("btnReplace");
        await tour.Open<PopupAlchemy>("m_EquipBtn");
        // Still one after the replacement: the new stone must take the old one's place.
        tour.Expect(Worn == 1, "one stone in the circle");
        await PressSocket(tour);
        await tour.Open<PopupAlchemy>("btnUnequip");
        tour.Expect(Worn == 0, "an empty circle");
        await PressSocket(tour);
        await tour.Open<PopupAlchemy>("m_EquipBtn");

        await tour.Open<PanelAlchemyItem>("m_MyStonesBtn");
        await tour.Press("btnSort");
        await tour.Back();
        await tour.Open<PanelAlchemyFuse>("m_MergeBtn");
        await MergeLeg.MergeBothWays<AlchemyStoneModel, PopupFusionAlchemyResult>(
            tour, PanelAlchemyFuse.getInstance().Selection, DBHelper.GetList<DBPlayerAlchemyStoneItem>);
    }

    // A cell is named after its stone.
    static Task PressSocket(Tour tour)
    {
        // Found by its fixed slot on each call, because the cell's name changes with the stone.
        // The object is compared too, as another control may bear the same name.
        var cell = SceneObject.FindActive("SlotAlchemyATK1")!.Children[0];
        return tour.Press(cell.Name, control => control.Object == cell);
    }
}
