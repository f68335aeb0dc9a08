using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>A page on which one merge follows the other. What they do to the hero's power is told when it closes.</summary>
interface IMergePage;

/// <summary>What every page for merging has: places, a list to fill them from, and the two buttons. Its template is MergePage.</summary>
public abstract class MergePanel<TPanel, TItem> : SingletonPopup<TPanel>, IMergePage
    where TPanel : MergePanel<TPanel, TItem> where TItem : OwnedItemModel
{
    [Child] FuseGridAdapter<TItem> m_Grid = null!;
    [Child] Label txtGuide = null!;
    [Child] SceneObject m_Empty = null!;
    [Child] Button btnFuse = null!;
    [Child] SceneObject btnMergeAll = null!;

    bool m_HasMerged;

    public abstract ListFuseSlot<TItem> Selection { get; }

    protected abstract FuseItemType Kind { get; }

    /// <summary>Whether the page is showing a merge, and takes no other.</summary>
    protected virtual bool IsBusy => false;

    protected abstract bool OffersMergeAll { get; }

    /// <summary>The term that says what to do while places are free.</summary>
    protected abstract string Guide { get; }

    /// <summary>The term that stands when all places are filled.</summary>
    protected virtual string ReadyGuide => "Equipment/merge_start";

    /// <summary>The term that says what a merge leaves of things on which the player has spent something.</summary>
    protected virtual string CostTerm => "Equipment/merge_cost";

    /// <summary>The message that has the screens behind it load their things again.</summary>
    protected virtual string ReloadMessage => GameEvent.EVENT_RELOAD_EQUIPMENT;

    public override void Show()
    {
        base.Show();
        m_Grid.Selection = Selection;
        m_Grid.Chosen = MarkNext;
        Selection.OnListUpdate = OnListChange;
        ResetFuse();
    }

    /// <summary>Reads the player's things anew, and empties the places.</summary>
    public void ResetFuse()
    {
        Load();
        Selection.Clear();
        ScrollToTop();
        if (m_HasMerged && Focus.IsShown && NextFitting() is { } next) m_Grid.Mark(next);
    }

    /// <summary>An empty place says what it waits for.</summary>
    public void OnSelectItem(TItem? item)
    {
        if (IsBusy) return;
        if (item is null) Toast.Show(txtGuide.Text);
        else Selection.Toggle(item);
    }

    public void ClickFuse()
    {
        if (IsBusy) return;
        if (Selection.CheckCanMerge()) Merge(Selection.Selected).Forget("Merging a set");
        else Toast.Show(txtGuide.Text);
    }

    public void ClickFuseAll()
    {
        if (!IsBusy && OffersMergeAll) MergeAll().Forget("Merging all");
    }

    /// <summary>What the player would miss after merging all.</summary>
    protected virtual List<Possession> MissedByAll() => [];

    async Task Merge(TItem?[] set)
    {
        if (await MayMerge(Selection.MissedBy(set), "Equipment/merge")) Fuse(set);
    }

    async Task MergeAll()
    {
        if (!await MayMerge(MissedByAll(), "Equipment/merge_all")) return;

        var answer = FuseAll();
        if (!Succeeded(answer)) return;

        ResetFuse();
        PopupFusionAll.getInstance().Show(answer.data, Kind);
    }

    async Task<bool> MayMerge(List<Possession> missed, string verb)
    {
        string cost = missed.Exists(thing => thing.IsRaised || thing.IsTrained) ? CostTerm : "Equipment/merge_uses_up";
        return await Farewell.AskAsync(missed, Texts.Of(cost), Texts.Of(verb)) && IsLive;
    }

    protected abstract void Load();

    /// <summary>What the list shows for the places as they are, in its order.</summary>
    protected abstract List<TItem> Listed();

    /// <summary>Draws the places, and what would come of them.</summary>
    protected abstract void UpdateListFuseSlot();

    protected abstract void Fuse(TItem?[] set);

    protected abstract FuseAllResponse FuseAll();

    /// <summary>Notes a merge for the screens behind, or says why there was none.</summary>
    protected bool Succeeded(BaseResponse answer)
    {
        if (answer.success > 0) m_HasMerged = true;
        else ErrorMgr.ShowError(answer);
        return answer.success > 0;
    }

    protected void ScrollToTop() => m_Grid.List.ScrollTo(0);

    protected override void OnDisable()
    {
        if (m_HasMerged) Messages.Post(ReloadMessage);
        m_HasMerged = false;
    }

    void OnListChange()
    {
        UpdateListFuseSlot();
        m_Grid.SetItems(Listed());
        m_Empty.SetActive(m_Grid.Data.Count == 0);
        UpdateButtonStatus();
    }

    // Each choice sorts the list anew, and by keys he goes on with what fits, the least missed first.
    void MarkNext(TItem chosen)
    {
        if (!Focus.IsShown) return;
        if (Selection.CheckCanMerge()) Focus.Selected = btnFuse;
        else if (Selection.isSelected(chosen) < 0) m_Grid.Mark(chosen);
        else m_Grid.Mark(NextFitting() ?? chosen);
    }

    TItem? NextFitting()
    {
        var fitting = m_Grid.Data.Where(item => Selection.GetItemStatus(item) == ItemFuseStatus.Default).ToList();
        return fitting.Find(Selection.Suggests) ?? fitting.FirstOrDefault();
    }

    void UpdateButtonStatus()
    {
        bool isReady = Selection.CheckCanMerge();
        txtGuide.Term = isReady ? ReadyGuide : Guide;
        btnFuse.Look = isReady ? "go" : "off";
        btnFuse.Matters = isReady;
        btnMergeAll.SetActive(OffersMergeAll);
    }
}
