/*
 * Claims a step of the ad ladder, watches its ad to the end or breaks it off, and restarts the
 * game to see that gold and level have both moved or both stayed.
 */
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class AdRewardTests : GuestTest
{
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(true, true)]
    [InlineData(false, true)]
    public void AStepOfTheAdLadderPaysAndClimbsOnlyAfterItsAdWasWatched(bool watched, bool isWindowClosed)
    {
        var step = new DBAdRewards { reward_id = 1, goal = 1, rewards = [new() { item_type = "gold", amount = 1500 }] };
        var (gold, level) = (Data.gold, State.GetAdRewards().current_level);

        var answer = OfflineLogic.ClaimAdRewards(step);
        // The claim itself is not yet a success and pays nothing.
        Assert.Equal((0, 0, gold), (answer.success, answer.error_code, Data.gold));

        Seconds(watched ? PopupAd.Seconds + 1 : 1);
        if (isWindowClosed) Platform.Close();
        else Leave();
        KillAndStart();

        Assert.Equal(watched ? (gold + 1500, level + 1) : (gold, level), (Data.gold, State.GetAdRewards().current_level));

        void Leave()
        {
            PopupAd.getInstance().ClickClose();
            // Leaving early brings up a question, which has to be answered before the ad closes.
            if (!watched) PopupMessage.getInstance().OnClickLeft();
            Seconds(1);
            Assert.False(PopupAd.IsOpen);
        }
    }
}
