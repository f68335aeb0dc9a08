using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>The page of the digging board. The first visit explains it, and brings the first tools.</summary>
public sealed class PopupGraveyard() : MiniEventPage<PopupGraveyard>(MiniEventType.Graveyard)
{
    public const string SeenKey = "is_first_time_open_Graveyard";

    [Child] public GraveyardPlayPanel graveyardPlayPanel = null!;

    protected override string? Holds => graveyardPlayPanel.IS_AUTO_MINING ? "Graveyard/cant_exit_while_mining" : null;

    public override void Show()
    {
        OfflineLogic.TakeGraveyardStarterTools();
        base.Show();
        CheckFirstTimeOpen(SeenKey, () => PopupGraveyardInformation.Open());
    }

    public override void Hide()
    {
        base.Hide();
        UpdateAddGraveyardRankingPoint();
    }

    /// <summary>Escape stops the quick dig. Whoever presses the way back is told to do that first.</summary>
    public override void ClickBack()
    {
        bool isByKey = Controls.Released(Key.Escape) || Controls.Released(Key.PadB);
        if (isByKey && graveyardPlayPanel.IS_AUTO_MINING) graveyardPlayPanel.OnClickQuickMining();
        else base.ClickBack();
    }

    protected override void UpdateGame() => graveyardPlayPanel.UpdateUI();

    protected override void TellWhy(string reason) => PopupMessage.Show(Texts.Of(reason), Texts.Of("GameFeatures/Graveyard"));

    // The server is told all that was ever dug; the points only say that there is something to tell.
    static void UpdateAddGraveyardRankingPoint() => MiniEventRanking.Of(MiniEventType.Graveyard).Add(DBHelper.State.graveyard_total_mined);
}
