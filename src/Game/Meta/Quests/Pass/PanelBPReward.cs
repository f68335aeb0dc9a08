using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Quests;

/// <summary>The whole track as a sideways strip above the tasks, so that the player sees what their points lead to.</summary>
public sealed class PanelBPReward : Component
{
    [Child] RecyclingList rewardList = null!;

    public void LoadReward(int season) => BPRewardItem.Fill(rewardList, DBHelper.GetListBPReward(season));

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.BP_UPDATE_NOTI, () => LoadReward(DBHelper.State.bp_season));
        LoadReward(DBHelper.State.bp_season);
        MoveListReward();
    }

    protected override void OnDisable() => Messages.Remove(this);

    /// <summary>Brings the level that comes next near the left edge, behind the last one that is reached.</summary>
    void MoveListReward()
    {
        int reached = DBHelper.GetListBPReward(DBHelper.State.bp_season).FindLastIndex(BattlePassUtils.OnEnableReward);
        if (reached >= 0) rewardList.ScrollTo(reached);
    }
}
