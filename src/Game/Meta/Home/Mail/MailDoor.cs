using Gildrun.Data;

namespace Gildrun.Meta.Home;

/// <summary>The letter box.</summary>
static class MailDoor
{
    public static HomeDoor Row => new(GameFeature.Mail, DoorPlace.Fixed, "btnMail")
    {
        Ungated = true,
        Open = () => PopupMailbox.Open(),
        Badge = MailUtils.CountNotices,
    };
}
