using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Meta.Equipment;

// What taking a piece apart gives back.
public static partial class EquipmentUtils
{
    const float UsualReturnRate = 0.75f;
    const int LeastGoldBack = 100;

    public static float GetLevelDownRate(ScrapType way) =>
        way is >= ScrapType.scrap and <= ScrapType.downgrade ? DBHelper.GetConfigFloat($"{way}_return_rate", UsualReturnRate) : 1;

    public static LevelDownEquipmentRequire GetLevelDownValue(EquipmentModel gear, ScrapType way) => RefundOf(
        gear.m_Level, [.. DBHelper.GetListEquipmentUpgrades().Take(gear.m_Level - 1).Select(row => (row.price, row.material))],
        GetLevelDownRate(way), way);

    /// <summary>What comes back for the levels of gear or of a pet.</summary>
    /// <param name="paid">The prices of the levels that were passed, as far as the table has them.</param>
    public static LevelDownEquipmentRequire RefundOf(int level, (int Gold, int Material)[] paid, float rate, ScrapType way)
    {
        if (paid.Length < level - 1) Log.Warning($"The table of prices ends before level {level}, and so does the refund");

        int material = Math.Max(1, (int)(rate * paid.Sum(row => (long)row.Material)));
        int gold = Math.Max(LeastGoldBack, (int)(rate * paid.Sum(row => (long)row.Gold)));
        return level > 1
            ? new(can_downgrade: true, material, gold, ErrorCode.NONE)
            : new(can_downgrade: false, material, way == ScrapType.scrap ? gold : 0, ErrorCode.EQUIPMENT_LEVEL_LOWEST);
    }

    /// <summary>The gold and material for a piece's levels; nothing for one that has gained none.</summary>
    public static OfferData GetRefund(EquipmentModel gear, ScrapType way) => GetLevelDownValue(gear, way) is { can_downgrade: true } back
        ? new() { gold = back.total_gold, material = { [gear.GetTypeString()] = back.total_material } }
        : new();

    /// <summary>The plainest spare piece whose levels give a material back, with the most levels of its kind; null when none does.</summary>
    public static EquipmentModel? FindSpareWith(string material) => HeroUtils.GetListEquipments(getPerkStat: false)
        .Where(piece => piece.m_Level > 1 && !piece.m_IsMergeMaterial && piece.GetTypeString() == material)
        .MinBy(piece => (piece.m_Rarity, -piece.m_Level));

    /// <summary>Every call rolls the rarity's box anew.</summary>
    public static OfferData GetOfferReward_Scrap(EquipmentModel gear)
    {
        var bundle = GachaManager.OpenGachaBox($"ScrapRewardRarity{gear.m_Rarity}") ?? new();
        bundle.AddOffer(GetRefund(gear, ScrapType.scrap));
        return bundle;
    }

    /// <summary>For showing: it lists the piece itself, which the player keeps.</summary>
    public static OfferData GetOfferReward_LevelDown(EquipmentModel gear)
    {
        var bundle = GetRefund(gear, ScrapType.leveldown);
        if (gear.m_Level > 1) bundle.equipments.Add(new(gear) { level = 1 });
        return bundle;
    }

    /// <summary>The piece at the rarity of what its last merge took, and that much merge material.</summary>
    public static OfferData GetOfferReward_Downgrade(EquipmentModel gear)
    {
        var bundle = GetRefund(gear, ScrapType.leveldown);
        var rule = GetEquipmentMergeRequireForOutput(gear);
        EquipmentItem Lower() => new(gear) { level = 1, rarity = (int)rule.m_ItemRarity };

        bundle.equipments.Add(Lower());
        for (int count = 0; count < rule.m_NumberMaterial; count++)
        {
            var material = Lower();
            material.e_name_code = CreateMergeMaterialNameCode((int)gear.m_Type);
            material.is_merge_material = true;
            bundle.equipments.Add(material);
        }
        return bundle;
    }
}
