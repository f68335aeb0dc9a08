/*
 * Keeps the country code as JSON in the preferences, and asks the server when none is stored. The
 * caller never waits: it gets an empty code until Hear has stored the answer.
 */
using Gildrun.Core;
using Gildrun.Net;

namespace Gildrun.Services;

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

        // Set before the request, as Hear clears it and may be called at once.
        s_IsAsking = true;
        APIHelper.RequestCountry(Hear);
        return known;
    }

    public static void UpdatePlayerCountry(string countryCode) =>
        GamePlayerPrefs.SetString(UTILITY_KEY, Json.Write(new IAPTrackingData { CountryCode = countryCode, IsUpdateCountry = true }));

    static void Hear(string countryCode)
    {
        // Cleared for an empty answer too, which is not stored, so the next GetCountryCode asks
        // again.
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
