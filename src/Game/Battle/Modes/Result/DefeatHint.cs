using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.Shop;
using Gildrun.Meta.Talents;
using Gildrun.Rules;

namespace Gildrun.Battle.Modes;

/// <summary>What the player can do right now to be stronger in his next try.</summary>
static class DefeatHint
{
    /// <summary>The surest help that is open to him.</summary>
    public static string Term()
    {
        if (EquipmentUtils.CanEquipSome()) return "Ingame/defeat_hint_wear";
        if (EquipmentUtils.CanUpgradeEquipment()) return "Ingame/defeat_hint";
        if (GameFeaturesUtils.IsUnlockedFeature(GameFeature.UpgradeHero) && DBHelper.CanUpgradeAnyHero()) return "Ingame/defeat_hint_hero";
        if (UpgradeUtils.ShouldShowNotiUpgrade()) return "Ingame/defeat_hint_talent";
        if (OfflineLogic.CanFuseEquipment()) return "Ingame/defeat_hint_merge";
        if (GameFeaturesUtils.IsUnlockedFeature(GameFeature.Shop) && ShopUtils.HasFreeOrAdsChest()) return "Ingame/defeat_hint_chest";
        return EquipmentUtils.LacksOnlyMaterial() ? "Ingame/defeat_hint_material" : "Ingame/defeat_hint_again";
    }
}
