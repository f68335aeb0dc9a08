using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>The list from which a merge's places are filled.</summary>
public abstract class FuseGridAdapter<T> : ListAdapter<T, FuseWrapper<T>> where T : class
{
    /// <summary>Says how each cell stands, and takes its click.</summary>
    public ListFuseSlot<T> Selection { get; set; } = null!;

    protected override void Bind(FuseWrapper<T> cell, T model)
    {
        cell.SetItem(model);
        cell.SetStatus(Selection.GetItemStatus(model), Selection.Suggests(model));
        cell.ActionClick = Choose;
    }

    void Choose(T model)
    {
        if (Selection.GetItemStatus(model) == ItemFuseStatus.OnLock) Toast.Show(Selection.WhyNot(model));
        else Selection.Toggle(model);
    }
}

/// <summary>The gear of a merge.</summary>
public sealed class ItemFuseWrapperGridAdapter : FuseGridAdapter<EquipmentModel>;

/// <summary>The stones of a merge.</summary>
public sealed class AlchemyFuseGridAdapter : FuseGridAdapter<AlchemyStoneModel>;
