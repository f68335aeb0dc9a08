/*
 * Fills the popup of a finished merge: Show looks up the perk for the result's rarity, gives
 * picture, rarity and perk text to the inherited Present, then fills the result's cell, the inputs
 * and the two gains from main to result.
 */
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Rewards;

namespace Gildrun.Meta.Pets;

/// <summary>The pet that a merge has made, under those that went into it.</summary>
public sealed class PopupFusionPetResult : MergeResult<PopupFusionPetResult>
{
    [Child] BasicPetItem m_ItemResult = null!;
    [Child] Layout m_Inputs = null!;
    [Child] Gain m_MaxLevel = null!;
    [Child] Gain m_MainStat = null!;

    public void Show(PetModel result, PetModel main, params PetModel?[] materials)
    {
        var perk = result.m_ListPerks?.GetEquipmentPerkModelByRarity(result.m_Rarity);
        Present($"Pet/{result.m_Namecode}", (ItemRarity)result.m_Rarity, perk is null ? null : EquipmentUtils.GetEquipmentPerkDesc(perk));
        m_ItemResult.SetPetModel(result);
        // Null materials are dropped and the main pet comes first, so a place left empty in the
        // merge gets no cell.
        m_Inputs.SetItems(materials.OfType<PetModel>().Prepend(main), (BasicPetItem cell, PetModel pet) => cell.SetPetModel(pet));
        PetGains.Show(m_MaxLevel, m_MainStat, main, result);
    }
}
