namespace Gildrun.Meta.Home;

// The letters that arrive while the hub is open.
public sealed partial class SceneHome
{
    /// <summary>Fetches the letters, and has the mailbox and its badge follow.</summary>
    public static void CheckMail() => MailUtils.LoadMail(() =>
    {
        PopupMailbox.instance?.UpdateMailList();
        instance?.ScheduleCheck();
    });
}
