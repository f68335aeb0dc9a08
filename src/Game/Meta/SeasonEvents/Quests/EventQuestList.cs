/*
 * Draws an EventQuestBook as lists of quest lines and builds them anew after each action. Show
 * keeps the book and the callback; UpdateUI then reads the book, makes a QuestLine for each quest
 * of the day and one for the quest that pays for all, and tells the callback. Claims, skips, ads
 * and changes run a rule in OfflineLogic and come back to UpdateUI, so no line is altered in
 * place. Progress is held by the book, not here.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Quests;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>The day's quests of any event: the one that pays for all of them, the easy ones and the hard ones.</summary>
public sealed class EventQuestList : Component
{
    [Child] SceneObject specialAchievementContain = null!;
    [Child] QuestCell special_achievement = null!;
    [Child] Layout easyQuestContain = null!;
    [Child] Layout hardQuestContain = null!;
    [Child] TimeLeft txtEasyTimer = null!;
    [Child] TimeLeft txtHardTimer = null!;

    EventQuestBook? m_Book;
    Action? m_Changed;

    /// <param name="changed">Told after every claim and change.</param>
    public void Show(EventQuestBook book, Action changed)
    {
        m_Book = book;
        m_Changed = changed;
        book.CheckNewDay();
        txtEasyTimer.UntilNextDay(UpdateUI);
        // Needs no callback: the easy timer's UpdateUI draws the hard quests too.
        txtHardTimer.UntilNextDay();
        UpdateUI();
    }

    void UpdateUI()
    {
        if (m_Book is not { } book) return;

        // Checked here as well as in Show, since the timer comes back on the next day with the
        // same book still on display.
        book.CheckNewDay();
        easyQuestContain.SetItems(book.Today("easy"), (QuestCell cell, EventDailyQuestRow quest) => cell.Show(LineOf(book, quest)));
        hardQuestContain.SetItems(book.Today("hard"), (QuestCell cell, EventDailyQuestRow quest) => cell.Show(LineOf(book, quest)));
        specialAchievementContain.SetActive(book.SpecialRow is not null);
        if (book.SpecialRow is { } special) special_achievement.Show(LineOfAll(book, special));
        // Runs on every redraw, the first one from Show included, so the callback must not call
        // Show on this list, or the two would call each other without end.
        m_Changed?.Invoke();
    }

    /// <summary>
    /// The first reward goes to Rewards and those after it to Tokens: three rewards are split into
    /// one and two. A claimed quest gets Again only if it can be changed.
    /// </summary>
    QuestLine LineOf(EventQuestBook book, EventDailyQuestRow quest)
    {
        var deed = EventDeeds.Of(quest.variable);
        bool isClaimed = book.Progress.IsDailyQuestClaimed(quest.questId);
        return new QuestLine(
            QuestSign.Words(book.WordsOf(quest), quest.value), book.Progress.GetDailyQuestPoint(quest.questId), quest.value, isClaimed)
        {
            Icon = deed.Icon,
            Rewards = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(quest.rewards.Take(1)),
            Tokens = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(quest.rewards.Skip(1)),
            Claim = place => Claiming.StartFrom(place, this, () => OfflineLogic.ClaimEventQuest(book, quest), UpdateUI),
            Go = deed.Way,
            Shortcut = ShortcutOf(book, quest, out string verb),
            ShortcutVerb = verb,
            Again = isClaimed && IsChangeable(book, quest) ? Change(book, quest) : null,
            AgainVerb = "SeasonEvent/another_quest",
        };
    }

    /// <summary>
    /// The goal is the number of quests shown, not special.value: with 6 shown and 4 claimed, the
    /// line stands at 4 of 6.
    /// </summary>
    QuestLine LineOfAll(EventQuestBook book, EventDailyQuestRow special) => new(
        QuestSign.Words(book.WordsOf(special), book.ShownCount), book.ClaimedCount, book.ShownCount,
        book.Progress.is_claimed_special_achievement)
    {
        Icon = GameFeaturesUtils.GetFeatureImagePath(GameFeature.DailyReward),
        Rewards = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(special.rewards.Take(1)),
        Tokens = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(special.rewards.Skip(1)),
        Claim = place => Claiming.StartFrom(place, this, () => OfflineLogic.ClaimEventSpecial(book), UpdateUI),
    };

    /// <summary>
    /// When the book has SkipsByAd, an easy quest is skipped for an ad and a hard one is changed
    /// for rubies; without it both are changed. An ad quest can't be changed: its verb is watch_ad,
    /// or skip when a skip-ads token can be used.
    /// </summary>
    Sale ShortcutOf(EventQuestBook book, EventDailyQuestRow quest, out string verb)
    {
        bool isAdQuest = EventDeeds.IsAd(quest);
        verb = isAdQuest && !QLAdUtils.CheckCanUseSkipAdsToken() ? "Common/watch_ad" : IsChangeable(book, quest) ? "SeasonEvent/another_quest" : "Common/skip";
        if (isAdQuest) return ForAd($"{book.Prefix}_daily_quest_watch_ad", () => OfflineLogic.AdvanceEventQuestByAd(book, quest));
        return IsChangeable(book, quest)
            ? Change(book, quest)
            : ForAd($"{book.Prefix}_skip_easy_quest_ad", () => OfflineLogic.SkipEventQuest(book, quest));
    }

    // One that is done can be changed only after its claim: before that, rubies would be paid to lose what waits.
    static bool IsChangeable(EventQuestBook book, EventDailyQuestRow quest) =>
        !EventDeeds.IsAd(quest) && (quest.difficult != "easy" || !book.SkipsByAd);

    Sale ForAd(string place, Func<BaseResponse> rule) => new(() => Price.Ad(place), _ => rule()) { Changed = UpdateUI };

    /// <summary>
    /// Progress and wording are fixed when the sale is made, while price and lock are worked out
    /// when the deal is asked for.
    /// </summary>
    Sale Change(EventQuestBook book, EventDailyQuestRow quest)
    {
        long done = book.Progress.GetDailyQuestPoint(quest.questId);
        // At 3 of 10 and unclaimed, a change would lose progress, so the player is always asked,
        // in other words that carry 3/10. At 0 or after the claim nothing is lost.
        bool isBegun = done > 0 && !book.Progress.IsDailyQuestClaimed(quest.questId);
        string words = QuestSign.Words(book.WordsOf(quest), quest.value);
        return new Sale(
            () => new Deal(Price.Ruby(book.ChangePrice(quest.difficult)))
            {
                Locked = book.HasSpare(quest.difficult) ? null : "SeasonEvent/daily_quest_reset_limited",
            },
            _ => OfflineLogic.ChangeEventQuest(book, quest))
        {
            Name = Texts.Of(isBegun ? "SeasonEvent/change_begun_quest" : "SeasonEvent/change_quest", words, $"{done}/{quest.value}"),
            AlwaysAsks = isBegun,
            Changed = UpdateUI,
        };
    }
}
