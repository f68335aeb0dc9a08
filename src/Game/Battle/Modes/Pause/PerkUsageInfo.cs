using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>A row that shows how much of the damage one perk has done.</summary>
public sealed class PerkUsageInfo : PerkFace
{
    [Child] ProgressBar usageRate = null!;
    [Child] Label m_PerkUsage = null!;

    public void SetPerkInfo(PerkModel perk, int dmgPercent)
    {
        SetPerk(perk, perk.currentStacking, perk.currentStacking);
        m_PerkUsage.Text = $"{dmgPercent}%";
        usageRate.Value = dmgPercent / 100f;
    }
}
