/*
 * Gives each active perk a row with its percentage of the damage of the listed perks together,
 * worked out at each Show.
 */
namespace Gildrun.Battle.Modes;

/// <summary>Lists the hero's active perks with their shares of the damage.</summary>
public sealed class PopupTotalDmg : BattlePopup<PopupTotalDmg>
{
    [Child] PerkUsageInfo[] m_ListUsageInfo = [];

    public override void Show()
    {
        base.Show();
        var perks = RunData.m_ListPerks;
        float total = perks.Sum(perk => RunData.GetDmgPerk(perk.m_PerkName));
        foreach (var (index, row) in m_ListUsageInfo.Index())
        {
            row.Object.SetActive(index < perks.Count);
            if (index >= perks.Count) continue;

            // A total of 0 gives 0 instead of NaN. Rows round separately, so three equal shares
            // read 33 each, 99 in all.
            float share = total > 0 ? RunData.GetDmgPerk(perks[index].m_PerkName) / total : 0;
            row.SetPerkInfo(perks[index], (int)MathF.Round(share * 100));
        }
    }
}
