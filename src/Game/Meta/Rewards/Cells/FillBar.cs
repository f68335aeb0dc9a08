namespace Gildrun.Meta.Rewards;

/// <summary>A bar that says how much of something the player has: "25/40".</summary>
[Requires(typeof(ProgressBar))]
public sealed class FillBar : Component
{
    public string suffix = "";

    ProgressBar Bar => field ??= Object.GetOrAdd<ProgressBar>();

    public void SetValue(int current, int max) => SetValue(current, max, $"{current}/{max}{suffix}");

    /// <summary>Where nothing is needed, the bar is full.</summary>
    public void SetValue(float current, float max, string text)
    {
        Bar.Value = max > 0 ? current / max : 1;
        Bar.Caption?.Text = text;
    }

    public void setFillColor(Color color) => Bar.Wash = color;
}
