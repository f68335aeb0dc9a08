/*
 * Supplies the gear-specific answers that ScrapPopup asks for when it opens, switches tabs or
 * confirms: which ways are open, what each would return and whether the piece is worn.
 */
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;

namespace Gildrun.Meta.Equipment;

/// <summary>Asks how a piece of gear is to be taken apart.</summary>
public sealed class PopupEquipmentScrap : ScrapPopup<PopupEquipmentScrap, EquipmentModel>
{
    [Child] BasicSlotItem m_Cell = null!;

    protected override bool MayScrap => GameConfigManager.getInstance().CF_ENABLE_SCRAP_EQUIPMENT;

    /// <summary>
    /// A rarity equal to its tier's own value has no steps left to take back, so the base shows its
    /// lowest-grade warning instead of a preview.
    /// </summary>
    protected override bool CanDowngrade => (int)Rarities.Tier((ItemRarity)Item.m_Rarity) != Item.m_Rarity;

    protected override bool CanLevelDown => Item.m_Level > 1;

    protected override Possession Possession => Possession.Of(Item, DBHelper.GetPlayerEquipment().GetWorn());

    protected override float ReturnRateOf(ScrapType way) => EquipmentUtils.GetLevelDownRate(way);

    protected override void ShowItem() => m_Cell.SetEquipmentModel(Item);

    protected override OfferData Preview(ScrapType way) => way switch
    {
        ScrapType.scrap => EquipmentUtils.GetOfferReward_Scrap(Item),
        ScrapType.leveldown => EquipmentUtils.GetOfferReward_LevelDown(Item),
        _ => EquipmentUtils.GetOfferReward_Downgrade(Item),
    };
}
