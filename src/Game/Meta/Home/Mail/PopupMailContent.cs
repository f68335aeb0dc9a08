using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>One letter, with its gift and its button.</summary>
public sealed class PopupMailContent : SingletonPopup<PopupMailContent>
{
    /// <summary>The window grows with the letter; only a very long one scrolls.</summary>
    const float LeastTextHeight = 130, MostTextHeight = 440;

    [Child] Rect m_Paper = null!;
    [Child] Label txtTitle = null!;
    [Child] Label txtContent = null!;
    [Child] Image imgChest = null!;
    [Child] SceneObject rewardParent = null!;
    [Child] SceneObject rewardHolder = null!;
    [Child] SceneObject obj_claim = null!;
    [Child] Button btnAction = null!;

    DBMail m_Mail = new();

    bool IsGift => m_Mail.email_type == DBMail.GiftType;

    /// <summary>The town's own invitation has a code for whoever came by nobody's.</summary>
    bool HasCode => m_Mail.content == Texts.Of("Mail/invite_msg") && PopupReferFriend.MayEnterCode;

    public void Show(DBMail mail)
    {
        Show();
        m_Mail = mail;
        MailUtils.SetMailRead(mail.id);
        txtTitle.Text = Markup.Neutral(mail.title);
        txtContent.Text = Markup.Neutral(mail.content) + (HasCode ? $"\n\n{Texts.Of("Mail/invite_code")}" : "");
        m_Paper.Height = Math.Clamp(txtContent.Measure(txtContent.Rect.GivenSize.X).Y, LeastTextHeight, MostTextHeight);
        UpdateUI();
    }

    public void ClickAction()
    {
        if (m_Mail.email_type == DBMail.InviteType) Invite();
        else if (!IsGift) DoAction();
        else if (MailUtils.IsClaimed(m_Mail)) Delete();
        else if (m_Mail.IsExpired()) Toast.Show(Texts.Of("Mail/mail_expired"));
        else Claiming.Start(this, GetReward, ShowClaimed);
        QLGameLog.ClickEmail(m_Mail.id);
    }

    public void ClickClose()
    {
        RemovePopup();
        Messages.Post(GameEvent.MAIL_RELOAD);
    }

    protected override void OnEnable() => Messages.Observe(this, GameEvent.MAIL_HIDE, RemovePopup);

    protected override void OnDisable() => Messages.Remove(this);

    static void HideMail() => Messages.Post(GameEvent.MAIL_HIDE);

    void UpdateUI()
    {
        bool isClaimed = IsGift && MailUtils.IsClaimed(m_Mail);
        imgChest.Picture = ItemMail.PictureOf(m_Mail);
        rewardParent.SetActive(IsGift && m_Mail.HasGift());
        obj_claim.SetActive(isClaimed);
        foreach (var cell in OfferMgr.ShowReturnList(IsGift ? m_Mail.gift : null, rewardHolder)) cell.ShowChecked(isClaimed);

        var (look, words) = ButtonFace(isClaimed);
        btnAction.SetActive(!IsGift || m_Mail.HasGift());
        btnAction.Look = look;
        btnAction.Caption?.Text = words;

        // Enter takes a gift, but throws nothing away.
        btnAction.Main = !isClaimed;
    }

    (string Look, string Words) ButtonFace(bool isClaimed) => m_Mail switch
    {
        _ when isClaimed => ("leave", Texts.Of("Mail/mail_delete")),
        { email_type: DBMail.GiftType } => ("claim", Texts.Of("Common/claim")),
        { email_type: DBMail.InviteType } when HasCode => ("calm", Texts.Of("InviteFriend/enter_code")),
        { email_type: DBMail.InviteType } => ("calm", Texts.Of("InviteFriend/invite_friend")),
        { data: { action.Length: > 0, action_name: { Length: > 0 } name } } => ("go", Markup.Neutral(name)),
        _ => ("go", Texts.Of("Common/ok")),
    };

    BaseResponse GetReward()
    {
        var answer = OfflineLogic.ReceiveMailReward(m_Mail);
        if (answer.success > 0) APIHelper.ClaimMail(m_Mail.id);
        return answer;
    }

    void ShowClaimed()
    {
        UpdateUI();
        Messages.Post(GameEvent.MAIL_RELOAD);
    }

    void Delete()
    {
        MailUtils.SetMailDelete(m_Mail.id);
        ClickClose();
    }

    void Invite()
    {
        bool entersCode = HasCode;
        ClickClose();
        if (entersCode) FriendsDoor.ToEnterCode();
        else GameFeaturesUtils.GoToFeature(GameFeature.InviteFriend);
    }

    void DoAction()
    {
        if (m_Mail.data is not { action.Length: > 0 } button) ClickClose();
        else if (button.action_type == "url") Platform.OpenUrl(button.action);
        else if (button.action_type == "go_to") MailUtils.GoTo(button.action, HideMail);
    }
}
