using System.Globalization;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Home;

/// <summary>One letter in the list: golden while it holds a gift, bright while it is unread, and dull after that.</summary>
public sealed class ItemMail : Component
{
    const int PreviewLetters = 40;
    const int DaysOfWarning = 10;

    [Child] Image imgChest = null!;
    [Child] Label txtTitle = null!;
    [Child] Label txtDesc = null!;
    [Child] Label txtDate = null!;
    [Child] Label txtTime = null!;
    [Child] Image m_State = null!;
    [Child] SceneObject icon_notice = null!;

    public DBMail? Mail { get; private set; }

    public static Picture? PictureOf(DBMail mail) => mail.email_type switch
    {
        DBMail.GiftType => GameUtils.LoadImage(MailUtils.IsClaimed(mail) ? "Images/Gift/gift_red_open" : "Images/Gift/gift_red"),
        DBMail.InviteType => GameFeaturesUtils.GetFeatureImage(GameFeature.InviteFriend),
        _ => GameFeaturesUtils.GetFeatureImage(GameFeature.Mail),
    };

    public void SetMail(DBMail mail, Action<DBMail> clickMail)
    {
        Mail = mail;
        bool calls = MailUtils.CanNotice(mail);
        string ground = MailUtils.HasGiftWaiting(mail) ? "claim" : calls ? "plain" : "done";
        Object.GetOrAdd<Image>().Picture = Assets.Load<Picture>($"Controls/row/{ground}");
        Object.GetOrAdd<Button>().Click = () => clickMail(mail);
        imgChest.Picture = PictureOf(mail);
        m_State.Picture = GameUtils.LoadImage(calls ? "Images/ui/next" : "Images/ui/check");
        icon_notice.SetActive(calls);
        txtTitle.Text = Markup.Neutral(mail.title);
        txtDesc.Text = Markup.Neutral(Preview(mail.content));
        txtDate.Text = mail.createdAt.ToString("dd/MM/yyyy", CultureInfo.InvariantCulture);
        ShowTimeLeft(mail.GetTimeLeft());
    }

    static string Preview(string content) =>
        content == "" ? "" : $"{string.Concat(content.ReplaceLineEndings(" ").EnumerateRunes().Take(PreviewLetters)).TrimEnd(' ', '.')}...";

    void ShowTimeLeft(TimeSpan left)
    {
        txtTime.SetActive(left > TimeSpan.Zero && left.TotalDays < DaysOfWarning);
        txtTime.Text = $"{Texts.Of("Mail/expired_in")} {MyUtils.FormatTimeDayOrHour((int)left.TotalMinutes)}";
    }
}
