using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>
/// Asks how a thing is to be taken apart, and shows for each way what would come back. Its tabs are the ways. Its template is ScrapPage.
/// </summary>
public abstract class ScrapPopup<TPopup, TItem> : SingletonPopup<TPopup> where TPopup : ScrapPopup<TPopup, TItem> where TItem : class, new()
{
    [Child] Label m_Title = null!;
    [Child] ButtonTabHolder m_Tabs = null!;
    [Child] Label m_TxtDesc = null!;
    [Child] SceneObject m_Receive = null!;
    [Child] GachaBoxItem m_Preview = null!;
    [Child] Label m_TxtLoss = null!;
    [Child] Label m_TxtWarning = null!;
    [Child] Button m_BtnScrap = null!;
    [Child] Label m_TxtScrap = null!;

    Answer<ScrapType>? m_Answer;
    ScrapType m_Way;

    protected TItem Item { get; private set; } = new();

    protected abstract bool MayScrap { get; }

    /// <summary>Only the steps within a tier can be taken back.</summary>
    protected abstract bool CanDowngrade { get; }

    protected abstract bool CanLevelDown { get; }

    /// <summary>The item as somebody sees it who may miss it.</summary>
    protected abstract Possession Possession { get; }

    public static Task<ScrapType> OpenAsync(TItem item)
    {
        var popup = Open();
        popup.m_Answer = new();
        popup.Begin(item);
        return popup.m_Answer.Task;
    }

    public void ShowTab(int tab)
    {
        m_Way = (ScrapType)tab;
        bool isOpen = m_Way switch
        {
            ScrapType.scrap => true,
            ScrapType.leveldown => CanLevelDown,
            _ => CanDowngrade,
        };
        m_Title.Term = m_TxtScrap.Term = TermOf(m_Way);
        m_TxtDesc.Text = Texts.Of(DescriptionOf(m_Way), (int)(ReturnRateOf(m_Way) * 100));
        m_TxtWarning.Term = m_Way == ScrapType.leveldown ? "Equipment/lowest_level" : LowestGrade;
        m_BtnScrap.Look = LookOf(m_Way);
        m_Receive.SetActive(isOpen);
        m_TxtWarning.Object.SetActive(!isOpen);
        m_BtnScrap.Interactable = isOpen;
        m_TxtLoss.Object.SetActive(Loss != "");
        m_TxtLoss.Text = Loss;
        if (isOpen) m_Preview.ShowOfferData(Preview(m_Way));
    }

    public void ClickScrap() => Finish(m_Way).Forget("Taking something apart");

    /// <summary>The player goes back; whatever else closes it leaves the answer None.</summary>
    public void ClickClose() => Choose(ScrapType.Back);

    protected virtual string LowestGrade => "Equipment/lowest_grade";

    /// <summary>What that way is called.</summary>
    protected virtual string TermOf(ScrapType way) => way switch
    {
        ScrapType.scrap => "Equipment/scrap",
        ScrapType.leveldown => "Equipment/level_down",
        _ => "Equipment/downgrade",
    };

    protected virtual string DescriptionOf(ScrapType way) => $"{TermOf(way)}_desc";

    protected abstract float ReturnRateOf(ScrapType way);

    /// <summary>Names what went into the item and comes back in no way; empty where there is none.</summary>
    protected virtual string Loss => "";

    protected abstract void ShowItem();

    /// <summary>What would come back.</summary>
    protected abstract OfferData Preview(ScrapType way);

    protected override void OnDisable() => m_Answer?.Give(ScrapType.None);

    // Only what takes all of it is red; a split is the way back from a merge, and has its colour.
    static string LookOf(ScrapType way) => way switch
    {
        ScrapType.scrap => "leave",
        ScrapType.leveldown => "calm",
        _ => "claim",
    };

    async Task Finish(ScrapType way)
    {
        // What stays itself keeps its place and its training.
        var item = way == ScrapType.scrap ? Possession : Possession with { IsWorn = false, IsTrained = false };
        string cost = Loss == "" ? m_TxtDesc.Text : $"{m_TxtDesc.Text}\n{Loss}";
        if (await Farewell.AskAsync(item.IsDear ? [item] : [], cost, m_TxtScrap.Text)) Choose(way);
    }

    void Choose(ScrapType way)
    {
        var answer = m_Answer;
        m_Answer = null;
        RemovePopup();
        answer?.Give(way);
    }

    void Begin(TItem item)
    {
        Item = item;
        ShowItem();
        if (!MayScrap) m_Tabs.DisableTab((int)ScrapType.scrap);

        var first = CanLevelDown || !MayScrap ? ScrapType.leveldown : ScrapType.scrap;
        m_Tabs.OnClickTab((int)(CanDowngrade ? ScrapType.downgrade : first));
    }
}
