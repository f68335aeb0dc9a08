/*
 * Tax rates come from a table read on first need and kept until reset, looked up by the country
 * that UtilityObject knows. The cipher shares nothing with them but the class.
 */
using System.Security.Cryptography;
using System.Text;

namespace Gildrun.Services;

/// <summary>What of a price goes to tax and store, and a cipher for texts.</summary>
public static class Utility
{
    const float StoreFee = 0.15f;
    const string TableFile = "Taxes.json";
    const int KeyBytes = 32, IvBytes = 16;

    static TaxInfoList? s_Taxes;

    /// <summary>
    /// The tax is in percent, and the store's share comes off what the tax leaves: at 10, 1 - 0.9 *
    /// 0.85 = 0.235.
    /// </summary>
    public static float GetTaxAndFee() => 1 - (1 - GetTax() / 100) * (1 - StoreFee);

    public static float GetTax() => GetTaxByCountry(UtilityObject.GetCountryCode());

    public static float GetTaxByCountry(string country)
    {
        // A failed read leaves the field null, so this call answers the default rate and the next
        // one reads again.
        if (s_Taxes is null)
            Log.Guard("Reading the taxes", () => s_Taxes = Json.Read<TaxInfoList>(File.ReadAllText(Path.Combine(Folders.Assets, TableFile))));
        return s_Taxes?.GetTaxRate(country) ?? TaxInfoList.DEFAULT_TAX_RATE;
    }

    /// <summary>AES-256 in CBC mode; the text is Base64 of the initialisation vector and what follows it.</summary>
    public static string EncryptString(string plainText, string key)
    {
        using var aes = Cipher(key);
        byte[] iv = RandomNumberGenerator.GetBytes(IvBytes);
        return Convert.ToBase64String([.. iv, .. aes.EncryptCbc(Encoding.UTF8.GetBytes(plainText), iv)]);
    }

    public static string DecryptString(string cipherText, string key)
    {
        using var aes = Cipher(key);
        byte[] bytes = Convert.FromBase64String(cipherText);
        return Encoding.UTF8.GetString(aes.DecryptCbc(bytes.AsSpan(IvBytes), bytes.AsSpan(0, IvBytes)));
    }

    static Aes Cipher(string key)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(key);
        // AES-256 needs exactly 32 bytes: shorter keys are filled up with zeros, longer ones cut.
        // Texts already encrypted can be read only while this stays the same.
        Array.Resize(ref bytes, KeyBytes);
        var aes = Aes.Create();
        aes.Key = bytes;
        return aes;
    }

    [OnReset]
    static void Reset() => s_Taxes = null;
}
