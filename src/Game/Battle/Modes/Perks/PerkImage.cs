using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>A place for one perk that the hero holds, with its level.</summary>
public sealed class PerkImage : Component
{
    [Child] Image m_Icon = null!;
    [Child] Rating m_Stars = null!;
    [Child] SceneObject m_SuperStar = null!;
    [Child] SceneObject m_Lock = null!;
    [Child] Label m_LbChapter = null!;

    /// <summary>Null leaves the place empty.</summary>
    public void SetPerk(PerkModel? perk)
    {
        m_Icon.Object.SetActive(perk is not null);
        m_SuperStar.SetActive(perk is { IsEvolved: true });
        m_Stars.Object.SetActive(perk is { IsEvolved: false });
        if (perk is null) return;

        m_Icon.Picture = perk.m_PerkName.Icon();
        m_Stars.Count = m_Stars.Value = Math.Clamp(perk.currentStacking, 0, PerkUtils.MostStars);
    }

    /// <summary>The place can only be filled from that chapter on; 0 leaves it open.</summary>
    public void ShowLock(int chapter)
    {
        m_Lock.SetActive(chapter > 0);
        if (chapter > 0) m_LbChapter.SetTerm("Perk/opens_in", chapter);
    }
}
