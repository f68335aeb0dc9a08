using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Heroes;
using Gildrun.Meta.Home;
using Gildrun.Meta.Quests;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Meta.Shop;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>The offer of a merge, with the picture of the player's weapon.</summary>
static class MergeOfferDoor
{
    public static HomeDoor Row => new(GameFeature.None, DoorPlace.Offer, "btnOfferMerge")
    {
        Cell = 8,
        Ungated = true,
        Icon = "Images/GameFeatureIcon/icFeature_FuseEquipment",
        Face = () => OfferMergeUtils.GetCurOfferEquipment() is { } weapon ? GameUtils.LoadEquipmentImage(weapon.e_name_code) : null,
        Caption = "Home/door_merge",
        TimeLeft = () => OfferMergeUtils.GetCurShopItem() is { } row ? OfferMergeUtils.GetSecondsLeft(row) : 0,
        Open = () => PopupOfferMerge.TryToShow(),
    };
}
