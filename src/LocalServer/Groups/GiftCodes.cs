namespace Gildrun.LocalServer.Groups;

/// <summary>The codes of content/server/gift-codes.json, each good once for every player.</summary>
static class GiftCodes
{
    public static Route[] Routes { get; } = [Route.Post("/giftcode/claim", Claim)];

    /// <summary>A code counts as used once the device reports the grant, so a lost reply costs the player nothing.</summary>
    static Reply Claim(Call call)
    {
        string code = call.Body.Text("giftcode").ToUpperInvariant();
        var gift = JsonReading.Content("gift-codes").FirstOrDefault(entry => entry.Text("giftcode") == code);
        if (gift is null) return Reply.Refuse(Refusal.UnknownGiftCode);
        return call.Records.Get(SyncWrites.RedeemedCodes, code) is null ? Reply.Ok(gift.DeepClone()) : Reply.Refuse(Refusal.UsedGiftCode);
    }
}
