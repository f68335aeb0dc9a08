using Gildrun.Data;

namespace Gildrun.Net;

/// <summary>What the player is to be shown about a failed answer, complete with its texts and with what its buttons do.</summary>
public abstract record ErrorNotice
{
    /// <summary>A box with one "OK" button.</summary>
    public sealed record Message(string Text, string Title, Action? Ok) : ErrorNotice;

    /// <summary>A box whose left button, and the back key, give up, and whose right button tries again.</summary>
    public sealed record Question(string Text, string Title, string CancelLabel, Action? Cancel, string RetryLabel, Action? Retry)
        : ErrorNotice;

    public sealed record Toast(string Text, float Seconds) : ErrorNotice;

    /// <summary>The server takes nothing more from this device, which has to sign in again.</summary>
    public sealed record SentAway : ErrorNotice;

    public sealed record BuyGold(int Needed, Action<BuyGoldResult>? Done) : ErrorNotice;

    public sealed record BuyRuby(int Needed, bool InGame, Action? Done) : ErrorNotice;

    /// <summary>Unlike for gold and rubies, what is needed is the whole price. The code says which key, shard or material.</summary>
    public sealed record NotEnough(RewardType Resource, int Needed, Action Obtained, string Code = "") : ErrorNotice;
}

/// <summary>How the player left the popup that offers gold.</summary>
public enum BuyGoldResult { Ruby, Ads, Shop, Cancel }
