/*
 * Lists the rows of the current event's ladder that hold rewards. Show builds the list at each
 * opening, gives each cell the points needed in all, and scrolls to the next prize. Without a
 * ladder it leaves the list as it was.
 */
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>Lists the prizes for the use of tools, and marks the next.</summary>
public sealed class PopupGraveyardBigRewardGuide : SingletonPopup<PopupGraveyardBigRewardGuide>
{
    [Child] RecyclingList m_ScrollItemContainer = null!;

    public override void Show()
    {
        base.Show();
        if (CastleGraveyardUtils.GetGraveyardEventStatus(CastleGraveyardUtils.GetCurrentGraveyardEvent()) is not { } ladder) return;

        var rows = ladder.Rows.Where(row => row.rewards.Count > 0).ToList();
        // Each row adds the same goal, so with a goal of 100 the third row asks for 300.
        m_ScrollItemContainer.SetItems(rows, (GraveyardBigRewardItem cell, DBGraveyardReward row) =>
            cell.SetData(row, GraveyardEventUseTools.GetGoal() * (rows.IndexOf(row) + 1), isNext: ReferenceEquals(row, ladder.Next)));
        // IndexOf gives -1 when the next row holds no rewards and was filtered out; the list then
        // scrolls to its top.
        if (ladder.Next is { } next) m_ScrollItemContainer.ScrollTo(Math.Max(0, rows.IndexOf(next)));
    }
}

/// <summary>One of the prizes: the points of the whole way to it, and what it holds.</summary>
[Requires(typeof(Image))]
public sealed class GraveyardBigRewardItem : Component
{
    [Child] Label m_ObjectiveText = null!;
    [Child] SceneObject m_RewardHolder = null!;

    public void SetData(DBGraveyardReward row, int goal, bool isNext)
    {
        // Cells are used again for other rows, so the plain picture must be loaded too, or an old
        // mark would stay.
        Object.GetOrAdd<Image>().Load(isNext ? "Controls/row/claim" : "Controls/row/plain");
        m_ObjectiveText.Text = Core.Texts.Of("Graveyard/graveyard_rewards_big_goal", ("x", goal));
        OfferMgr.ShowReturnList(ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards), m_RewardHolder);
    }
}
