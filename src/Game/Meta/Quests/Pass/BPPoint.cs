using Gildrun.Data;

namespace Gildrun.Meta.Quests;

/// <summary>The player's level in the pass, and his way to the next.</summary>
public sealed class BPPoint : Component
{
    [Child] Label txtLevel = null!;
    [Child] ProgressBar imgProgress = null!;

    public void UpdateBPPoint()
    {
        int tokens = DBHelper.State.bp_token;
        int season = DBHelper.State.bp_season;
        if (BattlePassUtils.GetCurrentReward(tokens, season) is { } current && BattlePassUtils.GetNextReward(tokens, season) is { } next)
            SetBPPoint(current.rewardId, current.token, tokens, next.token);
    }

    public void SetBPPoint(int level, int start, int current, int goal)
    {
        txtLevel.SetNumber(level);
        bool isLast = start == goal;
        imgProgress.Value = isLast ? 1 : (float)(current - start) / (goal - start);

        // The points of this level alone, as the bar shows them.
        imgProgress.Caption?.Text = isLast ? $"{goal}/{goal}" : $"{current - start}/{goal - start}";
    }
}
