using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>Which of two players' progress stays in the account.</summary>
public enum LinkFBResult { None, SyncServer, OverrideServer }

/// <summary>How far the account is that the player signs in to.</summary>
public sealed class LinkFBInfo
{
    public int slevel;
    public long sruby;
    public string url_avatar = "";

    /// <summary>Null where the server does not tell it.</summary>
    public long? gold;

    /// <inheritdoc cref="DBUserProperty.played_at"/>
    public long played_at;

    /// <inheritdoc cref="FBLoginData.clans"/>
    public int clans;

    /// <summary>Both are one player's, and neither can go on before the choice.</summary>
    public bool isOnePlayers;

    /// <summary>The name of its player.</summary>
    public string name = "";

    /// <summary>Why there are two.</summary>
    public string reason = "";

    /// <summary>For a game that the server has shown whole.</summary>
    public static LinkFBInfo Of(GearsData theirs, DBGameData game, string reason) => new()
    {
        slevel = game.level,
        sruby = game.ruby,
        gold = game.gold,
        played_at = game.data.played_at,
        isOnePlayers = true,
        url_avatar = theirs.player?.avatar ?? "",
        name = theirs.player?.username ?? "",
        reason = reason,
    };
}

/// <summary>Shows the device's progress beside the account's and lets the player keep one. Closed, nothing changes.</summary>
public sealed class PopupLinkFB : SingletonPopup<PopupLinkFB>
{
    const float LookEvery = 10;

    [Child] Label m_Reason = null!;
    [Child] GameCard m_Own = null!;
    [Child] GameCard m_Theirs = null!;
    [Child] Label m_Fate = null!;
    [Child] Button BtnClose = null!;

    Action<LinkFBResult>? ClickAction;
    long m_TheirsPlayedAt;
    LinkFBResult m_Choice;

    public void Show(LinkFBInfo fbInfo, Action<LinkFBResult> callback)
    {
        m_Choice = LinkFBResult.None;
        ClickAction = callback;
        Show();

        m_Reason.Text = fbInfo.reason;
        m_Fate.Text = Texts.Of(fbInfo.isOnePlayers ? "Settings/other_is_deleted" : fbInfo.clans switch
        {
            0 => "Settings/other_leaves_friends",
            1 => "Settings/other_leaves_clan",
            _ => "Settings/other_quits_clan",
        });
        BtnClose.SetActive(!fbInfo.isOnePlayers);
        m_TheirsPlayedAt = fbInfo.played_at;
        Compare(DBHelper.CurrentGameData, fbInfo);
    }

    public Task<LinkFBResult> ShowAsync(LinkFBInfo fbInfo)
    {
        var answer = new Answer<LinkFBResult>();
        Show(fbInfo, choice => answer.Give(choice));
        return answer.Task;
    }

    public void OnClickSyncServer() => Choose(LinkFBResult.SyncServer, other: m_Own).Forget("Keeping the account's game");

    public void OnClickOverrideServer() => Choose(LinkFBResult.OverrideServer, other: m_Theirs).Forget("Keeping this device's game");

    public void ClickClose() => RemovePopup();

    protected override void OnEnable() => Run(IFollowClock());

    protected override void OnDisable()
    {
        var answer = ClickAction;
        ClickAction = null;
        answer?.Invoke(m_Choice);
    }

    // The question may stand open for long.
    IEnumerator<Wait> IFollowClock()
    {
        while (true)
        {
            yield return Wait.RealSeconds(LookEvery);
            m_Theirs.Rest = WhenPlayed(m_TheirsPlayedAt);
        }
    }

    void Compare(DBGameData own, LinkFBInfo theirs)
    {
        // In place of a time, the device's own game says that it is played here. So both cards have as many lines, and their buttons stand
        // side by side.
        string ownRest = theirs.played_at == 0 ? "" : Texts.Of("Settings/played_here");
        var player = DBHelper.GetPlayer();
        m_Own.Show(player?.username, player?.avatar, own.level, own.ruby, theirs.gold is null ? null : own.gold, ownRest);
        m_Theirs.Show(theirs.name, theirs.url_avatar, theirs.slevel, theirs.sruby, theirs.gold, WhenPlayed(theirs.played_at));
        m_Own.IsFurther = own.level > theirs.slevel;
        m_Theirs.IsFurther = theirs.slevel > own.level;
    }

    static string WhenPlayed(long time)
    {
        int minutes = (int)((MyTimeManager.UnixSeconds - time) / 60);
        return time == 0 ? "" : minutes < 1 ? Texts.Of("Settings/played_now") : Texts.Of("Settings/played_ago", MyUtils.FormatTimeDayOrHour(minutes));
    }

    /// <summary>Ends the choice, unless the player would rather not lose the other game.</summary>
    async Task Choose(LinkFBResult choice, GameCard other)
    {
        if (!await other.AskToDelete() || !IsLive) return;

        m_Choice = choice;
        RemovePopup();
    }
}
