/*
 * Presses through the profile and then the bag, closing each page before the next is opened. The
 * medal's page is only looked at, while the new name is really typed and saved.
 */
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;

namespace Gildrun.DevTools;

/// <summary>The profile with a medal's page and a new name, and the bag behind More.</summary>
public sealed class ProfileLeg : GearTourLeg
{
    public override async Task Go(Tour tour)
    {
        await tour.Open<PopupUserProfile>("BtnAvatar");
        await tour.Open<PopupMedalInfo>("MedalItem");
        await tour.Back();

        string? before = DBHelper.GetPlayer()?.username;
        await tour.Open<PopupChangeName>("btnUpdate");
        Controls.Type("II");
        // Gives the typed letters a frame to arrive in the field before the button reads it.
        await Later.NextFrame();
        await tour.GiveUp("btnUpdate");
        await tour.See<PopupUserProfile>();
        // Only a difference from the earlier name is asked for.
        tour.Expect(DBHelper.GetPlayer()?.username != before, "a new name");
        await tour.Back();

        await tour.Press("BtnBattle");
        await tour.Open<PopupMore>("btnMore");
        await tour.Open<PopupInventory>("btnInventory");
        await tour.Press("tabConsumables");
        await tour.Press("tabItems");
        await tour.Back();
    }
}
