using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>Fills the template <c>Owned</c>, the line above a button with a price.</summary>
public static class OwnedLine
{
    /// <summary>"You have 160", with the amount in red when it is short of the price.</summary>
    public static void ShowOwned(this Label line, long owned, long price)
    {
        string amount = AbbrevationUtils.AbbreviateNumber(owned);
        line.SetTerm("Common/you_have", owned >= price ? amount : $"<color=#ff8a8a>{amount}</color>");
    }
}
