using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Net;

// The mailbox on the server.
public static partial class APIHelper
{
    /// <summary>Fetches the mailbox into the mail table, from which nothing is removed.</summary>
    public static void GetMail(Answered<V2_GetMailResponse>? callback) =>
        Post("/mail/get_mail", "", Keeping(callback, response => KeepMail(response.data ?? [])));

    public static void ReadMail(List<int> mail_ids) => MarkMail("/mail/read", new { email_ids = mail_ids });

    public static void ClaimMail(int mail_id) => MarkMail("/mail/claim_reward", new { email_id = mail_id });

    public static void DeleteMail(List<int> mail_ids) => MarkMail("/mail/delete", new { email_ids = mail_ids });

    static void MarkMail(string path, object body)
    {
        if (GetPlayerToken().Length > 0) APIService.SendBasePost<BaseResponse>(path, Json.Write(body), null);
    }

    static void KeepMail(List<DBMail> mails)
    {
        var claimed = DBHelper.GetList<DBMail>().Where(mail => mail.is_claimed > 0).Select(mail => mail.id).ToHashSet();
        foreach (var mail in mails)
        {
            // The server may have missed the news of a claim, and must not offer the gift again.
            if (claimed.Contains(mail.id)) mail.is_claimed = 1;

            if (mail.rewards.Count > 0) mail.gift = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(mail.rewards);
            mail.title = Words(mail.title);
            mail.content = Words(mail.content);
            if (mail.data is { } button) button.action_name = Words(button.action_name);
        }
        DBHelper.AddNewItems(mails);
    }

    /// <summary>A letter may name a text of the game in place of its words, and after a bar what belongs into it.</summary>
    static string Words(string text) =>
        text.Split('|', 2) is [var key, .. var value] && LanguageUtils.FindTerm($"Mail/{key}") is { } words
            ? words.Replace("{0}", value.FirstOrDefault())
            : text;
}
