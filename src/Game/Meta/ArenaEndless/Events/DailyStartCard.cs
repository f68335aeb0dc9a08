using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>A card whose runs start a few times a day, and anew after midnight.</summary>
public abstract class DailyStartCard : EventCard
{
    const string NoChance = "DailyEvent/gold_mine_no_chance";

    [Child] protected PriceButton btnStart = null!;
    [Child] protected PriceButton btnPlayAd = null!;
    [Child] Label txtName = null!;
    [Child] protected Label txtPlayTimeStart = null!;
    [Child] Label txtPlayTimeAd = null!;
    [Child] TimeLeft txtTimeLeft = null!;

    protected static DBUserProperty State => DBHelper.State;

    public sealed override void UpdateUI()
    {
        CheckNewDay();
        UpdateButton();
    }

    protected override void OnEnable() => txtTimeLeft.UntilNextDay(UpdateUI);

    protected abstract void CheckNewDay();

    protected abstract void UpdateButton();

    /// <param name="begin">Spends the chance and begins the run.</param>
    protected void Offer(PriceButton button, Price price, Func<int> left, Func<BaseResponse> begin) =>
        button.Sell(new Sale(() => new Deal(price) { Locked = left() < 1 ? NoChance : null }, _ => InGameManager.IS_TO_GAME ? new() : begin())
        {
            Name = txtName.Text,
            Changed = () => PopupDailyEvent.instance?.Hide(),
            Present = _ => Task.CompletedTask,
        });

    protected void ShowCounts(int tries, int ads)
    {
        foreach (var button in Object.GetAllInChildren<PriceButton>()) button.Refresh();
        txtPlayTimeStart.Text = TriesLeft(tries);
        txtPlayTimeAd.Text = Texts.Of("DailyEvent/gold_mine_ad_count_left") + ads;
    }

    protected static string TriesLeft(int tries) => Texts.Of("DailyEvent/gold_mine_count_left") + tries;
}
