/*
 * Writes one stat as a localized label with its value, and fills a bar up to the maximum that
 * ItemUtils gives for its type, hero class and key; the overload for ItemSupportData calls the
 * text-only one first, then adds bar and colours.
 */
using Gildrun.Battle.Characters;
using Gildrun.Core;
using Gildrun.Meta.Equipment;

namespace Gildrun.Meta.Rewards;

/// <summary>The row of one stat: its name, its value, and a bar of how near the best it is.</summary>
public sealed class ItemSupport : Component
{
    public Color colorNormal = Color.White, colorBetter = Color.White, colorWorse = Color.White;

    [Child] Label txtTitle = null!;
    [Child] Label txtValue = null!;
    [Child] FillBar fillBar = null!;

    public void SetValue(string title, float value, string gearType)
    {
        string key = title.ToLowerInvariant();
        float rounded = MathF.Round(value, 2);
        // The key is already in lower case, so "HP" counts as "hp" and stays a plain number; other
        // gear stats are shown as percentages.
        bool isShare = gearType == "gear" && key is not ("attack" or "dmg" or "hp");
        txtTitle.Text = LanguageUtils.GetLocalizeString(key, defaultText: key).ToUpperInvariant();
        txtValue.Text = isShare ? rounded.percentValue() : NumberHelper.Plain(rounded);
    }

    public void SetValue(ItemSupportData data, Color barColor)
    {
        SetValue(data.key, data.value, data.type);
        // The bar takes the unrounded value; only the label is cut to two decimals.
        fillBar.SetValue(data.value, ItemUtils.GetMaxStat(data.type, data.hero_class, data.key), "");
        fillBar.setFillColor(barColor);
        txtValue.Color = data.displayType switch
        {
            SupportDataDisplayType.Better => colorBetter,
            SupportDataDisplayType.Worse => colorWorse,
            _ => colorNormal,
        };
    }
}
