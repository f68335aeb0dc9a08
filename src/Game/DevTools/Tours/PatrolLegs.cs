/*
 * Two daily legs that press through the patrol and the mailbox and then compare the saved state
 * with what it was before. Each notes its starting point first, a count of claims or the letter
 * with a gift, because the presses change it.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.DevTools;

/// <summary>The patrol: its guide, a hero called home and sent out again, the collection, and a quick one.</summary>
public sealed class PatrolLeg : DailyTourLeg
{
    public override async Task Go(Tour tour)
    {
        var patrol = DBHelper.State.patrol_data;
        int claims = patrol.CountTotalClaim();
        await tour.Open<PopupPatrol>("btnPatrol");
        await tour.Open<PopupPatrolAssignHeroGuide>("btnInfo");
        await tour.Back();

        // At least one hero must be out on patrol, or the index fails. The first press on him
        // calls him home and the second sends him out again.
        string hero = PatrolUtils.Deployed[0];
        await tour.Open<PopupPatrolAssignHero>($"ItemHero{hero}");
        await tour.Press($"ItemHero{hero}");
        tour.Expect(!PatrolUtils.Deployed.Contains(hero), "the hero to come home");
        await tour.Press($"ItemHero{hero}");
        await tour.Back();

        await Claim<PopupPatrol>(tour, "m_ImgReceive");
        await tour.Open<PopupQuickPatrol>("btnQuickPatrol");
        await Claim<PopupQuickPatrol>(tour, "m_ImgReceive");
        // One claim from the patrol and one from the quick patrol: 3 before must be 5 now.
        tour.Expect(patrol.CountTotalClaim() == claims + 2, "a patrol and a quick one");
    }
}

/// <summary>The mailbox: a gift is taken, and its letter thrown away.</summary>
public sealed class MailLeg : DailyTourLeg
{
    public override async Task Go(Tour tour)
    {
        await tour.Open<PopupMailbox>("btnMail");
        var gift = MailUtils.GetShownMails().Find(MailUtils.HasGiftWaiting);
        await tour.Press(nameof(ItemMail), cell => cell.Get<ItemMail>()?.Mail?.id == gift?.id);
        await tour.See<PopupMailContent>();
        await Claim<PopupMailContent>(tour, "btnAction");
        // The same button again: the first press took the gift, this one throws the letter away.
        await tour.Press("btnAction");
        tour.Expect(!MailUtils.GetShownMails().Exists(mail => mail.id == gift?.id), "the letter to be gone");
    }
}
