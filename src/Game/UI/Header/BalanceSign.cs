using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>A balance that says what it is for.</summary>
public sealed class BalanceSign : Component
{
    public string Term { get; set; } = "";

    public void ClickSign() => PopupTooltip.getInstance().ShowInfo(Texts.Of(Term), Object);
}
