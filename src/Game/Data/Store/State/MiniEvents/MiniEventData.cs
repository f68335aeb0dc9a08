using Gildrun.Meta.MiniEvents;

namespace Gildrun.Data;

/// <summary>The player's state in one mini event.</summary>
public sealed class MiniEventData : EventProgress
{
    public const int UsualAdPlays = 3;

    public int today_play;

    /// <summary>Plays by ad that are left today.</summary>
    public int mini_event_ad_play = UsualAdPlays;

    public Dictionary<int, bool> reward_progress_claim = [];
    public int buy_x2_offer;

    public override void ResetDailySpin()
    {
        today_play = 0;
        mini_event_ad_play = MiniEventUtils.GetMiniEventDailyAdPlay();
    }
}
