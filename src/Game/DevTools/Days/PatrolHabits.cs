using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.DevTools;

/// <summary>Takes what the patrol has found.</summary>
public sealed class PatrolHabit : DailyHabit
{
    public override VisitPart Part => VisitPart.Collect;

    public override async Task Do(DailyPlayer player)
    {
        if (await player.Answer<PopupPatrol>(GameFeature.Patrol))
            await player.TryPress<PopupPatrol>(button => button is Button { Object.Name: "m_ImgReceive", Look: "go" });
    }
}

/// <summary>Takes the gifts of his letters.</summary>
public sealed class MailHabit : DailyHabit
{
    public override VisitPart Part => VisitPart.Collect;

    // The letter is left by its main button, which takes the gift.
    public override async Task Do(DailyPlayer player)
    {
        if (MailUtils.GetShownMails().Exists(MailUtils.HasGiftWaiting) && await player.Enter<PopupMailbox>(GameFeature.Mail))
            await player.PressAll<PopupMailbox>(cell => cell.Get<ItemMail>()?.Mail is { } mail && MailUtils.HasGiftWaiting(mail));
    }
}
