using System.Numerics;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.UI;

namespace Gildrun.Meta.Rewards;

/// <summary>All of a reward under one ribbon: a grid that is as high as its cells, and scrolls when they are too many.</summary>
public sealed class RewardPage : Component
{
    const int MostRows = 5, MostRowsOverChest = 3;
    const int InView = 24, CellsInAFrame = 8;
    const float CellsApart = 0.05f;

    // Two coins on an empty page would look lost.
    const int Few = 3;
    const float UsualScale = 1.15f, ScaleOfFew = 1.45f;

    // Shows that the list goes on.
    const float CutOffRow = 0.5f;

    [Child] Rect m_View = null!;
    [Child] Grid listItems = null!;
    [Child] SceneObject m_Sheet = null!;
    [Child("Ribbon")] SceneObject m_Ribbon = null!;

    readonly List<ItemReward> m_Cells = [];

    /// <summary>How far it moves up to stand over a chest.</summary>
    public float Lift;

    /// <summary>Answers whether a chest has room below it.</summary>
    public bool Show(List<ItemRewardData> rewards, bool overChest)
    {
        Object.Show();
        int rows = (rewards.Count + listItems.Columns - 1) / listItems.Columns;
        float shownRows = rows > MostRows ? MostRows + CutOffRow : rows;
        m_View.Size = m_View.Size with { Y = shownRows * (listItems.Cell.Y + listItems.Gap.Y) + listItems.Gap.Y };
        float scale = rewards.Count <= Few ? ScaleOfFew : UsualScale;
        m_Sheet.LocalScale = new Vector2(scale);
        m_Ribbon.LocalScale = new Vector2(UsualScale / scale);
        bool spareRoom = overChest && rows <= MostRowsOverChest;
        if (spareRoom) m_Sheet.LocalPosition = new Vector2(0, Lift);

        Run(IFill(rewards));
        return spareRoom;
    }

    /// <summary>The cells in view, and those that the header counts wherever they are.</summary>
    public List<ItemReward> CellsThatFly() => m_Cells.FindAll(cell =>
        cell.data.type is RewardType.gold or RewardType.ruby or RewardType.stamina or RewardType.exp
        || m_View.CanvasArea.Contains(cell.Object.Position));

    // What lies out of sight is made over the next frames, so that a long list opens as fast as a short one.
    IEnumerator<Wait> IFill(List<ItemRewardData> rewards)
    {
        foreach (var (index, reward) in rewards.Index())
        {
            if (index > InView && index % CellsInAFrame == 0) yield return Wait.NextFrame;
            if (OfferMgr.CreateRewardItem(listItems.Object) is not { } cell) break;

            float delay = Math.Min(index, MostRows * listItems.Columns) * CellsApart;
            cell.SetData(reward);
            if (!cell.Object.Active) continue;

            cell.Object.Grow(delay);
            cell.CountUp(delay);
            m_Cells.Add(cell);
        }
    }
}
