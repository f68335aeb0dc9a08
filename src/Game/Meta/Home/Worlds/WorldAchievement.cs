using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Meta.Home;

/// <summary>One chest on the track of a world's chests.</summary>
public sealed class WorldAchievement : Component
{
    const float ChosenScale = 1.25f;

    [Child] Image m_Chest = null!;
    [Child] Image m_Step = null!;
    [Child] SceneObject m_Check = null!;
    [Child] Label m_Number = null!;
    [Child] Label txtValue = null!;

    public void SetAchievement(WorldGoal goal, int number, bool isChosen)
    {
        m_Chest.Picture = GameUtils.LoadImage(goal.IsReceived ? "ChestWood_open" : goal.IsTop ? "ChestGold" : "icFeature_ChapterChest");
        m_Chest.Grey = goal.IsReceived ? 1 : 0;
        m_Chest.Object.LocalScale = new(isChosen ? ChosenScale : 1);
        m_Step.Picture = GameUtils.LoadImage($"Controls/step/{(goal.IsReceived ? "done" : goal.IsReached ? "next" : "off")}");
        m_Check.SetActive(goal.IsReceived);
        m_Number.Text = goal.IsReceived ? "" : $"{number}";
        txtValue.Text = goal.IsTop ? LanguageUtils.GetLocalizeShort("Home/world_goal_clear") : WorldUtils.FormatTime(goal.Row.value);
    }
}
