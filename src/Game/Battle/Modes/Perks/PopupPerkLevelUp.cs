using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>The choice that comes with each level; a defence event may grant several picks at once.</summary>
public sealed class PopupPerkLevelUp : PopupPerk<PopupPerkLevelUp>
{
    int m_PicksLeft;

    public override void Show(Action? onHide)
    {
        bool isDefenseEvent = RunData is { IsDefense: true, m_GameMode: GameMode.Event };
        m_PicksLeft = isDefenseEvent ? GameConfigManager.getInstance().CF_MAX_PERK_PER_SELECT_DEFEND_EVENT : 1;
        base.Show(onHide);
    }

    protected override bool CountPick() => --m_PicksLeft > 0;
}
