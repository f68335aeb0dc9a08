/*
 * Lists samples of the alchemy circle, its stones and their fusion. FillCircle creates, stores and
 * equips four stones as a Prepare step, and the open actions then find them through Worn. The
 * fusion panel instead picks from the stones that the player of world 20 owns, and the result
 * popup gets stones made on the spot.
 */
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Rules;
using static Gildrun.Data.AlchemySlotType;
using static Gildrun.Data.ItemRarity;

namespace Gildrun.DevTools;

sealed class StoneSamples : PopupSamples
{
    protected override Sample[] Samples =>
    [
        Of<PopupAlchemy>() with { World = 20, Prepare = FillCircle },
        Of<PopupAlchemy>() with { Variant = "Empty" },
        Of<PopupAlchemyStoneDetail>(() => PopupAlchemyStoneDetail.OpenAsync(Worn[0], showActionBtn: true)) with { Prepare = FillCircle },
        Of<PopupEquipAlchemyStone>(popup => popup.ShowItem(ATK_Slot_1, Worn[0].m_Uid)) with { World = 20, Prepare = FillCircle },
        Of<PopupEquipAlchemyStone>(popup => popup.ShowItem(HP_Slot_3, Worn[^1].m_Uid)) with { Variant = "Lesser", Prepare = FillCircle },
        Of<PopupEquipAlchemyStone>(popup => popup.ShowItem(HP_Slot_1, "")) with { Variant = "Empty" },
        Of<PanelAlchemyItem>() with { World = 20, Prepare = FillCircle },
        Of<PanelAlchemyFuse>() with { World = 20 },
        Of<PanelAlchemyFuse>(ChooseSet) with { Variant = "Ready", World = 20 },
        Of<PopupFusionAlchemyResult>(popup => popup.Show(Stone(Legendary), Stone(Epic_2), Stone(Epic_2), Stone(Epic_2)))
            with { Seconds = 2 },
    ];

    /// <summary>
    /// Read anew at each use, inside the open actions, so it sees what Prepare has equipped.
    /// Without FillCircle, a new player's list has no first stone to index.
    /// </summary>
    static List<AlchemyStoneModel> Worn => DBHelper.GetListEquippedAlchemyStonesWithoutNull();

    /// <summary>
    /// Unlike Wear, this neither adds the stone to the player's items nor equips it.
    /// </summary>
    static AlchemyStoneModel Stone(ItemRarity rarity) => DBHelper.GetPlayerAlchemyStoneFromDB(StoneShare.NewStone("DrakeStone", rarity))!;

    static void FillCircle()
    {
        Wear("ArrowStone", Legendary, ATK_Slot_1);
        Wear("DrakeStone", Epic, ATK_Slot_2);
        Wear("HeartStone", Epic_1, HP_Slot_2);
        Wear("ShieldStone", Rare, HP_Slot_3);
    }

    static void Wear(string name, ItemRarity rarity, AlchemySlotType socket)
    {
        var row = StoneShare.NewStone(name, rarity);
        // The row joins the player's items before it is equipped.
        DBHelper.AddNewItem(row);
        OfflineLogic.DoEquip(DBHelper.GetPlayerAlchemyStoneFromDB(row)!, socket);
    }

    static void ChooseSet(PanelAlchemyFuse panel)
    {
        panel.Show();
        // Take yields fewer stones if the player has less than a full set, and the panel would
        // then not be ready.
        foreach (var stone in MergeOrder.Stones(DBHelper.GetListPlayerAlchemyItems()).Take(EquipmentUtils.SetSize))
            panel.OnSelectItem(stone);
    }
}
