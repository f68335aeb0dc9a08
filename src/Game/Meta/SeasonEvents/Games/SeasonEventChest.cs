/*
 * Shows progress toward the festival chest and lets it be claimed. UpdateUI reads plays and goal
 * from OfflineLogic, and a claim refreshes the whole popup, if there is one.
 */
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>The chest that plays of any game fill, with its bar.</summary>
public sealed class SeasonEventChest : Component
{
    const string Look = "ChestEvent";

    [Child] ProgressBar spinFillbar = null!;
    [Child] TrackChest btnClaimChest = null!;

    OfferData? m_Contents;

    public void UpdateUI()
    {
        long plays = OfflineLogic.FestivalChestProgress;
        int goal = OfflineLogic.FestivalChestGoal;
        // Looked up at the first update and then kept for the life of this component.
        m_Contents ??= LookInto();
        // The cast avoids integer division, which would give 0 until the goal is met. 30 of 40
        // gives 0.75; 45 of 40 gives a full bar and "40/40", while the button still gets 45.
        spinFillbar.Value = Math.Clamp((float)plays / goal, 0, 1);
        spinFillbar.Caption?.Text = $"{Math.Min(plays, goal)}/{goal}";
        btnClaimChest.Show(new TrackGoal(goal, m_Contents, IsTaken: false, OnClickClaimChest) { Chest = Look }, plays);
    }

    // Which piece of gear it holds is drawn when it opens.
    static OfferData LookInto()
    {
        var contents = new OfferData();
        foreach (var row in DBHelper.GetListGachaBox(OfflineLogic.FestivalChest))
            contents.AddOffer(GachaManager.GetByBoxItemByName(row.item, row.tag, row.min, row.rarity, hideEquipment: true));
        return contents;
    }

    public void OnClickClaimChest() =>
        Claiming.Start(this, OfflineLogic.ClaimSeasonEventChest, () => PopupSeasonEventSpin.instance?.UpdateUI());
}
