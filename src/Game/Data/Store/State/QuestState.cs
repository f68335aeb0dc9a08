namespace Gildrun.Data.Store.State;

/// <summary>The state of one quest.</summary>
public abstract class QuestState : ClaimState
{
    public string questId = "";

    /// <summary>Takes over each flag that the other state has raised.</summary>
    public virtual void Merge(QuestState? other)
    {
        if (other is not null) Raise(other);
    }
}
