using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Meta.Equipment;

/// <summary>A main piece or pet, and the one or two materials that its rarity asks for.</summary>
public abstract class ListFuseSlotByRule<T> : ListFuseSlot<T> where T : GradedItemModel
{
    public T? Main => this[0];

    public override EquipmentMergeInputRequire Rule => EquipmentUtils.MergeRuleOf(Main?.m_Rarity ?? 0);

    public override List<Possession> MissedBy(T?[] set) => OfflineLogic.MissedByFuse(set);

    /// <summary>First what can be merged, and then, if the main thing has all that it takes, just that.</summary>
    public override bool Suggests(T item) => Main is not { } main
        ? item.m_CanMerge
        : main.m_CanMerge && (Rule.m_RequireSameNameCode || item.m_IsSpare);

    /// <summary>The materials leave with their main thing.</summary>
    public override void Toggle(T item)
    {
        if (isSelected(item) == 0) Clear();
        else base.Toggle(item);
    }

    protected override bool Fits(T item) => Main is { } main ? Rule.Takes(main, item) : item.CanGrow;
}

/// <summary>The gear of a merge.</summary>
public sealed class ListFuseSlotEquipment : ListFuseSlotByRule<EquipmentModel>;
