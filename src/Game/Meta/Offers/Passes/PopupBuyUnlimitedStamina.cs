using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.Offers;

/// <summary>Offers endless stamina to a player who keeps running out of it.</summary>
public sealed class PopupBuyUnlimitedStamina : PassPopup<PopupBuyUnlimitedStamina>
{
    const int Plenty = 1_000_000;

    protected override string ItemName => "UnlimitedStamina";
    protected override string EventName => "stamina_unlimited";
    protected override bool IsOwned => DBHelper.CurrentGameData.stamina.type == DBStamina.Unlimited;

    /// <summary>Opens after every so many refills. True whenever stamina is not yet endless, opened or not.</summary>
    public static bool CheckShouldShow(string location)
    {
        if (DBHelper.GetGameData() is not { stamina.type: not DBStamina.Unlimited, data: var state }) return false;
        if (state.count_buy_stamina_item >= DBHelper.GetConfigInt("step_show_unlimited_stamina", 3)) HomeTrigger.OfferForMoney(Begin);
        return true;

        void Begin()
        {
            state.count_buy_stamina_item = 0;
            DBHelper.SaveGameData();
            getInstance().Show(location);
        }
    }

    protected override void Grant(DBGameData gameData)
    {
        gameData.stamina.type = DBStamina.Unlimited;
        gameData.stamina.value = Plenty;
    }
}
