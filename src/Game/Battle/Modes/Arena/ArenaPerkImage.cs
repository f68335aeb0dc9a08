using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>A perk of one side, as the HUD and the pause screen show it.</summary>
public sealed class ArenaPerkImage : Component
{
    public Picture? m_ActiveBG, m_PassiveBG;

    [Child] Image m_Container = null!;
    [Child] Image m_BGImage = null!;

    /// <summary>Fills a row of cells with a side's perks. Those beyond its cells are not shown.</summary>
    public static void Fill(ArenaPerkImage[] cells, List<PerkModel> perks)
    {
        for (int i = 0; i < cells.Length; i++)
        {
            cells[i].SetActive(i < perks.Count);
            if (i < perks.Count) cells[i].SetImage(perks[i].m_PerkName, perks[i].m_Category == PerkCategory.ActiveSkill);
        }
    }

    /// <summary>A perk without a picture leaves its cell empty.</summary>
    public void SetImage(PerkType perkName, bool isActivePerk)
    {
        m_Container.Picture = perkName.Icon();
        m_Container.Object.SetActive(m_Container.Picture is not null);
        m_BGImage.Picture = isActivePerk ? m_ActiveBG : m_PassiveBG;
    }

    public void ClearImage() => m_Container.Hide();
}
