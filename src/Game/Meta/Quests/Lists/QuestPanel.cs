using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>One tab of <see cref="PopupDailyQuest"/>: the quests of a book, with those on top that can be claimed.</summary>
public abstract class QuestPanel : Component
{
    [Child] RecyclingList questsHolder = null!;

    readonly SteadyRows<QuestRow> m_Quests;

    protected QuestPanel() => m_Quests = new(() => QuestLine.InOrder(Book.Quests, LineOf));

    /// <summary>In the order in which they stand.</summary>
    public List<QuestRow> Rows => m_Quests.All;

    protected abstract QuestBook Book { get; }

    /// <summary>What the keys of its texts and the place of its ads begin with.</summary>
    protected abstract string Prefix { get; }

    protected PopupDailyQuest popupDaily => field ??= Object.GetInParent<PopupDailyQuest>()!;

    public virtual void UpdateUI() =>
        questsHolder.SetItems(m_Quests.All.ConvertAll(InPlaceOf), (QuestCell cell, QuestRow quest) => cell.Show(LineOf(quest)));

    /// <summary>Brings on top what can be claimed.</summary>
    /// <param name="rows">Those that a player left who comes back, in their order.</param>
    public void Open(List<QuestRow>? rows = null)
    {
        m_Quests.Renew(rows);
        UpdateUI();
        questsHolder.ScrollTo(0);
    }

    /// <summary>What stands by now where that quest stood when the tab opened.</summary>
    protected virtual QuestRow InPlaceOf(QuestRow quest) => quest;

    QuestLine LineOf(QuestRow quest)
    {
        string words = QuestSign.Words($"DailyQuest_Achie/{Prefix}_desc_{quest.variable}", quest.value);
        var sign = QuestSign.Of(quest.variable);
        return new QuestLine(words, Book.PointOf(quest.variable), quest.value, Book.IsClaimed(quest))
        {
            Icon = sign.Icon,
            Go = sign.Way,
            Claim = place => Claiming.StartFrom(place, this, () => OfflineLogic.ClaimQuest(Book, quest), popupDaily.UpdateUI),
            Again = Book.CanReclaim(quest)
                ? new Sale(() => Price.Ad($"{Prefix}_reclaim_ad"), _ => OfflineLogic.ReClaimQuest(Book, quest)) { Changed = popupDaily.UpdateUI }
                : null,
        }.Paying(quest.rewards);
    }
}
