/*
 * Shows a piece after its level-up: the caller passes the already raised model and the number of
 * levels gained, and Show derives the earlier level from those two.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>What several levels at once have made of a piece.</summary>
public sealed class PopupUpgradeEquipmentResult : SingletonPopup<PopupUpgradeEquipmentResult>
{
    const float HintSeconds = 0.15f;

    [Child] BasicSlotItem m_ItemResult = null!;
    [Child] Label m_LbLevel = null!;
    [Child] Label m_LbLevelChange = null!;
    [Child] Label m_LbDesc = null!;
    [Child] Label m_LbStat = null!;
    [Child] Label m_LbStatChange = null!;
    [Child] SceneObject m_LbTapToContinue = null!;

    /// <param name="levels">How many it has gained.</param>
    public void Show(EquipmentModel gear, int levels = 1)
    {
        Show();
        m_ItemResult.SetEquipmentModel(gear);
        m_LbLevel.Text = $"{gear.m_Level}";
        m_LbLevelChange.Text = $"+{levels}";
        m_LbDesc.Text = Texts.Of(gear.main_stat);
        m_LbStat.Text = GearCard.MainStatOf(gear);
        // The old level is counted back from the new one, so the gear must already be raised: at
        // level 8 with 3 levels gained, the gain runs from 5 to 8.
        m_LbStatChange.Text = GearCard.GainOf(gear, gear.m_Level - levels, gear.m_Level);
        m_LbTapToContinue.Grow(HintSeconds);
    }
}
