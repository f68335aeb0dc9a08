/*
 * Shows the points earned by using tools against the goal of the next prize. OnEnable fetches the
 * ladder of the current event, and UpdateUI draws its next row, or hides the bar when no row is
 * left. A press goes to OnClickClaim, which hands ClaimReward to Claiming, or only shows a tooltip
 * while the prize can't be claimed.
 */
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>The way to the next prize for the use of tools. A press on the prize takes it, or tells what it is.</summary>
public sealed class GraveyardProgressBar : Component
{
    [Child] SceneObject progressCommon = null!;
    [Child] ItemReward itemRewardRight = null!;
    [Child] SceneObject glow = null!;
    [Child] CountBadge m_Badge = null!;
    [Child] Label txtProgress = null!;
    [Child] ProgressBar filler = null!;

    GraveyardEventUseTools m_Ladder = new();
    /// <summary>
    /// The row drawn last. UpdateUI compares by reference with it, so the reward cell is filled
    /// anew only when the next prize changes, not at each redraw.
    /// </summary>
    DBGraveyardReward? m_Shown;

    /// <param name="tool">The one in hand, whose points are told beside those that are there.</param>
    public void UpdateUI(CastleGraveyardItemType tool)
    {
        var next = m_Ladder.Next;
        progressCommon.SetActive(next is not null);
        if (next is null) return;

        if (!ReferenceEquals(next, m_Shown) && next.rewards is [var first, ..]) itemRewardRight.SetData(first.Clone());
        m_Shown = next;
        int points = DBHelper.State.graveyard_total_tools_point;
        int goal = GraveyardEventUseTools.GetGoal();
        bool isReady = m_Ladder.CanClaim();
        glow.SetActive(isReady);
        m_Badge.SetCalling(isReady);
        // Without the cast this would be a division of whole numbers and stay 0 up to the goal; 30
        // points of 100 give 0.3.
        filler.Follow((float)points / goal);
        txtProgress.Text = $"{points} <color=#FFCE1F>(+{GraveyardEventUseTools.GetPoints(tool)})</color> / {goal}";
    }

    public void OnClickClaim()
    {
        if (!m_Ladder.CanClaim()) PopupTooltip.getInstance().ShowInfo(itemRewardRight.GetInfo(), itemRewardRight.Object);
        else Claiming.Start(this, ClaimReward);
    }

    public void OnClickOpenBigReward() => PopupGraveyardBigRewardGuide.Open();

    protected override void OnEnable()
    {
        SetupGraveyardEvent(CastleGraveyardUtils.GetCurrentGraveyardEvent());
        itemRewardRight.OnClickAction = _ => OnClickClaim();
    }

    /// <summary>
    /// An event without a ladder leaves the former one in place, at first the empty one made with
    /// the field, so m_Ladder is never null.
    /// </summary>
    void SetupGraveyardEvent(GraveyardEventType type) => m_Ladder = CastleGraveyardUtils.GetGraveyardEventStatus(type) ?? m_Ladder;

    GraveyardEventResponse ClaimReward()
    {
        var answer = m_Ladder.GetReward();
        if (answer.data?.pets is [_, ..]) Pets.PopupPet.instance?.OnUpdatePetGraveyardReward();
        return answer;
    }
}
