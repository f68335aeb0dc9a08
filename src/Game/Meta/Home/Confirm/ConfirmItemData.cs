using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>What a question before paying says.</summary>
public sealed class ConfirmItemData
{
    /// <summary>What is paid: rubies, or coins of any kind.</summary>
    public Deal deal = Price.Ruby(0);

    /// <summary>Not shown below 1.</summary>
    public int quantity;

    /// <summary>The light behind the item: "green", "blue", "purple", "yellow", or a colour in hex.</summary>
    public string? bgColor;

    /// <summary>The words that stand in for an item; {0} is the quantity.</summary>
    public string text_code = "";

    /// <summary>The same in plain words.</summary>
    public string text = "";

    /// <summary>Whether the words stand below an item too, because it alone does not say what is asked.</summary>
    public bool keepsText;

    /// <summary>Whether an ad can pay instead, and how many more times.</summary>
    public bool showConfirmAd;

    /// <inheritdoc cref="showConfirmAd"/>
    public int ads_left;
}
