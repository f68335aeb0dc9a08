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

    public override Action Return => () => Open();

    public void UpdateMailList()
    {
        var mails = MailUtils.GetShownMails();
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
        Messages.Observe(this, GameEvent.MAIL_HIDE, RemovePopup);
        Messages.Observe(this, GameEvent.MAIL_RELOAD, UpdateMailList);
        Run(IKeepUpToDate());

        // The answer to the home's question may have been lost.
        SceneHome.CheckMail();
    }

    protected override void OnDisable() => Messages.Remove(this);

    IEnumerator<Wait> IKeepUpToDate()
    {
        while (true)
        {
            UpdateMailList();
            yield return Wait.RealSeconds(RefreshSeconds);
        }
    }
}
