using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>One tab of <see cref="PopupDailyQuest"/>: the quests of a book, with those on top that can be claimed.</summary>
public abstract class QuestPanel : Component
{
    [Child] RecyclingList questsHolder = null!;

    readonly SteadyRows<QuestRow> m_Quests;

    List<QuestRow> m_Old = [];

    protected QuestPanel() => m_Quests = new(() => QuestLine.InOrder(Book.Quests, LineOf, m_Old.Contains));

    protected abstract QuestBook Book { get; }

    /// <summary>What the keys of its texts and the place of its ads begin with.</summary>
    protected abstract string Prefix { get; }

    protected PopupDailyQuest popupDaily => field ??= Object.GetInParent<PopupDailyQuest>()!;

    public virtual void UpdateUI() =>
        questsHolder.SetItems(m_Quests.All, (QuestCell cell, QuestRow quest) => cell.Show(LineOf(quest)));

    /// <summary>Brings on top what can be claimed.</summary>
    public void Open()
    {
        m_Old = Book.Quests.FindAll(Book.IsClaimed);
        m_Quests.Renew();
        UpdateUI();
        questsHolder.ScrollTo(0);
    }

    QuestLine LineOf(QuestRow quest)
    {
        string words = QuestSign.Words($"DailyQuest_Achie/{Prefix}_desc_{quest.variable}", quest.value);
        var sign = QuestSign.Of(quest.variable);
        return new QuestLine(words, Book.PointOf(quest.variable), quest.value, Book.IsClaimed(quest))
        {
            Icon = sign.Icon,
            Go = sign.Way,
            Claim = place => Claiming.StartFrom(place, this, () => OfflineLogic.ClaimQuest(Book, quest), GoOn),
            Again = Book.CanReclaim(quest)
                ? new Sale(() => Price.Ad($"{Prefix}_reclaim_ad"), _ => OfflineLogic.ReClaimQuest(Book, quest)) { Changed = popupDaily.UpdateUI }
                : null,
        }.Paying(quest.rewards);
    }

    void GoOn()
    {
        m_Quests.Renew();
        popupDaily.UpdateUI();
    }
}
