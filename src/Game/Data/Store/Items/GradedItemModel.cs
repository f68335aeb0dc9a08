namespace Gildrun.Data;

/// <summary>A piece of gear or a pet: it has levels, and merges with its like into the next grade.</summary>
public abstract class GradedItemModel : OwnedItemModel
{
    public int special;
    public int m_Level;
    public bool m_IsMergeMaterial;
    public bool m_CanMerge;

    /// <summary>It may be suggested for a merge or as a gift.</summary>
    public bool m_IsSpare;

    /// <summary>The slot of a piece. Pets have none, so all of them are of one type.</summary>
    public EquipmentType m_Type;

    /// <summary>Nothing follows it.</summary>
    public abstract ItemRarity LastRarity { get; }

    /// <summary>Whether it can be the main one of a merge: merge material never is.</summary>
    public bool CanGrow => !m_IsMergeMaterial && m_Rarity < (int)LastRarity;

    /// <summary>Merge material has no level, is never special, and knows only the first grade of each tier.</summary>
    public virtual void Normalize(bool isMergeMaterial)
    {
        m_IsMergeMaterial = isMergeMaterial;
        if (!isMergeMaterial) return;

        special = m_Level = 0;
        m_Rarity = (int)Rarities.Tier((ItemRarity)m_Rarity);
    }
}
