using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>A player of level 8 in the third world, on a clock that the test moves, to whom all that is open has been announced.</summary>
public abstract class OfferTest : HomeTest
{
    protected OfferTest()
    {
        // The server's time must be known before the clock is moved, or its late answer would take the move back.
        PlayUntil(() => MyTimeManager.getInstance().GetTimeNow().isServerTime);
        Data.level = 8;
        OfferDeeds.Fight(wins: true);
        OfferDeeds.Fight(wins: true);
        Announce();
    }

    protected static int Pieces => DBHelper.GetList<DBPlayerEquipmentItem>().Count;

    protected static void Announce()
    {
        HashSet<GameFeature> opened = [];
        while (GameFeaturesUtils.GetListNewFeatureUnlock().FindAll(opened.Add) is [_, ..] due) due.ForEach(GameFeaturesUtils.SetUnlockFeature);
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.UNLOCK_NEW_WORLD, false);
    }

    protected static void Pass(double minutes) => Clock.Fake(Clock.UtcNow.AddMinutes(minutes));

    protected static T Opened<T>() where T : SingletonPopup<T>
    {
        var popup = SingletonPopup<T>.Open();
        Seconds(0.5f);
        return popup;
    }

    protected static void TakeReward() => SeeThrough(() => !PopupChestOpen2.IsOpen && !PopupUnlockHero2.IsOpen);
}
