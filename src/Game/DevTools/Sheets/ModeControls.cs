using Gildrun.Meta.ArenaEndless;

namespace Gildrun.DevTools;

/// <summary>Fills the sections of a map: open, shut by the player's level, and never shut, for <c>show ModeControls</c>.</summary>
public sealed class ModeControls : Component
{
    [Child] ItemMapSection[] m_Sections = [];

    protected override void OnStart()
    {
        foreach (var section in m_Sections) section.UpdateUI();
        m_Sections[0].ShowNotice(true);
    }
}
