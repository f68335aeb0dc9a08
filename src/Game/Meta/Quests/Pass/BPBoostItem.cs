/*
 * Writes a boost's translated name and size into a label and looks up its icon, choosing the
 * number format by the boost's code.
 */
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Quests;

/// <summary>A line that names one boost of the pass and its size.</summary>
public sealed class BPBoostItem : Component
{
    const string OpensTrack = "unlock_bp_premium";

    [Child] Label txtBoost = null!;
    [Child] Image imgIcon = null!;

    public void SetItem(string name_code, float value)
    {
        string name = Texts.Of(name_code);
        // This entry has no size, so value is ignored and the icon is left alone.
        if (name_code == OpensTrack)
        {
            txtBoost.Text = name;
            return;
        }
        bool isCount = name_code.Equals(nameof(ItemStatType.energy_add), StringComparison.OrdinalIgnoreCase);
        // Without a picture of that name the present icon stays.
        imgIcon.Picture = Assets.Find<Picture>($"Images/GildRun/Boost/{name_code}") ?? imgIcon.Picture;
        txtBoost.Text = $"{name}: {(isCount ? NumberHelper.Plain(value) : value.percentValue())}";
    }
}
