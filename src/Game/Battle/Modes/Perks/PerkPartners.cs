using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>The line that shows what a perk evolves with, or when, if at all. Partners that the hero has come first, and pulse.</summary>
public sealed class PerkPartners : Component
{
    const float RoomBesideIcon = 102, RoomAlone = 140;
    const float PulseScale = 1.5f, PulseSeconds = 0.5f, PulseRest = 1;

    // Evolutions open two or three chapters apart. One that lies further off tells a player nothing that he can act on.
    const int ChaptersInSight = 3;

    [Child] Label m_With = null!;
    [Child] Image[] m_Icons = [];

    public void SetPerk(PerkModel perk)
    {
        List<PerkType> partners = [.. PerkUtils.Partners(perk).OrderByDescending(PerkUtils.IsHeld)];
        bool awaitsOne = perk.HasLevels() && PerkUtils.Evolve && !GameDataManager.getInstance().HasEvolved(perk.m_PerkName);
        Object.SetActive(partners.Count > 0 || awaitsOne);
        m_With.SetActive(partners.Count < 2);
        m_With.Room = partners.Count == 0 ? RoomAlone : RoomBesideIcon;
        if (partners.Count > 0) m_With.Term = "Perk/evolves_with";
        else SayWhen(PerkUtils.ChapterToEvolve(perk));
        for (int i = 0; i < m_Icons.Length; i++)
        {
            var icon = m_Icons[i].Object;
            icon.Settle();
            icon.SetActive(i < partners.Count);
            if (i >= partners.Count) continue;

            m_Icons[i].Picture = partners[i].Icon();
            if (!perk.IsEvolved && PerkUtils.IsHeld(partners[i])) Pulse(icon);
        }
    }

    protected override void OnDisable()
    {
        foreach (var icon in m_Icons) icon.Object.Settle();
    }

    void SayWhen(int? chapter)
    {
        if (chapter is null) m_With.Term = "Perk/no_partner";
        else if (chapter > UserData.GetBestWorld() + ChaptersInSight) m_With.Term = "Perk/evolves_later";
        else m_With.SetTerm("Perk/evolves_in", chapter);
    }

    static void Pulse(SceneObject icon) => Tween.Sequence(icon)
        .Append(icon.ScaleTo(PulseScale, PulseSeconds)).Append(icon.ScaleTo(1, PulseSeconds)).Pause(PulseRest).Looped().InRealTime();
}
