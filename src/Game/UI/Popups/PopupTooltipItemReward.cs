/*
 * Lists an offer's contents in the bubble's grid, then aims the bubble at a control or a point.
 */
using System.Numerics;
using Gildrun.Data;
using Gildrun.Meta.Offers;

namespace Gildrun.UI;

/// <summary>What a bundle holds, in a bubble that a click beside it closes.</summary>
public sealed class PopupTooltipItemReward : SingletonPopup<PopupTooltipItemReward>
{
    const int MostInARow = 5;

    [Child] TooltipBubble itemInfo = null!;
    [Child] Grid m_RewardContainer = null!;

    public void ShowInfo(OfferData rewards, SceneObject forObject) => List(rewards).PointAt(forObject);

    public void ShowInfo(OfferData rewards, Vector2 point) => List(rewards).PointAt(point);

    /// <summary>
    /// Must run before PointAt, which measures the bubble to place it.
    /// </summary>
    TooltipBubble List(OfferData rewards)
    {
        Show();
        var cells = OfferMgr.ShowReturnListForShow(rewards, m_RewardContainer.Object);
        // 3 cells make 3 columns, 7 make 5, and none still makes 1.
        m_RewardContainer.Columns = Math.Clamp(cells.Count, 1, MostInARow);
        return itemInfo;
    }
}
