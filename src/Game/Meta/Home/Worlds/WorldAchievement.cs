using Gildrun.Config;
using Gildrun.Core;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>One chest on the track of a world's chests.</summary>
public sealed class WorldAchievement : Component
{
    const float ChosenScale = 1.25f;

    [Child] Image m_Chest = null!;
    [Child] TrackStep m_Step = null!;
    [Child] Label txtValue = null!;

    public void SetAchievement(WorldGoal goal, int number, bool isChosen)
    {
        m_Chest.Picture = GameUtils.LoadImage(goal.IsReceived ? "ChestWood_open" : goal.IsTop ? "ChestGold" : "icFeature_ChapterChest");
        m_Chest.Grey = goal.IsReceived ? 1 : 0;
        m_Chest.Object.LocalScale = new(isChosen ? ChosenScale : 1);
        m_Step.Show(number, ClaimStates.Of(goal.IsReached, goal.IsReceived));
        txtValue.Text = goal.IsTop ? LanguageUtils.GetLocalizeShort("Home/world_goal_clear") : WorldUtils.FormatTime(goal.Row.value);
    }
}
