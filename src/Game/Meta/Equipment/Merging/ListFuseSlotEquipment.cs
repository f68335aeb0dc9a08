using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Meta.Equipment;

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
