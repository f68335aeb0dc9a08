namespace Gildrun.Data;

/// <summary>How far the player is from the next level of a piece of gear or a pet.</summary>
public sealed class UpgradeEquipmentRequire
{
    public const int AtMaxLevel = 11;

    public bool can_upgrade;
    public bool enough_material;
    public int need_material;
    public int current_material;

    /// <summary>Why the upgrade would be refused; 0 when it would not, or only for want of material.</summary>
    public int error_code;

    // What is still missing.
    public int gold_need;
    public int ruby_need;

    public string material_type = "";
    public bool can_free_ad_upgrade;

    /// <summary>How many levels in a row the player can pay; their prices together follow.</summary>
    public int maxlevelup;
    public int max_need_material;
    public int max_need_speical_material;
    public int max_need_gold;
    public int max_need_ruby;

    // Only pets have a special material.
    public int need_special_material;
    public int current_special_material;
}

/// <summary>What comes back for the levels of a piece of gear or a pet.</summary>
public sealed record LevelDownEquipmentRequire(bool can_downgrade, int total_material, int total_gold, int error_code);

/// <summary>What a merge takes besides its main item: so many of one rarity, with its name or else for its slot.</summary>
public readonly record struct EquipmentMergeInputRequire(bool m_RequireSameNameCode, int m_NumberMaterial, ItemRarity m_ItemRarity)
{
    public bool Takes(GradedItemModel main, GradedItemModel candidate) =>
        candidate.m_Rarity == (int)m_ItemRarity
        && (m_RequireSameNameCode ? candidate.m_NameCode == main.m_NameCode : candidate.m_Type == main.m_Type);

    /// <summary>Whether the player has enough of what fits, of which the main item may be one itself.</summary>
    /// <param name="fitting">
    /// How many he has of its name and rarity, or else spare things of its slot: where any will do, none counts that is worn, trained or an S.
    /// </param>
    public bool IsMetBy(GradedItemModel main, int fitting)
    {
        bool isAmongThem = (int)m_ItemRarity == main.m_Rarity && (m_RequireSameNameCode || main.m_IsSpare);
        return main.CanGrow && fitting - (isAmongThem ? 1 : 0) >= m_NumberMaterial;
    }
}

/// <summary>The ways to take a piece apart; or the player went back to its page, or was led elsewhere.</summary>
public enum ScrapType { Back = -2, None, scrap, leveldown, downgrade }
