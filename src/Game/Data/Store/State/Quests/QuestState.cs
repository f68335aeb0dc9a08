namespace Gildrun.Data;

/// <summary>The state of one quest.</summary>
public abstract class QuestState : ClaimFlags
{
    public string questId = "";

    /// <summary>Takes over each flag that the other state has raised.</summary>
    public virtual void Merge(QuestState? other)
    {
        if (other is not null) Raise(other);
    }
}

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
