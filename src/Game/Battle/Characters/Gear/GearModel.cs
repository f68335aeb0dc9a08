using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Characters;

/// <summary>A piece of gear for one class of heroes: a main stat that grows with its level, and others that do not.</summary>
public sealed class GearModel
{
    const int LastSubRarity = 20;

    public string m_PlayerGearUId = "";
    public int m_GearConfigId;
    public string m_Name = "";
    public string m_NameCode = "";
    public HeroClass m_HeroClass;
    public GearType m_GearType;
    public ItemRarity m_Rarity;
    public int m_SubRarity;
    public int m_Level;
    public float m_BasePower;
    public GearStatSupport? m_MainStatSupport;
    public List<GearStatSupport> m_OthersStatSupport = [];

    public GearModel Clone()
    {
        var gear = (GearModel)MemberwiseClone();
        gear.Normalize();
        return gear;
    }

    public void Normalize() => m_SubRarity = Math.Clamp(m_SubRarity, 0, LastSubRarity);

    public float CalcPower() => GameUtils.CalcPowerItem(m_BasePower, m_Level, 1);

    public float calcSupportValue(float baseValue) => GameUtils.CalcStat(baseValue, m_Level, 1);

    public float calcMainSupportValue() => m_MainStatSupport is { } main ? calcSupportValue(main.m_SupportValue) : 0;

    /// <summary>Without the growth by level; 0 for a stat that it lacks.</summary>
    public float GetSupportValueByType(BaseStat type) =>
        m_OthersStatSupport.Prepend(m_MainStatSupport).FirstOrDefault(stat => stat?.m_SupportType == type)?.m_SupportValue ?? 0;

    /// <summary>Its stats, the main one first; beside another piece, each says whether it is at least as good.</summary>
    public List<ItemSupportData> getListSupportData(GearModel? compareToModel = null)
    {
        var rows = m_OthersStatSupport.ConvertAll(
            stat => Row(stat.m_SupportType, stat.m_SupportValue, compareToModel?.GetSupportValueByType(stat.m_SupportType)));
        if (m_MainStatSupport is { } main)
            rows.Insert(0, Row(main.m_SupportType, calcMainSupportValue(), compareToModel?.calcMainSupportValue()));
        return rows;
    }

    ItemSupportData Row(BaseStat stat, float value, float? other) => new(stat.ToString(), value, "gear", (int)m_HeroClass, other switch
    {
        null => SupportDataDisplayType.Normal,
        _ when value >= other => SupportDataDisplayType.Better,
        _ => SupportDataDisplayType.Worse,
    });
}
