namespace Gildrun.Core;

/// <summary>The signs of currencies, by their three-letter codes. A table of our own, since the game runs without culture data.</summary>
public static class CurrencyCodeMapper
{
    public static IReadOnlyDictionary<string, string> SymbolsByCode { get; } = new Dictionary<string, string>
    {
        ["USD"] = "$",
        ["CAD"] = "$",
        ["AUD"] = "$",
        ["NZD"] = "$",
        ["SGD"] = "$",
        ["HKD"] = "$",
        ["MXN"] = "$",
        ["ARS"] = "$",
        ["CLP"] = "$",
        ["COP"] = "$",
        ["TWD"] = "NT$",
        ["BRL"] = "R$",
        ["EUR"] = "€",
        ["GBP"] = "£",
        ["CHF"] = "CHF",
        ["SEK"] = "kr",
        ["NOK"] = "kr",
        ["DKK"] = "kr",
        ["PLN"] = "zł",
        ["CZK"] = "Kč",
        ["HUF"] = "Ft",
        ["RUB"] = "₽",
        ["UAH"] = "₴",
        ["TRY"] = "₺",
        ["ILS"] = "₪",
        ["ZAR"] = "R",
        ["INR"] = "₹",
        ["JPY"] = "¥",
        ["CNY"] = "¥",
        ["KRW"] = "₩",
        ["VND"] = "₫",
        ["THB"] = "฿",
        ["PHP"] = "₱",
        ["IDR"] = "Rp",
        ["MYR"] = "RM",
    };

    /// <summary>The sign, or the empty text for a code that is not known.</summary>
    public static string GetSymbol(string? code) => SymbolsByCode.GetValueOrDefault(code ?? "", "");
}
