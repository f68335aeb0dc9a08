using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.DevTools;

/// <summary>Takes what the patrol has found, and sends a quick one if he has the stamina.</summary>
public sealed class PatrolHabit : DailyHabit
{
    public override VisitPart Part => VisitPart.Collect;

    public override async Task Do(DailyPlayer player)
    {
        if (!await player.Answer<PopupPatrol>(GameFeature.Patrol)) return;

        await player.TryPress<PopupPatrol>(DailyPlayer.Green("m_ImgReceive"));
        if (await player.GoOn<PopupPatrol, PopupQuickPatrol>("btnQuickPatrol"))
            await player.TryPress<PopupQuickPatrol>(DailyPlayer.Costing(RewardType.stamina));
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
