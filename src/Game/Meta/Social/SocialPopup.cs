using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>A screen that lives by the server. When one of its kind fails for good, all of them close.</summary>
/// <param name="failure">The message by which they tell one another.</param>
public abstract class SocialPopup<T>(string failure, ErrorTexts errors) : SingletonPopup<T> where T : SocialPopup<T>
{
    /// <summary>A call that fills this popup. It closes when the player wants no other try.</summary>
    protected ServerCall Reading => new(this) { Retry = Retry.Ask, Errors = errors, Declined = Hide, UsedUp = TellFailure };

    /// <summary>The same for a part of it, which the player may go without.</summary>
    protected ServerCall Asking => Reading with { Declined = null };

    /// <summary>A call that changes something. Its answer counts whatever closes meanwhile.</summary>
    protected ServerCall Changing => new() { Retry = Retry.Ask, Errors = errors, UsedUp = TellFailure };

    /// <summary>Whether the server's time is known; if not, the player has been told, and these screens close.</summary>
    protected async Task<bool> IsOnline()
    {
        bool isKnown = await ServerClock.IsKnown();
        if (!isKnown) TellFailure();
        return isKnown;
    }

    /// <summary>Opens a page that lives by the server, too.</summary>
    protected void Enter(Action open) => EnterOnTime(open).Forget($"Opening a page from {Object}");

    protected override void OnCreate()
    {
        base.OnCreate();
        Heed(failure, Hide);
    }

    /// <summary>Acts on a message while it is shown.</summary>
    protected void Heed(string message, Action act) => Messages.Observe(this, message, () =>
    {
        if (IsShowing()) act();
    });

    async Task EnterOnTime(Action open)
    {
        if (await IsOnline() && IsShowing()) open();
    }

    void TellFailure() => Messages.Post(failure, this);
}

/// <summary>A screen of the clan.</summary>
public abstract class ClanPopup<T>() : SocialPopup<T>(NotificationKey.OnClanError, ErrorTexts.Clan) where T : ClanPopup<T>;

/// <summary>A screen that is about one clan.</summary>
public abstract class OneClanPopup<T>(ErrorTexts errors) : SocialPopup<T>(NotificationKey.OnClanError, errors) where T : OneClanPopup<T>
{
    protected OneClanPopup() : this(ErrorTexts.Clan) { }

    protected int m_ClanID { get; private set; }

    public virtual void Show(int clanID)
    {
        m_ClanID = clanID;
        Show();
    }

    /// <summary>The clan with its members; null when the server has not answered with one, of which the player has been told.</summary>
    protected async Task<GetClanDetailData?> ReadClan() => await IsOnline()
        ? (await Reading.Send<GetClanDetailResponse>(answered => APIHelper.GetClanInfo(m_ClanID, answered)))?.data
        : null;
}

/// <summary>A screen of the friends.</summary>
public abstract class FriendPopup<T>() : SocialPopup<T>(NotificationKey.OnFriendError, ErrorTexts.Usual) where T : FriendPopup<T>;
