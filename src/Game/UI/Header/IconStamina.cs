using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.UI;

/// <summary>Writes the player's stamina into its label: green when it is full or has no end.</summary>
[Requires(typeof(Label))]
public sealed class IconStamina : Component
{
    static readonly Color s_Full = Color.Parse("#a6f56b");

    /// <param name="arrived">How much of it is shown while the rest still flies in; null for all.</param>
    public void SetValueWithMax(DBStamina stamina, long? arrived = null)
    {
        long value = arrived ?? stamina.value;
        int most = GameUtils.GetMaxStamina();
        bool isCounted = stamina.type == DBStamina.Regenerating;
        var label = Object.GetOrAdd<Label>();
        label.Text = isCounted ? $"{value}/{most}" : "∞";
        label.Color = isCounted && value < most ? Color.White : s_Full;
    }
}
