namespace Gildrun.Data;

/// <summary>A perk with the numbers of all its levels, and the level that it has reached in a run.</summary>
public sealed class PerkModel
{
    public string m_NameCode = "";
    public PerkType m_PerkName;
    public PerkCategory m_Category;

    /// <summary>The configuration's own objects, one a level: copy one before changing it.</summary>
    public List<ActivePerkStat> m_ActivePerkStats = [];

    public PerkStatSupportModel? m_PassivePerkStats;

    /// <summary>The perks that this one needs, and replaces.</summary>
    public List<PerkType> m_PerkCondition = [];

    public List<PerkType> m_ListUpgrade = [];
    public int currentStacking;
    public int priority;
    public int world_unlock;
    public bool m_IsFromEquipment;
    public bool m_IsHeroUnique;
    public float m_DetectRange = 8;
    public Dictionary<string, float> m_Data = [];
    public string? m_TrackId;

    public bool IsActive => m_Category is PerkCategory.Weapon or PerkCategory.ActiveSkill;

    public bool IsEvolved => m_PerkCondition.Count > 0;

    public int LevelCount => IsActive ? m_ActivePerkStats.Count : m_PassivePerkStats?.totalLevel ?? 0;

    public bool IsMaxed => currentStacking >= LevelCount;

    public static bool IsOnlyForCurrentHero(PerkType perk) => perk is >= PerkType.Gold and <= PerkType.Gold2000;

    public PerkModel Clone() => (PerkModel)MemberwiseClone();
}

/// <summary>The stats that a passive perk raises, and how many levels it has.</summary>
public sealed class PerkStatSupportModel
{
    public int totalLevel = 5;
    public List<PassivePerkStat> m_Stats = [];
}

/// <summary>One stat of a passive perk, with its value at each level.</summary>
public sealed class PassivePerkStat
{
    public PerkStatSupport m_SupportType;
    public List<float> m_ListSupportValue = [];
}
