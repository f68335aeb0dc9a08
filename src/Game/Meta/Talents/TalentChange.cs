using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Meta.Talents;

/// <summary>A talent that was raised: its tile, its words, and what it gave before and gives now.</summary>
public class TalentChange : Component
{
    [Child] ItemUpgrade m_ItemUpgrade = null!;
    [Child] Label m_LbName = null!;
    [Child] Label m_LbDesc = null!;
    [Child] SceneObject m_Stats = null!;
    [Child] Label m_LbStat = null!;
    [Child] SceneObject m_Arrow = null!;
    [Child] Label m_LbStatChange = null!;

    public virtual void SetUpgrade(DBPlayerUpgrade talent, int oldLevel)
    {
        string name = talent.upgrade_name;
        var stat = TalentWords.StatAt(name, talent.level);
        m_ItemUpgrade.SetUpgrade(talent);
        m_LbName.Text = TalentWords.Name(name);
        m_LbDesc.Text = talent.GetDesc();
        m_Stats.SetActive(stat is not null);
        if (stat is null) return;

        bool hasIcon = stat.type is nameof(ItemStatType.atk) or nameof(ItemStatType.hp);
        m_LbStat.Icon = hasIcon ? GameUtils.LoadImage($"Images/UI/icon_{stat.type}") : null;
        m_LbStat.Text = TalentWords.Amount(stat, TalentWords.StatAt(name, oldLevel)?.value ?? 0);

        // Its description speaks of something else, so the stat says by itself what it is.
        bool isBonus = UpgradeUtils.IsSpecial(name);
        m_LbStat.SetActive(!isBonus);
        m_Arrow.SetActive(!isBonus);
        m_LbStatChange.Text = isBonus ? TalentWords.Extra(stat) : TalentWords.Amount(stat, stat.value);
    }
}
