/*
 * Fills the mailbox with 200 letters, then times its popup and the counting of its notices. What a
 * letter is like follows from its id alone, so each run measures the same mix.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.DevTools;

/// <summary>A full mailbox, in which every second letter is read and every third holds a gift.</summary>
public sealed class MailBenchLeg : DailyBenchLeg
{
    const int Letters = 200, FirstId = 1000;

    public override async Task Measure(LastLine line)
    {
        var ids = Enumerable.Range(FirstId, Letters).ToList();
        DBHelper.AddNewItems(ids.Select(Letter));
        // The even ids, 1000 to 1198, make a hundred read letters.
        DBHelper.State.mail_read = string.Join(',', ids.Where(id => id % 2 == 0));
        await MeasurePopup(line, "mailbox", () => PopupMailbox.Open());
        line["mail_badge_ms"] = Math.Round(BagBench.Took(() => MailUtils.CountNotices()), 2);
    }

    /// <summary>
    /// Id 1002 is the first with the gift type, and it expires after 1 + 2 = 3 days.
    /// </summary>
    static DBMail Letter(int id) => new()
    {
        id = id,
        email_type = id % 3 == 0 ? DBMail.GiftType : 0,
        title = $"Letter {id}",
        content = $"The words of letter {id}, which are longer than its row has room for.",
        createdAt = Clock.UtcNow,
        expire_time = Clock.UtcNow.AddDays(1 + id % 20),
        gift = new OfferData { gold = id, ruby = 5 },
    };
}
