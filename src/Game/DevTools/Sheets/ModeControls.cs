using Gildrun.Meta.ArenaEndless;

namespace Gildrun.DevTools;

/// <summary>
/// Fills the sections of a map (open, shut by the player's level, and never shut) and the heroes of a match, for <c>show ModeControls</c>.
/// </summary>
public sealed class ModeControls : Component
{
    [Child] ItemMapSection[] m_Sections = [];

    [Child] ArenaHeroItem[] m_Fighters = [];

    protected override void OnStart()
    {
        foreach (var section in m_Sections) section.UpdateUI();
        m_Sections[0].ShowNotice(true);
        foreach (var (status, fighter) in m_Fighters.Index()) fighter.SetStatus((ArenaHeroStatus)status);
    }
}
