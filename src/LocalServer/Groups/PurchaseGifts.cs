using System.Security.Cryptography;
using System.Text;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.Groups;

/// <summary>The gifts that follow purchases: each becomes one letter when its delay is over.</summary>
static class PurchaseGifts
{
    const string Kind = "purchases", Due = "due";
    const int LongestDelay = 365 * 24 * 60 * 60;
    const uint FirstLetterId = 1_000_000_000;

    /// <summary>The same gift may arrive again, and then keeps its time. One that brings no id is known by its content.</summary>
    public static void Keep(Call call)
    {
        string id = call.Body.Text("uid") is { Length: > 0 } uid ? uid : Accounts.Digest(call.Request.Body);
        if (call.Records.Get(Kind, id) is not null) return;

        call.Body["uid"] = id;
        call.Body[Due] = call.Now.AddSeconds(Math.Clamp(call.Body.Number("delay"), 0, LongestDelay));
        call.Records.Put(Kind, id, call.Body);
    }

    public static void DeliverDue(Shelf records, DateTime now)
    {
        foreach (var gift in records.All(Kind).OfType<JsonObject>())
        {
            if ((DateTime?)gift[Due] > now) continue;

            // Should it arrive once more, the mailbox knows its letter.
            records.Remove(Kind, gift.Text("uid"));
            if (gift["rewards"] is not JsonObject rewards) continue;

            long letter = LetterOf(gift.Text("uid"));
            Mailbox.DeliverGift(records, letter, "purchase_gift_title", "purchase_gift_msg", rewards.DeepClone(), now);
        }
    }

    // A device remembers letters by number, so this one comes from the gift and not from a count that a lost file would restart.
    static uint LetterOf(string giftId) =>
        FirstLetterId + BitConverter.ToUInt32(SHA256.HashData(Encoding.UTF8.GetBytes(giftId))) % FirstLetterId;
}
