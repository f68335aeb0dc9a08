using Gildrun.Data;
using Gildrun.Meta.MiniEvents;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The events' page: a card for each way to fight that can be played a few times a day.</summary>
public sealed class PopupDailyEvent : SingletonPopup<PopupDailyEvent>
{
    const float FocusSeconds = 0.3f;

    static PlaceBeforeBattle s_Place = new();

    [Child] public GoldMineMode goldMineMode = null!;
    [Child] public BossRaidMode bossRaidMode = null!;
    [Child] ScrollView dailyEventScroll = null!;

    IEnumerable<EventCard> Cards =>
        dailyEventScroll.Content?.Object.Children.Select(child => child.Get<EventCard>()).OfType<EventCard>() ?? [];

    /// <summary>Begins the days of the small games that run, and the next run of those that have rested.</summary>
    public static void CheckStatus_MiniEvent()
    {
        foreach (var game in MiniEventUtils.Games) MiniEventUtils.Attend(game);
    }

    public override Action Return => () => Open();

    public override void Show()
    {
        base.Show();
        UpdateCards();
        s_Place.Enter(dailyEventScroll);
    }

    /// <summary>Shows the cards that are offered now, each as it stands.</summary>
    public void UpdateCards()
    {
        foreach (var card in Cards)
        {
            bool isOffered = card.IsOffered;
            card.SetActive(isOffered);
            if (isOffered) card.UpdateUI();
        }
    }

    /// <summary>Glides to a card, if it is on the page.</summary>
    public void ScrollToItem(DailyEventCategory category)
    {
        if (RectOf(category) is { } card) dailyEventScroll.GlideTo(card, FocusSeconds);
    }

    /// <summary>The same at once, for a player who was sent there: by keys, too, he begins with that card.</summary>
    public void ScrollToCategory(DailyEventCategory category)
    {
        if (RectOf(category) is not { } card) return;

        s_Place.Show(dailyEventScroll, card);

        // Where it has nothing free any more, a press too many only closes the page, and takes no other card's try.
        Focus.Selected = card.Object.GetAllInChildren<Button>().Find(static button => button is { IsUsable: true, IsFree: true, Tells: false })
            ?? Object.GetAllInChildren<Button>().Find(static button => button.Back);
    }

    protected override void OnDisable() => s_Place.Leave(dailyEventScroll);

    Rect? RectOf(DailyEventCategory category) =>
        Cards.FirstOrDefault(card => card.Category == category && card.IsLive)?.Object.Get<Rect>();

    [OnReset]
    static void Reset() => s_Place = new();
}
