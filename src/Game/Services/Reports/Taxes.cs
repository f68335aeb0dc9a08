using System.Security.Cryptography;
using System.Text;
using Gildrun.Core;
using Gildrun.Net;

namespace Gildrun.Services;

/// <summary>One country's tax on a purchase.</summary>
public sealed class TaxInfo
{
    public string tax_name = "";

    /// <summary>In percent.</summary>
    public float tax_rate;

    /// <summary>Its code, such as "DE".</summary>
    public string country = "";

    public int deduction_order;
}

/// <summary>The taxes that the game knows.</summary>
public sealed class TaxInfoList
{
    /// <summary>For a country that is not listed.</summary>
    public const float DEFAULT_TAX_RATE = 0;

    public List<TaxInfo> taxes = [];

    public float GetTaxRate(string countryCode) => taxes.Find(tax => tax.country == countryCode)?.tax_rate ?? DEFAULT_TAX_RATE;
}

/// <summary>What of a price goes to tax and store, and a cipher for texts.</summary>
public static class Utility
{
    const float StoreFee = 0.15f;
    const string TableFile = "Taxes.json";
    const int KeyBytes = 32, IvBytes = 16;

    static TaxInfoList? s_Taxes;

    public static float GetTaxAndFee() => 1 - (1 - GetTax() / 100) * (1 - StoreFee);

    public static float GetTax() => GetTaxByCountry(UtilityObject.GetCountryCode());

    public static float GetTaxByCountry(string country)
    {
        if (s_Taxes is null) Log.Guard("Reading the taxes", () => s_Taxes = Json.Read<TaxInfoList>(File.ReadAllText(Path.Combine(Folders.Assets, TableFile))));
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
        Array.Resize(ref bytes, KeyBytes);
        var aes = Aes.Create();
        aes.Key = bytes;
        return aes;
    }

    [OnReset]
    static void Reset() => s_Taxes = null;
}

/// <summary>The player's country, which is asked for once.</summary>
public static class UtilityObject
{
    const string UTILITY_KEY = "SorvikUtility";

    static bool s_IsAsking;

    /// <summary>Empty until it is known.</summary>
    public static string GetCountryCode()
    {
        string known = Json.Read<IAPTrackingData>(GamePlayerPrefs.GetString(UTILITY_KEY))?.CountryCode ?? "";
        if (known != "" || s_IsAsking) return known;

        s_IsAsking = true;
        APIHelper.RequestCountry(Hear);
        return known;
    }

    public static void UpdatePlayerCountry(string countryCode) =>
        GamePlayerPrefs.SetString(UTILITY_KEY, Json.Write(new IAPTrackingData { CountryCode = countryCode, IsUpdateCountry = true }));

    static void Hear(string countryCode)
    {
        s_IsAsking = false;
        if (countryCode != "") UpdatePlayerCountry(countryCode);
    }

    [OnReset]
    static void Reset() => s_IsAsking = false;

    sealed class IAPTrackingData
    {
        public string CountryCode = "";
        public bool IsUpdateCountry;
    }
}
