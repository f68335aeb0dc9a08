using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>The chest that plays of any game fill, with its bar.</summary>
public sealed class SeasonEventChest : Component
{
    const string Look = "ChestEvent", Box = "SeasonEventSummerChest";

    [Child] ProgressBar spinFillbar = null!;
    [Child] TrackChest btnClaimChest = null!;

    // One roll of the box tells what is in it.
    OfferData? m_Contents;

    public void UpdateUI()
    {
        long plays = OfflineLogic.FestivalChestProgress;
        int goal = OfflineLogic.FestivalChestGoal;
        m_Contents ??= GachaManager.OpenGachaBox(Box) ?? new OfferData();
        spinFillbar.Value = Math.Clamp((float)plays / goal, 0, 1);
        spinFillbar.Caption?.Text = $"{plays}/{goal}";
        btnClaimChest.Show(new TrackGoal(goal, m_Contents, IsTaken: false, OnClickClaimChest) { Chest = Look }, plays);
    }

    public void OnClickClaimChest() =>
        Claiming.Start(this, OfflineLogic.ClaimSeasonEventChest, () => PopupSeasonEventSpin.instance?.UpdateUI());
}
