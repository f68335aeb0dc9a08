/*
 * Takes the worn weapon and the rarest wearable one from the bag, and leads the pair through
 * wearing, raising, taking off and scrapping. The helpers open a piece's page from the bag
 * themselves, so each must leave the bag in view for the next. Results are checked against the
 * player's stored records and not against the screen.
 */
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Rewards;

namespace Gildrun.DevTools;

/// <summary>Sorts the bag, changes a piece and changes back, raises it, and scraps another.</summary>
public sealed class BagTourLeg : GearTourLeg
{
    public override async Task Go(Tour tour)
    {
        await tour.Press("btnSort");
        // Needs a worn weapon, as First throws without one; the bag must also hold a wearable
        // weapon, or MaxBy gives null and Wear cannot go on.
        var worn = HeroUtils.GetListEquipedEquipments().First(piece => piece.m_Type == EquipmentType.weapon);
        var spare = HeroUtils.GetListEquipments().Where(piece => piece.m_Type == worn.m_Type && EquipmentUtils.IsWearable(piece))
            .MaxBy(piece => piece.m_Rarity)!;

        await Wear(tour, spare);
        await Raise(tour, spare);
        // Raise has closed the page again, so it is opened anew for taking the piece off.
        await OpenPage(tour, spare);
        await tour.Press("btnUnEquip");
        await Wear(tour, worn);
        // Comes last because it destroys the spare, and by now the first weapon is worn again.
        await Scrap(tour, spare);
    }

    static async Task OpenPage(Tour tour, EquipmentModel piece)
    {
        // Pieces of one kind share the cell's name, so the uid finds the very piece.
        await tour.Press($"Item{piece.m_NameCode}", cell => cell.Get<BasicSlotItem>()?.equipmentModel?.m_Uid == piece.m_Uid);
        await tour.See<PopupEquipmentDetail>();
    }

    static async Task Wear(Tour tour, EquipmentModel piece)
    {
        await OpenPage(tour, piece);
        await tour.Press("btnEquip");
        tour.Expect(DBHelper.CheckPlayerEquipping(piece.m_Uid), "the piece to be worn");
    }

    static async Task Raise(Tour tour, EquipmentModel piece)
    {
        await OpenPage(tour, piece);
        await tour.Press("btnUpgrade");
        // Relies on the model keeping its level from before the press while the record is read
        // afresh: from 4, the record must say 5.
        tour.Expect(DBHelper.GetDBPlayerEquipmentFromDB(piece.m_Uid)?.level == piece.m_Level + 1, "one level more");
        await tour.Open<PopupUpgradeEquipmentResult>("btnMaxlevel");
        await tour.Back();
        await tour.Back();
    }

    static async Task Scrap(Tour tour, EquipmentModel piece)
    {
        await OpenPage(tour, piece);
        await tour.Open<PopupEquipmentScrap>("btnScrap");
        await tour.Press("m_ScrapTab");
        await tour.GiveUp("m_BtnScrap");
        await tour.See<PopupChestOpen2>();
        tour.Expect(DBHelper.GetDBPlayerEquipmentFromDB(piece.m_Uid) is null, "the piece to be gone");
    }
}
