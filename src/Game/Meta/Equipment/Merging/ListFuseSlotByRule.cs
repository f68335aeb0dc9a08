namespace Gildrun.Meta.Equipment;

/// <summary>A main thing, and the one or two materials that its rarity asks for.</summary>
public abstract class ListFuseSlotByRule<T> : ListFuseSlot<T> where T : class
{
    public T? Main => this[0];

    /// <summary>First what can be merged, and then what is spare or lives on in the result.</summary>
    public override bool Suggests(T item) =>
        Main is null ? CanMerge(item) : IsSpare(item) || MissedBy([.. Selected, item]).Count == MissedBy(Selected).Count;

    protected abstract bool CanMerge(T item);

    protected abstract bool IsSpare(T item);

    /// <summary>The materials leave with their main thing.</summary>
    public override void Toggle(T item)
    {
        if (isSelected(item) == 0) Clear();
        else base.Toggle(item);
    }
}
