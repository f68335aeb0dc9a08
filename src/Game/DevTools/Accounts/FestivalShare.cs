using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.DevTools;

/// <summary>Tokens and coins of the festival that runs, and its stalls seen a moment ago.</summary>
public sealed class FestivalShare : ReachShare
{
    const int Tokens = 60, Coins = 800;

    public override Task Finish(Reach reach)
    {
        DBHelper.SetOfferPopupTime("SeasonEventOffer", MyTimeManager.Now);
        if (!GameFeaturesUtils.CanUnlockFeature(GameFeature.SeasonEvent)) return Task.CompletedTask;

        // An earlier festival has opened the door, which then also stands on the days before and after this one.
        GameFeaturesUtils.SetUnlockFeature(GameFeature.SeasonEvent);
        DBHelper.CheckDailyLoginSeasonEvent();
        FestivalStage.GiveMoney(Tokens, Coins);
        return Task.CompletedTask;
    }
}
