/*
 * Draws one chest for a TrackGoal and the points reached. Show first works out the claim state,
 * then picks one of three looks: the reward itself, a living chest that waits to be claimed, or a
 * still picture, closed or open. The same state sets the glow, the badge and what a press does.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Meta.Rewards;

namespace Gildrun.UI;

/// <summary>A chest that is won by points: on a <see cref="MilestoneTrack"/>, or alone at the end of a bar.</summary>
public class TrackChest : Component
{
    [Child] Button m_BtnChest = null!;
    [Child] Group m_Prize = null!;
    [Child] Image m_Chest = null!;
    [Child] ChestAnimation m_LivingChest = null!;
    [Child] RewardSign m_Reward = null!;
    [Child] SceneObject m_Glow = null!;
    [Child] SceneObject m_Check = null!;
    [Child] CountBadge m_Badge = null!;
    [Child] Label m_Goal = null!;

    public void Show(TrackGoal goal, long points, bool isLast = false)
    {
        // IsReached, where it is set, overrules the points: with 120 points for a goal of 100,
        // false still gives Locked. Otherwise 100 of 100 is enough.
        var state = ClaimStates.Of(goal.IsReached ?? points >= goal.Points, goal.IsTaken);
        string chest = goal.Chest ?? (isLast ? "ChestGold" : "ChestSilver");
        bool isEager = state == ClaimState.Ready && !goal.ShowsReward;
        m_Chest.Picture = goal.ShowsReward || isEager ? null : GameUtils.LoadImage(goal.IsTaken ? $"Chest/{chest}_open" : $"Chest/{chest}");
        m_LivingChest.SetActive(isEager);
        if (isEager) m_LivingChest.ShowEager(chest);
        // Null hides the sign, which leaves the place to the chest.
        m_Reward.Show(goal.ShowsReward ? goal.Rewards : null);
        m_Prize.Grey = goal.IsTaken ? 1 : 0;
        m_Check.SetActive(goal.IsTaken);
        m_Glow.SetActive(state == ClaimState.Ready);
        m_Badge.SetCalling(state == ClaimState.Ready);
        if (goal.Words is { } words) m_Goal.SetTerm(words, goal.Points);
        else m_Goal.Text = AbbrevationUtils.AbbreviateNumber(goal.Points);
        m_BtnChest.ComesFirst = state == ClaimState.Ready;
        m_BtnChest.Tells = state != ClaimState.Ready;
        m_BtnChest.Click = state == ClaimState.Ready
            ? goal.Claim
            : () => PopupTooltipItemReward.getInstance().ShowInfo(goal.Rewards, m_BtnChest.Object);
    }
}
