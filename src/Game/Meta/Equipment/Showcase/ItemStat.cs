using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Equipment;

/// <summary>One stat in one line: "Attack: +12".</summary>
public sealed class ItemStat : Component
{
    [Child] Label txtStat = null!;

    public void SetStat(EquipmentStat stat) => SetCustomText($"{stat.GetStatName()}: +{NumberHelper.Plain(stat.value)}");

    public void SetCustomText(string text) => txtStat.Text = text;
}
