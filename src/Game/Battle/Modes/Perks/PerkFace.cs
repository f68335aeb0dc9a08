using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>A perk's icon, name, effect and stars, in whatever arrangement its template gives them.</summary>
public class PerkFace : Component
{
    [Child] Image m_Frame = null!;
    [Child] Image m_ImgPerk = null!;
    [Child] Label m_LbPerkName = null!;
    [Child] Label? m_LbPerkInfo = null;
    [Child] Label? m_LbKind = null;
    [Child] Rating? m_Stars = null;
    [Child] SceneObject? m_SuperStars = null;
    [Child] PerkPartners? m_Partners = null;

    /// <summary>The family of pictures that frames it by its kind: "cell" or "card".</summary>
    public string Frames { get; set; } = "cell";

    public PerkModel m_PerkData { get; private set; } = new();

    protected Label? Info => m_LbPerkInfo;

    /// <summary>Tells what the perk does at that level, and lights so many stars.</summary>
    public void SetPerk(PerkModel perk, int level, int stars)
    {
        m_PerkData = perk.Clone();
        m_Frame.Picture = Assets.Load<Picture>($"Controls/{Frames}/{perk.Kind()}");
        m_ImgPerk.Picture = perk.m_PerkName.Icon();
        m_LbPerkName.Term = perk.NameTerm();
        m_LbPerkInfo?.Term = perk.InfoTerm(level);
        m_LbKind?.Term = $"Perk/kind_{perk.Kind()}";
        m_Stars?.Object.SetActive(perk.HasLevels());
        m_Stars?.Value = stars;
        m_SuperStars?.SetActive(perk.IsEvolved);
        m_Partners?.SetPerk(perk);
    }
}
