using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Rules;

namespace Gildrun.DevTools;

/// <summary>What the bot does between runs, by the operations that a player's clicks run.</summary>
public static class Wardrobe
{
    /// <summary>Puts on the best that the player owns, and spends what he has: on talents first, then on the lowest pieces.</summary>
    public static void Prepare()
    {
        Dress();
        while (GameFeaturesUtils.CanUnlockFeature(GameFeature.Talent) && TryTalent()) { }
        while (HeroUtils.GetListEquipedEquipments().OrderBy(piece => piece.m_Level).Any(TryUpgrade)) { }
    }

    static void Dress()
    {
        var bag = HeroUtils.GetListEquipments(getPerkStat: false).Where(Suits);
        EquipmentUtils.FindStronger(bag).ForEach(piece => OfflineLogic.DoEquip(piece));
    }

    static bool TryTalent() => OfflineLogic.CheckUpgradeStatus() is { can_upgrade: true } status && OfflineLogic.DoUpgrade(status).success > 0;

    static bool TryUpgrade(EquipmentModel piece) =>
        EquipmentUtils.GetUpgradeValue(piece) is { can_upgrade: true } check && OfflineLogic.DoUpgradeEquipment(check, piece).success > 0;

    // Another kind of weapon plays differently, and the tables of wins are to compare like with like.
    static bool Suits(EquipmentModel piece) =>
        piece.m_Type != EquipmentType.weapon || piece.m_NameCode == DBHelper.GetCurrentHero()?.m_Weapon.m_NameCode;
}
