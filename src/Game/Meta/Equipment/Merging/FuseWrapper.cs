using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.Meta.Equipment;

/// <summary>Makes the cell on its object one to choose from: ticked when it is chosen, grey when it does not fit.</summary>
public abstract class FuseWrapper<T> : Component where T : class
{
    [Child] SceneObject img_check = null!;
    [Child] SceneObject img_worn = null!;

    public T? Item { get; private set; }

    public ItemFuseStatus Status { get; private set; }

    /// <summary>A grey one calls it, too: whoever presses that wants to know why.</summary>
    public Action<T>? ActionClick { get; set; }

    public void SetItem(T item)
    {
        if (Item != item) OfferAnew();
        Item = item;
        Draw(item);
        img_worn.SetActive(IsWorn(item));
    }

    /// <param name="isSuggested">A badge says that it is worth choosing.</param>
    public void SetStatus(ItemFuseStatus status, bool isSuggested = false)
    {
        if (Status != status) OfferAnew();
        Status = status;
        MyUtils.ShowNoticeOnObject(Object, isSuggested && status == ItemFuseStatus.Default);
        img_check.SetActive(status == ItemFuseStatus.OnCheck);
        Object.GetOrAdd<Group>().Grey = status == ItemFuseStatus.OnLock ? 1 : 0;
    }

    public void OnClick()
    {
        if (Item is not null) ActionClick?.Invoke(Item);
    }

    protected abstract void Draw(T item);

    protected abstract bool IsWorn(T item);

    // Each choice sorts the list, and the second half of a double click is meant neither for what comes there nor to undo the first.
    void OfferAnew() => Get<Button>()?.OfferAnew();
}

/// <summary>A piece of gear to choose.</summary>
public class ItemSelectWrapper : FuseWrapper<EquipmentModel>
{
    protected override void Draw(EquipmentModel item) => Object.GetOrAdd<BasicSlotItem>().SetEquipmentModel(item);

    protected override bool IsWorn(EquipmentModel item) => HeroUtils.IsEquipped(item.m_Uid, DBHelper.GetPlayerEquipment());
}

/// <summary>A piece of gear to merge.</summary>
public sealed class ItemFuseWrapper : ItemSelectWrapper;

/// <summary>A stone to merge.</summary>
public sealed class AlchemyFuseWrapper : FuseWrapper<AlchemyStoneModel>
{
    protected override void Draw(AlchemyStoneModel item) => Object.GetOrAdd<AlchemySlotItem>().SetAlchemyStoneModel(item, item.m_EquipType);

    protected override bool IsWorn(AlchemyStoneModel item) => HeroUtils.IsEquippedAlchemy(item.m_Uid, DBHelper.GetPlayerEquipment());
}
