namespace Gildrun.Meta.Shop;

/// <summary>One line of a question before buying: a sign, and an amount with its picture or its name.</summary>
public sealed class PopupConfirmItem : Component
{
    [Child] Image _Symbol = null!;
    [Child] Image _BackGround = null!;
    [Child] Image _Icon = null!;
    [Child] Label _TxtAmount = null!;

    public void SetItem(Picture? symbol, Picture? backGround, Picture? icon, string name, int amount)
    {
        _Symbol.Picture = symbol;
        _BackGround.Picture = backGround;
        _Icon.Picture = icon;
        _Icon.Object.SetActive(icon is not null);
        _TxtAmount.Text = icon is null ? $"{name} {amount}" : $"{amount}";
    }
}
