/*
 * Fills in the pet side of ScrapPopup, whose Item is the pet to be given up. The overrides tell
 * which ways are open, which texts and return rate belong to each, and which reward to preview,
 * while PetUtils works out the numbers.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;

namespace Gildrun.Meta.Pets;

/// <summary>Asks how a pet is to be given up: for good, its levels, or its last merge.</summary>
public sealed class PopupPetScrap : ScrapPopup<PopupPetScrap, PetModel>
{
    [Child] BasicPetItem m_Cell = null!;
    [Child] Label m_TxtReceive = null!;

    protected override bool MayScrap => GameConfigManager.getInstance().CF_ENABLE_SCRAP_PET;

    protected override bool CanDowngrade => PetUtils.CanDowngrade(Item.m_Rarity);

    protected override bool CanLevelDown => Item.m_Level > 1;

    protected override Possession Possession => Possession.Of(Item, DBHelper.GetPlayerEquipment().GetWorn());

    /// <summary>
    /// With no amber spent the line is empty; with 30 spent it is the warning with 30 in it.
    /// </summary>
    protected override string Loss => PetUtils.GetAmberSpent(Item) is > 0 and var amber ? Texts.Of("Pet/amber_lost", amber) : "";

    protected override string TermOf(ScrapType way) => way == ScrapType.scrap ? "Pet/scrap_pet" : base.TermOf(way);

    protected override string DescriptionOf(ScrapType way) => way switch
    {
        ScrapType.scrap => "Pet/scrap_pet_desc",
        ScrapType.leveldown => "Pet/level_down_pet_desc",
        _ => "Pet/downgrade_pet_desc",
    };

    protected override float ReturnRateOf(ScrapType way) => PetUtils.GetPetLevelDownRate(way);

    protected override void ShowItem()
    {
        m_Cell.SetPetModel(Item);
        // Whatever the label's name suggests, the number is the top level that the pet's rarity
        // allows.
        m_TxtReceive.Text = $"{PetUtils.GetPetMaxLevel(Item.m_Rarity)}";
    }

    protected override OfferData Preview(ScrapType way) => way switch
    {
        ScrapType.scrap => PetUtils.GetOfferReward_Scrap(Item),
        ScrapType.leveldown => PetUtils.GetOfferReward_LevelDown(Item),
        _ => PetUtils.GetOfferReward_Downgrade(Item),
    };
}
