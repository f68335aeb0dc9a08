using Gildrun.Config;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>One flag on the strip of the worlds' chests.</summary>
public sealed class ItemWorldAchievement : Component
{
    const float SlotWidth = 180, SlideSeconds = 0.5f, MiddleScale = 1.3f, SideScale = 0.85f;

    [Child] Image m_Chest = null!;
    [Child] TrackStep m_Step = null!;
    [Child] Label txtChapter = null!;
    [Child] Label txtTime = null!;

    public void SetAchievement(WorldAchievement goal)
    {
        m_Chest.Picture = GameUtils.LoadImage(goal.IsReceived ? "ChestWood_open" : goal.IsTop ? "ChestGold" : "icFeature_ChapterChest");
        m_Chest.Grey = goal.IsReceived ? 1 : 0;
        m_Step.Show(goal.Number, ClaimStates.Of(goal.IsReached, goal.IsReceived));
        txtChapter.SetTerm("Home/world_goal_chapter", goal.World.index);
        if (goal.IsTop) txtTime.Term = "Home/world_goal_clear";
        else txtTime.Text = WorldUtils.FormatTime(goal.Row.value);
    }

    /// <summary>Puts it so many places right of the middle; beyond the neighbours it is not seen.</summary>
    /// <param name="slides">It comes from the place to the right.</param>
    public void Place(int slot, bool slides)
    {
        Tween.KillAll(Object);
        Pose(slides ? slot + 1 : slot);
        if (slides) Tween.Value(slot + 1, slot, SlideSeconds, Pose, Object).Eased(Ease.InOutQuad).InRealTime();
    }

    void Pose(float slot)
    {
        float away = Math.Abs(slot);
        Object.LocalPosition = Object.LocalPosition with { X = slot * SlotWidth };
        m_Chest.Object.LocalScale = new(float.Lerp(MiddleScale, SideScale, Math.Min(1, away)));
        Object.GetOrAdd<Group>().Opacity = Maths.Clamp01(3 - 2 * away);
    }
}
