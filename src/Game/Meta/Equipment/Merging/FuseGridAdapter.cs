using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>The list from which a merge's places are filled.</summary>
public abstract class FuseGridAdapter<T> : ListAdapter<T, FuseWrapper<T>> where T : OwnedItemModel
{
    /// <summary>Says how each cell stands, and takes its click.</summary>
    public ListFuseSlot<T> Selection { get; set; } = null!;

    /// <summary>Told of each thing that was put into a place or taken out again by its cell.</summary>
    public Action<T>? Chosen { get; set; }

    /// <summary>Has the player's keys go on with this one, wherever the list has sorted it.</summary>
    public void Mark(T model)
    {
        int index = Data.ToList().IndexOf(model);
        if (List.CellAt(index) is null) List.ScrollTo(index);
        if (List.CellAt(index)?.GetInChildren<Pressable>() is not { } cell) return;

        Focus.Selected = cell;
        List.View.Reveal(cell.Rect);
    }

    protected override void Bind(FuseWrapper<T> cell, T model)
    {
        cell.SetItem(model);
        cell.SetStatus(Selection.GetItemStatus(model), Selection.Suggests(model));
        cell.ActionClick = Choose;
    }

    void Choose(T model)
    {
        if (Selection.GetItemStatus(model) == ItemFuseStatus.OnLock) Toast.Show(Selection.WhyNot(model));
        else
        {
            Selection.Toggle(model);
            Chosen?.Invoke(model);
        }
    }
}

/// <summary>The gear of a merge.</summary>
public sealed class ItemFuseWrapperGridAdapter : FuseGridAdapter<EquipmentModel>;

/// <summary>The stones of a merge.</summary>
public sealed class AlchemyFuseGridAdapter : FuseGridAdapter<AlchemyStoneModel>;
