using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Meta.MiniEvents;

// The end of a play: its reward and its points.
public sealed partial class BouncewickGameController
{
    /// <summary>Told of each play that has ended, with the round that is paid and what was won.</summary>
    public event Action<BouncewickResult>? Ended;

    async Task PayOut(bool isWatched, Action? onDone)
    {
        var answer = OfflineLogic.GetMiniEventBouncewickReward(Level, totalMobKills);
        if (answer.success <= 0)
        {
            ErrorMgr.ShowErrorCode(answer.error_code);
            onDone?.Invoke();
            return;
        }
        var won = BundleOf(answer.GetReward());
        string title = Texts.Of("MiniEvent/bouncewick_reward_title");
        string kills = Texts.Of("MiniEvent/bouncewick_reward_sub_title", totalMobKills);
        var seen = isWatched ? PopupMiniEventReward1.ShowRewardAsync(won, title, kills) : Task.CompletedTask;
        MiniEventRanking.Of(MiniEventType.BounceWick).Add(totalMobKills);
        Messages.Post(GameEvent.EVENT_UPDATE_MINI_EVENT);
        Ended?.Invoke(new BouncewickResult(Level, totalMobKills, LongestVolleySeconds, won));
        await seen;
        onDone?.Invoke();
    }

    static OfferData BundleOf(BaseRewardData? reward)
    {
        var bundle = new OfferData();
        foreach (var item in BaseRewardData.GetListItemRewardData(reward))
        {
            item.Normalize();
            bundle.AddOffer(item.ConvertToOfferData());
        }
        return bundle;
    }
}

/// <summary>How a play of the ball game has ended.</summary>
/// <param name="Level">The round that was reached, or one more than there are when the boss fell.</param>
public sealed record BouncewickResult(int Level, int Kills, float LongestVolleySeconds, OfferData Won)
{
    public bool IsBossBeaten => Level > BouncewickGameConstants.BOSS_ROUND;
}
