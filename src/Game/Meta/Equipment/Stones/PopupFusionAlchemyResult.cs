using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.Meta.Equipment;

/// <summary>The stone that a merge has made, under the three that went into it.</summary>
public sealed class PopupFusionAlchemyResult : MergeResult<PopupFusionAlchemyResult>
{
    [Child] AlchemySlotItem m_ItemResult = null!;
    [Child] Layout m_Inputs = null!;
    [Child] Gain m_MainStat = null!;

    public void Show(AlchemyStoneModel result, params AlchemyStoneModel[] inputs)
    {
        Present(Stones.NameTerm(result), (ItemRarity)result.m_Rarity, NewAbilityOf(result));
        Draw(m_ItemResult, result);
        m_Inputs.SetItems<AlchemySlotItem, AlchemyStoneModel>(inputs, Draw);
        m_MainStat.ShowMainStat(inputs[0], result);
    }

    // What only raises attack or health stands above, in the gain.
    static string? NewAbilityOf(AlchemyStoneModel stone) =>
        GameUtils.VerifyAlchemyPerk(stone.m_ListPerks?.GetEquipmentPerkModelByRarity(stone.m_Rarity))
            ? EquipmentUtils.GetNewestPerkDesc(stone)
            : null;

    static void Draw(AlchemySlotItem cell, AlchemyStoneModel stone) => cell.SetAlchemyStoneModel(stone, stone.m_EquipType);
}
