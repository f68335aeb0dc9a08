namespace Gildrun.Core;

/// <summary>The signs of currencies, by their three-letter codes. A table of our own, since the game runs without culture data.</summary>
public static class CurrencyCodeMapper
{
    static readonly (string Symbol, string Codes)[] s_Symbols =
    [
        ("$", "USD CAD AUD NZD SGD HKD MXN ARS CLP COP"), ("€", "EUR"), ("£", "GBP"), ("R$", "BRL"), ("¥", "JPY CNY"), ("₩", "KRW"),
        ("₫", "VND"), ("₽", "RUB"), ("₹", "INR"), ("₺", "TRY"), ("₴", "UAH"), ("₪", "ILS"), ("฿", "THB"), ("₱", "PHP"), ("Rp", "IDR"),
        ("RM", "MYR"), ("NT$", "TWD"), ("CHF", "CHF"), ("kr", "SEK NOK DKK"), ("zł", "PLN"), ("Kč", "CZK"), ("Ft", "HUF"), ("R", "ZAR"),
    ];

    /// <summary>The sign, or the empty text for a code that is not known.</summary>
    public static string GetSymbol(string? code) => s_Symbols.FirstOrDefault(row => row.Codes.Split(' ').Contains(code)).Symbol ?? "";
}
