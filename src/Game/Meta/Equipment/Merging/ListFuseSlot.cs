using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Meta.Equipment;

/// <summary>How a cell of a merge's list stands: free to be chosen, chosen, or of no use now.</summary>
public enum ItemFuseStatus { Default, OnCheck, OnLock }

/// <summary>The places of a merge, and what the player has put into them.</summary>
public abstract class ListFuseSlot<T> where T : OwnedItemModel
{
    readonly T?[] m_Places = new T?[EquipmentUtils.SetSize];

    public Action? OnListUpdate { get; set; }

    /// <summary>A copy of all three places.</summary>
    public T?[] Selected => [.. m_Places];

    public T? First => Array.Find(m_Places, item => item is not null);

    /// <summary>What goes with the first.</summary>
    public abstract EquipmentMergeInputRequire Rule { get; }

    /// <summary>How many of the places the merge needs.</summary>
    public int Count => 1 + Rule.m_NumberMaterial;

    public T? this[int place] => m_Places[place];

    public bool isListAny() => First is not null;

    public bool CheckCanMerge() => Array.IndexOf(m_Places, null, 0, Count) < 0;

    /// <summary>The place that holds it, or -1.</summary>
    public int isSelected(T item) => Array.FindIndex(m_Places, held => held?.m_Uid == item.m_Uid);

    public ItemFuseStatus GetItemStatus(T item)
    {
        if (isSelected(item) >= 0) return ItemFuseStatus.OnCheck;
        return !CheckCanMerge() && Fits(item) ? ItemFuseStatus.Default : ItemFuseStatus.OnLock;
    }

    /// <summary>Why it cannot be chosen now.</summary>
    public string WhyNot(T item)
    {
        if (CheckCanMerge()) return Texts.Of("Equipment/merge_full");
        if (First is not { } first) return Texts.Of("Equipment/merge_only_helps");

        var (main, other) = (Possession.Of(first, worn: []), Possession.Of(item, worn: []));
        return Rule.m_RequireSameNameCode && other.Name != main.Name
            ? Texts.Of("Equipment/merge_other_kind", Texts.Of(main.Term))
            : Texts.Of("Equipment/merge_other_grade",
                Texts.Of($"ItemRarity/{Rule.m_ItemRarity}"), Texts.Of($"ItemRarity/{(ItemRarity)other.Rarity}"));
    }

    /// <summary>What the player would miss after a merge of those.</summary>
    public virtual List<Possession> MissedBy(T?[] set) => [];

    /// <summary>Whether it is worth choosing next.</summary>
    public virtual bool Suggests(T item) => false;

    /// <summary>Takes it out of its place, or puts it into the first free one if it fits.</summary>
    public virtual void Toggle(T item)
    {
        var status = GetItemStatus(item);
        if (status == ItemFuseStatus.OnLock) return;

        if (status == ItemFuseStatus.OnCheck) m_Places[isSelected(item)] = null;
        else m_Places[Array.IndexOf(m_Places, null)] = item;
        OnListUpdate?.Invoke();
    }

    public void Clear()
    {
        Array.Clear(m_Places);
        OnListUpdate?.Invoke();
    }

    /// <summary>Whether it goes with what has been chosen so far.</summary>
    protected abstract bool Fits(T item);
}
