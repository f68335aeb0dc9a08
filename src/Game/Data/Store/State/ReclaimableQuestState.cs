namespace Gildrun.Data.Store.State;

/// <summary>The state of a quest whose reward can be taken a second time for an ad.</summary>
public abstract class ReclaimableQuestState : QuestState
{
    public int m_IsReclaimed;

    public override void Merge(QuestState? other)
    {
        base.Merge(other);
        if (other is ReclaimableQuestState quest) Raise(ref m_IsReclaimed, quest.m_IsReclaimed);
    }
}
