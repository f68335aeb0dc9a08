using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The player's letters. A mark counts whether the server has it or only this device.</summary>
public static class MailUtils
{
    static DBUserProperty State => DBHelper.State;

    /// <summary>Fetches the letters, and calls back whether or not any came.</summary>
    public static void LoadMail(Action done)
    {
        if (APIHelper.IsLoggedIn()) APIHelper.GetMail(Hear);
        else done();

        // Whoever only waits at home hears so, too, that his account plays on another device.
        void Hear(bool ok, int code, V2_GetMailResponse? answer)
        {
            UpdateTaskMgr.getInstance().LearnFrom(code);
            done();
        }
    }

    /// <summary>What the mailbox lists: first those that call for the player, and among equals the newest.</summary>
    public static List<DBMail> GetShownMails(Func<DBMail, bool>? calls = null) =>
        [.. InBox().OrderByDescending(calls ?? CanNotice).ThenByDescending(mail => mail.createdAt).ThenByDescending(mail => mail.id)];

    public static int CountNotices() => InBox().Count(CanNotice);

    public static bool HasGift() => InBox().Any(HasGiftWaiting);

    public static bool CanNotice(DBMail mail) =>
        !mail.IsExpired() && (HasGiftWaiting(mail) || mail.is_read == 0 && !IsMailRead(mail.id));

    public static bool HasGiftWaiting(DBMail mail) => mail.email_type == DBMail.GiftType && !IsClaimed(mail) && mail.HasGift();

    public static bool IsClaimed(DBMail mail) => mail.is_claimed > 0 || IsMailRewardReceive(mail.id);

    public static bool IsMailRead(int id) => Holds(State.mail_read, id);

    public static bool IsMailDelete(int id) => Holds(State.mail_delete, id);

    public static bool IsMailRewardReceive(int id) => Holds(State.mail_rewards, id);

    public static void SetMailRead(int id)
    {
        Mark(ref State.mail_read, id);
        APIHelper.ReadMail([id]);
    }

    public static void SetMailDelete(int id)
    {
        Mark(ref State.mail_delete, id);
        APIHelper.DeleteMail([id]);
    }

    public static void SetMailRewardReceive(int id) => Mark(ref State.mail_rewards, id);

    /// <summary>Has the mail hide and follows a letter's button, or says why it cannot.</summary>
    public static void GoTo(string target, Action hide)
    {
        if (!ActionUtils.CanGoTo(target))
        {
            PopupSmallInfo.getInstance().Show(Texts.Of(target == "event" ? "Default/no_event" : "Default/mail_please_level_up"));
            return;
        }

        SceneHome.GoFromPopup(() =>
        {
            hide();
            ActionUtils.DoGoTo(target);
        });
    }

    static IEnumerable<DBMail> InBox() => DBHelper.GetList<DBMail>().Where(mail => !mail.IsExpired() && !IsMailDelete(mail.id));

    static bool Holds(string ids, int id) => $",{ids},".Contains($",{id},");

    static void Mark(ref string ids, int id)
    {
        if (Holds(ids, id)) return;

        ids = $"{ids},{id}".TrimStart(',');
        DBHelper.SaveGameData();
    }
}
