/*
 * Describes the home door to the merge offer, with the look of the equipped weapon, or none if
 * there is no weapon. Its time reads 0 when no row applies, and its badge shows while a prize is
 * earned but unclaimed.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;

namespace Gildrun.Meta.Offers;

/// <summary>The offer of a merge, with the picture of the player's weapon.</summary>
static class MergeOfferDoor
{
    public static HomeDoor Row => new(GameFeature.None, DoorPlace.Offer, "btnOfferMerge")
    {
        Cell = 8,
        Ungated = true,
        Icon = "Images/GameFeatureIcon/icFeature_FuseEquipment",
        Face = () => OfferMergeUtils.GetCurOfferEquipment() is { } weapon ? RewardLook.OfPiece(weapon.e_name_code) : null,
        Caption = "Home/door_merge",
        TimeLeft = () => OfferMergeUtils.GetCurShopItem() is { } row ? OfferMergeUtils.GetSecondsLeft(row) : 0,
        Badge = HomeDoor.When(() => OfferMergeUtils.IsEarned),
        Open = () => PopupOfferMerge.TryToShow(),
    };
}
