using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Meta.Equipment;

/// <summary>How a cell of a merge's list stands: free to be chosen, chosen, or of no use now.</summary>
public enum ItemFuseStatus { Default, OnCheck, OnLock }

/// <summary>The places of a merge, and what the player has put into them.</summary>
public abstract class ListFuseSlot<T> where T : class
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
    public int isSelected(T item) => Array.FindIndex(m_Places, held => held is not null && UidOf(held) == UidOf(item));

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

        var (main, other) = (Describe(first), Describe(item));
        return Rule.m_RequireSameNameCode && other.Name != main.Name
            ? Texts.Of("Equipment/merge_other_kind", Texts.Of(main.Term))
            : Texts.Of("Equipment/merge_other_grade", Texts.Of($"ItemRarity/{Rule.m_ItemRarity}"), Texts.Of($"ItemRarity/{(ItemRarity)other.Rarity}"));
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

    protected abstract string UidOf(T item);

    protected abstract Possession Describe(T item);

    /// <summary>Whether it goes with what has been chosen so far.</summary>
    protected abstract bool Fits(T item);
}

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

/// <summary>The gear of a merge.</summary>
public sealed class ListFuseSlotEquipment : ListFuseSlotByRule<EquipmentModel>
{
    public override EquipmentMergeInputRequire Rule => EquipmentUtils.GetEquipmentMergeRequireForInput(Main);

    public override List<Possession> MissedBy(EquipmentModel?[] set) => OfflineLogic.MissedByFuse(set);

    protected override bool CanMerge(EquipmentModel item) => item.m_CanMerge;

    protected override bool IsSpare(EquipmentModel item) => item.m_IsSpare;

    protected override string UidOf(EquipmentModel item) => item.m_Uid;

    protected override Possession Describe(EquipmentModel item) => Possession.Of(item, worn: []);

    protected override bool Fits(EquipmentModel item) =>
        Main is { } main ? EquipmentUtils.CheckIsMergeMaterialForEquipment(main, Rule, item) : EquipmentUtils.IsWearable(item);
}

/// <summary>Three stones of one name and rarity.</summary>
public sealed class ListFuseSlotAlchemy : ListFuseSlot<AlchemyStoneModel>
{
    /// <summary>How many the player has of each kind.</summary>
    public Dictionary<string, int> Counts { get; set; } = [];

    public override EquipmentMergeInputRequire Rule => new(m_RequireSameNameCode: true, EquipmentUtils.SetSize - 1, (ItemRarity)(First?.m_Rarity ?? 0));

    public override bool Suggests(AlchemyStoneModel item) =>
        Counts.GetValueOrDefault(EquipmentUtils.CountKey(item.m_NameCode, item.m_Rarity)) >= EquipmentUtils.SetSize;

    protected override string UidOf(AlchemyStoneModel item) => item.m_Uid;

    protected override Possession Describe(AlchemyStoneModel item) => Possession.Of(item, worn: []);

    protected override bool Fits(AlchemyStoneModel item) =>
        First is not { } first || (first.m_NameCode, first.m_Rarity) == (item.m_NameCode, item.m_Rarity);
}
