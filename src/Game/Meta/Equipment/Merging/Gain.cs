using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Equipment;

/// <summary>A value before a merge and, if it rises, after it.</summary>
public sealed class Gain : Component
{
    [Child] Label m_Title = null!;
    [Child] Label m_Before = null!;
    [Child] Label m_After = null!;

    public void Show(string titleTerm, string icon, float before, float after, string unit = "")
    {
        m_Title.Term = titleTerm;
        m_Before.Icon = Assets.Find<Picture>(icon);
        m_Before.Text = NumberHelper.Stat(before, NumberHelper.WholeGearFrom) + unit;
        m_After.Text = NumberHelper.Stat(after, NumberHelper.WholeGearFrom) + unit;
        m_After.SetActive(after > before);
    }

    public void ShowTopLevel(EquipmentModel before, EquipmentModel after) =>
        Show("Equipment/max_level_up", "ui/star", EquipmentUtils.GetEquipmentMaxLevel(before), EquipmentUtils.GetEquipmentMaxLevel(after));

    public void ShowMainStat(EquipmentModel before, EquipmentModel after) =>
        ShowStat(after.main_stat, before.CalcMainStat(), after.CalcMainStat());

    public void ShowMainStat(AlchemyStoneModel before, AlchemyStoneModel after) =>
        ShowStat(Stones.StatOf(after), GameUtils.GetMainAlchemyStats(before), GameUtils.GetMainAlchemyStats(after));

    void ShowStat(string stat, float before, float after) => Show($"Default/{stat}", $"Images/UI/icon_{stat}", before, after);
}
