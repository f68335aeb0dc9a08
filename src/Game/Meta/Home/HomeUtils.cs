using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Meta.Home;

/// <summary>Paces the home's offer of rubies for an ad.</summary>
public static class HomeUtils
{
    /// <summary>The remote value is the minutes between two; below 1 there is no such offer.</summary>
    public static bool CanShowBtnRuby() => MyFirebase.GetRemoteConfigInt(MyFirebase.HOME_ADS_RUBY) is >= 1 and var minutes
        && (GamePlayerPrefs.GetDate(GamePlayerPrefs.PREF_LAST_SHOW_ADS_RUBY) is not { } last
            || (MyTimeManager.Now - DBHelper.Begun(last, _ => TrackRubyAdsOpen())).TotalMinutes >= minutes);

    public static void TrackRubyAdsOpen() => GamePlayerPrefs.SetDate(GamePlayerPrefs.PREF_LAST_SHOW_ADS_RUBY, MyTimeManager.Now);
}
