using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Meta.Equipment;

/// <summary>Merging stones: three of a kind stand under the one that they will make.</summary>
public sealed class PanelAlchemyFuse : MergePanel<PanelAlchemyFuse, AlchemyStoneModel>
{
    [Child] AlchemySlotItem[] listFuseSlot = [];
    [Child] AlchemySlotItem result_alchemy_stone = null!;
    [Child] Figure m_AlchemyAnimation = null!;
    [Child] Label txtNewAbility = null!;
    [Child] SceneObject m_UIBlocker = null!;

    readonly ListFuseSlotAlchemy m_Selection = new();
    List<AlchemyStoneModel> m_Stones = [];
    bool m_HasLowSet;

    public override ListFuseSlot<AlchemyStoneModel> Selection => m_Selection;

    protected override FuseItemType Kind => FuseItemType.Alchemy;

    protected override bool IsBusy => m_UIBlocker.ActiveSelf;

    protected override bool OffersMergeAll => m_HasLowSet;

    protected override string Guide => "Alchemy/merge_guide";

    protected override void OnCreate()
    {
        foreach (var place in listFuseSlot) place.ActionClickAlchemyStone = OnSelectItem;
    }

    protected override void Load()
    {
        m_UIBlocker.Hide();
        m_Stones = MergeOrder.Stones(DBHelper.GetListPlayerAlchemyItems());
        m_Selection.Counts = EquipmentUtils.GetAlchemyStoneCount(m_Stones);
        m_HasLowSet = OfflineLogic.CanFuseListAlchemy_ForMergeAll(m_Stones).CanFuse;
    }

    protected override List<AlchemyStoneModel> Listed() => m_Stones;

    protected override void UpdateListFuseSlot()
    {
        foreach (var (place, cell) in listFuseSlot.Index()) ShowIn(cell, Selection[place]);

        var output = Selection.First?.Clone();
        output?.m_Rarity += 1;
        ShowIn(result_alchemy_stone, output);
        txtNewAbility.Text = output is null ? "" : EquipmentUtils.GetNewestPerkDesc(output) ?? "";
        Loop(Selection.CheckCanMerge() ? "idle_full" : "idle");
    }

    protected override void Fuse(AlchemyStoneModel?[] set)
    {
        var answer = OfflineLogic.DoFuse(set);
        if (!Succeeded(answer) || DBHelper.GetPlayerAlchemyStoneFromDB(answer.data?.new_alchemy_item) is not { } result) return;

        QLGameLog.LogEvent(QLGameLogCode.item_upgrade,
            ("upgrade_type", "fuse_alchemy"), ("item_name", result.m_NameCode), ("item_rarity", result.m_Rarity));
        Run(IShowMerge(result, [.. set.OfType<AlchemyStoneModel>()]));
    }

    protected override FuseAllResponse FuseAll() => OfflineLogic.DoFuseAllAlchemy();

    protected override IEnumerable<string> Check() => m_AlchemyAnimation.Lacks("idle", "idle_full", "merge");

    static void ShowIn(AlchemySlotItem cell, AlchemyStoneModel? stone)
    {
        cell.Object.SetActive(stone is not null);
        if (stone is not null) cell.SetAlchemyStoneModel(stone, stone.m_EquipType);
    }

    // The new stone is stored already, so leaving during this loses nothing.
    IEnumerator<Wait> IShowMerge(AlchemyStoneModel result, AlchemyStoneModel[] inputs)
    {
        m_UIBlocker.Show();
        yield return Wait.RealSeconds(Loop("merge"));
        ResetFuse();
        PopupFusionAlchemyResult.getInstance().Show(result, inputs);
    }

    float Loop(string clip)
    {
        m_AlchemyAnimation.Rest();
        return m_AlchemyAnimation.Play(clip, loop: true).Seconds;
    }
}
