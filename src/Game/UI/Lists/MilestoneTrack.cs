using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.UI;

/// <summary>A bar with chests at even distances, which are locked, ready or taken.</summary>
public class MilestoneTrack : Component
{
    [Child] ProgressBar m_Bar = null!;
    [Child] Layout m_Chests = null!;
    [Child] Image m_Token = null!;
    [Child] Label m_Points = null!;

    /// <summary>The bar goes from chest to chest, and shows nothing of the way between them.</summary>
    public bool Stepped { get; set; }

    /// <summary>The sign of the points, on which flying ones land.</summary>
    public Image Token => m_Token;

    /// <param name="goals">In rising order; up to seven have room.</param>
    /// <param name="from">The points at the bar's start, where the chests are a part of a longer track.</param>
    public void Show(long points, IEnumerable<TrackGoal> goals, long from = 0)
    {
        List<TrackGoal> all = [.. goals];
        m_Points.Text = AbbrevationUtils.AbbreviateNumber(points);
        m_Chests.SetItems(all, (TrackChest chest, TrackGoal goal) => chest.Show(goal, points, isLast: ReferenceEquals(goal, all[^1])));

        float passed = GoalsPassed(points, all, from);
        m_Bar.Value = (Stepped ? MathF.Floor(passed) : passed) / Math.Max(1, all.Count);
    }

    // With the share of the way to the next one.
    static float GoalsPassed(long points, List<TrackGoal> goals, long from)
    {
        int next = goals.FindIndex(goal => points < goal.Points);
        if (next < 0) return goals.Count;

        long start = next == 0 ? from : goals[next - 1].Points;
        return next + (points <= start ? 0 : (float)(points - start) / (goals[next].Points - start));
    }
}

/// <summary>One chest of a <see cref="MilestoneTrack"/>.</summary>
/// <param name="Claim">What a tap does while it is ready; at any other time a tap shows what is in it.</param>
public sealed record TrackGoal(long Points, OfferData Rewards, bool IsTaken, Action Claim)
{
    /// <summary>For a chest that does not go by the points of its bar.</summary>
    public bool? IsReached { get; init; }

    /// <summary>Its first reward stands in place of a chest.</summary>
    public bool ShowsReward { get; init; }

    /// <summary>A term that says the points, such as "Day {0}"; else the number stands alone.</summary>
    public string? Words { get; init; }

    /// <summary>The name of its picture, such as "ChestEvent"; else it is of silver, and the last of gold.</summary>
    public string? Chest { get; init; }
}
