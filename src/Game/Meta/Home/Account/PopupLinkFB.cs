using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>Which of two players' progress stays.</summary>
public enum LinkFBResult { None, SyncServer, OverrideServer }

/// <summary>How far the account is that the player signs in to.</summary>
public sealed class LinkFBInfo
{
    public int slevel;
    public long sexp;
    public long sruby;
    public string url_avatar = "";

    /// <summary>The name of its player.</summary>
    public string name = "";

    /// <summary>Why there are two.</summary>
    public string reason = "";
}

/// <summary>Shows the device's progress beside the account's and lets the player keep one. Closed, nothing changes.</summary>
public sealed class PopupLinkFB : SingletonPopup<PopupLinkFB>
{
    [Child] Label m_Reason = null!;
    [Child] Label txtLevel = null!;
    [Child] Label txtRuby = null!;
    [Child] Label m_TheirName = null!;
    [Child] Label m_OwnName = null!;
    [Child] Label m_OwnLevel = null!;
    [Child] Label m_OwnRuby = null!;
    [Child] Avatar m_ImgUserAvatar = null!;
    [Child] Avatar m_OwnAvatar = null!;
    [Child] Image m_Theirs = null!;
    [Child] Image m_Own = null!;
    [Child] SceneObject m_TheirsIsFurther = null!;
    [Child] SceneObject m_OwnIsFurther = null!;
    [Child] Button btnKeepTheirs = null!;
    [Child] Button btnKeepOwn = null!;

    Action<LinkFBResult>? ClickAction;
    LinkFBResult m_Choice;

    public void Show(LinkFBInfo fbInfo, Action<LinkFBResult> callback)
    {
        m_Choice = LinkFBResult.None;
        ClickAction = callback;
        Show();

        var own = DBHelper.CurrentGameData;
        m_Reason.Text = fbInfo.reason;
        m_TheirName.Text = Texts.PlayerName(fbInfo.name);
        m_OwnName.Text = Texts.PlayerName(DBHelper.GetPlayer()?.username);
        txtLevel.SetNumber(fbInfo.slevel);
        txtRuby.SetNumber(fbInfo.sruby);
        m_OwnLevel.SetNumber(own.level);
        m_OwnRuby.SetNumber(own.ruby);
        m_ImgUserAvatar.LoadAvatar(fbInfo.url_avatar);
        m_OwnAvatar.LoadAvatar(DBHelper.GetPlayer()?.avatar);
        int lead = (fbInfo.slevel, fbInfo.sexp).CompareTo((own.level, own.exp));
        Mark(isFurther: lead > 0, m_Theirs, m_TheirsIsFurther, btnKeepTheirs);
        Mark(isFurther: lead < 0, m_Own, m_OwnIsFurther, btnKeepOwn);
    }

    public Task<LinkFBResult> ShowAsync(LinkFBInfo fbInfo)
    {
        var answer = new Answer<LinkFBResult>();
        Show(fbInfo, choice => answer.Give(choice));
        return answer.Task;
    }

    public void OnClickSyncServer() => Choose(LinkFBResult.SyncServer);

    public void OnClickOverrideServer() => Choose(LinkFBResult.OverrideServer);

    public void ClickClose() => RemovePopup();

    protected override void OnDisable()
    {
        var answer = ClickAction;
        ClickAction = null;
        answer?.Invoke(m_Choice);
    }

    static void Mark(bool isFurther, Image side, SceneObject word, Button keep)
    {
        side.Picture = Assets.Load<Picture>(isFurther ? "Controls/row/claim" : "Controls/row/plain");
        word.SetActive(isFurther);
        keep.Look = isFurther ? "go" : "calm";
    }

    void Choose(LinkFBResult choice)
    {
        m_Choice = choice;
        RemovePopup();
    }
}
