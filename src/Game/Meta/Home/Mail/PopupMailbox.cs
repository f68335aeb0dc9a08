using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The list of the player's letters.</summary>
public sealed class PopupMailbox : SingletonPopup<PopupMailbox>
{
    /// <summary>Times left are told in minutes.</summary>
    const float RefreshSeconds = 60;

    [Child] RecyclingList listMailItem = null!;
    [Child] SceneObject m_LayoutMailEmpty = null!;

    // A letter that has been read or taken stays where it was: else the next press would open another one than the player sees there.
    readonly Dictionary<int, bool> m_CalledAtFirst = [];

    public override Action Return => () => Open();

    public void UpdateMailList()
    {
        var mails = MailUtils.GetShownMails(CalledAtFirst);
        listMailItem.SetItems(mails, (ItemMail cell, DBMail mail) => cell.SetMail(mail, ClickMail));
        m_LayoutMailEmpty.SetActive(mails.Count == 0);
    }

    public void ClickMail(DBMail mail)
    {
        PopupMailContent.getInstance().Show(mail);
        QLGameLog.ViewEmail(mail.id);
    }

    public void ClickBack()
    {
        RemovePopup();
        Messages.Post(GameEvent.EVENT_MAIL_CLOSE);
    }

    protected override void OnEnable()
    {
        m_CalledAtFirst.Clear();
        Messages.Observe(this, GameEvent.MAIL_HIDE, RemovePopup);
        Messages.Observe(this, GameEvent.MAIL_RELOAD, UpdateMailList);
        Run(IKeepUpToDate());

        // The answer to the home's question may have been lost.
        SceneHome.CheckMail();
    }

    protected override void OnDisable() => Messages.Remove(this);

    bool CalledAtFirst(DBMail mail)
    {
        if (!m_CalledAtFirst.ContainsKey(mail.id)) m_CalledAtFirst[mail.id] = MailUtils.CanNotice(mail);
        return m_CalledAtFirst[mail.id];
    }

    IEnumerator<Wait> IKeepUpToDate()
    {
        while (true)
        {
            UpdateMailList();
            yield return Wait.RealSeconds(RefreshSeconds);
        }
    }
}
