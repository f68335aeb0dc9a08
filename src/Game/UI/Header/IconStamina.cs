using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.UI;

/// <summary>Writes the player's stamina into its label: green when it is full or has no end.</summary>
[Requires(typeof(Label))]
public sealed class IconStamina : Component
{
    static readonly Color s_Full = Color.Parse("#a6f56b");

    public void SetValueWithMax(DBStamina stamina)
    {
        int most = GameUtils.GetMaxStamina();
        bool isCounted = stamina.type == DBStamina.Regenerating;
        var label = Object.GetOrAdd<Label>();
        label.Text = isCounted ? $"{stamina.value}/{most}" : "∞";
        label.Color = isCounted && stamina.value < most ? Color.White : s_Full;
    }
}
