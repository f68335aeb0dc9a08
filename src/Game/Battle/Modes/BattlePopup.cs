using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>A popup that belongs to a battle, and ends with its scene.</summary>
public abstract class BattlePopup<T> : SingletonPopup<T> where T : BattlePopup<T>
{
    protected static GameDataManager RunData => GameDataManager.getInstance();
    protected static SoundConfig Sounds => SoundConfig.getInstance();

    protected static bool IsRunLive => InGameManager.Hero is not null && InGameManager.Battle is { IS_ENDED_GAME: false };

    /// <summary>An ad has been asked for and has not answered yet.</summary>
    protected bool IsWatchingAd { get; private set; }

    protected override void OnDisable() => IsWatchingAd = false;

    /// <summary>One ad at a time. An answer that comes after the popup has closed is dropped, since its offer is gone.</summary>
    protected void WatchAd(string placement, Action earned, Action? refused = null)
    {
        if (IsWatchingAd) return;

        IsWatchingAd = true;
        var appearance = new Appearance(this);
        QLAdUtils.ShowRewardedVideo(placement, isEarned =>
        {
            if (appearance.IsOver || !IsWatchingAd) return;
            IsWatchingAd = false;
            (isEarned ? earned : refused)?.Invoke();
        });
    }

    /// <summary>The deal, which closes with the popup or the run: an ad that answers after that buys nothing.</summary>
    protected Deal WhileRunLasts(Deal deal) => IsShowing() && IsRunLive ? deal : deal with { Locked = "Shop/not_on_sale" };

    /// <summary>Goes on at once, or after an ad between two screens if one is due at this place.</summary>
    protected static void CheckShowInter(AdInterPlace place, bool isWanted, Action next)
    {
        if (isWanted && QLAdUtils.CheckShowAdInterstitial(place)) QLAdUtils.ShowInterstitial(place.ToString(), _ => next());
        else next();
    }
}
