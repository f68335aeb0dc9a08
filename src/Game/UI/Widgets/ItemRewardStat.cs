/*
 * Turns a stat's code and value into a picture and a text with a plus sign.
 */
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.UI;

/// <summary>A stat that a reward raises: its sign, and by how much.</summary>
public sealed class ItemRewardStat : Component
{
    [Child] Image imgIcon = null!;
    [Child] Label txtStat = null!;

    public void SetStat(string name_code, float value)
    {
        bool isPlain = name_code.Equals(nameof(ItemStatType.energy_add), StringComparison.OrdinalIgnoreCase);
        // For "energy_add" this tries Boost/energy_add, then UI/icon_energy, then the arrow, which
        // serves codes without art.
        imgIcon.Picture = Assets.Find<Picture>($"Images/GildRun/Boost/{name_code}")
            ?? Assets.Find<Picture>($"UI/icon_{name_code.Split('_')[0]}") ?? Assets.Load<Picture>("ui/up");
        txtStat.Text = "+" + (isPlain ? NumberHelper.Plain(value) : value.percentValue());
    }
}
