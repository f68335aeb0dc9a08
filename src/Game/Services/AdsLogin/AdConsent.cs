using Gildrun.Core;
using Gildrun.Startup;

namespace Gildrun.Services;

/// <summary>What the player allows the ads to know, and whether their country's law wants them asked.</summary>
public static class AdConsent
{
    /// <summary>The preference behind the switch of <see cref="PopupPrivacyOptions"/>.</summary>
    public const string PersonalAdsKey = "pref_personal_ads";

    // The European Economic Area, the United Kingdom and Switzerland.
    static readonly string[] s_Countries =
        "at be bg ch cy cz de dk ee es fi fr gb gr hr hu ie is it li lt lu lv mt nl no pl pt ro se si sk".Split(' ');

    /// <summary>False too while the country is not known.</summary>
    public static bool AreOptionsRequired => s_Countries.Contains(ApplicationManager.GetCountryCode());

    /// <summary>Whether ads may go by the player's progress; not until they have said so.</summary>
    public static bool AllowsPersonalAds => GamePlayerPrefs.GetFlag(PersonalAdsKey);
}
