using Gildrun.Config;

namespace Gildrun.Battle.Modes;

/// <summary>A row for one objective of a mission: its star lights up when it is met, and a cross tells that it was missed.</summary>
public sealed class StarInGame : Component
{
    public enum QuestState { Able, Finish, Fail }

    [Child] Image m_Star = null!;
    [Child] Label m_Text = null!;
    [Child] SceneObject m_Check = null!;
    [Child] SceneObject m_Cross = null!;

    public QuestState State { get; private set; }
    public ItemRewardModel? Objective { get; private set; }

    public void SetQuestData(ItemRewardModel model)
    {
        Objective = model.Clone();
        m_Text.Text = model.m_RequirementDesc;
    }

    public void SetQuestState(QuestState state)
    {
        State = state;
        m_Star.Grey = state == QuestState.Finish ? 0 : 1;
        m_Check.SetActive(state == QuestState.Finish);
        m_Cross.SetActive(state == QuestState.Fail);
    }

    protected override void OnCreate() => SetQuestState(QuestState.Able);
}
