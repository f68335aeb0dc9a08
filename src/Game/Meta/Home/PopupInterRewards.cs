using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>A few rubies after an ad that paid nothing, and the way to do without such ads.</summary>
public sealed class PopupInterRewards : SingletonPopup<PopupInterRewards>
{
    [Child] SceneObject txtBuyRemoveAdDesc = null!;
    [Child] SceneObject btnRemoveAd = null!;
    [Child] SceneObject rewardHolder = null!;

    Action<bool>? actionNext;
    string _location = "";

    static OfferData Gift => new() { ruby = MyFirebase.GetRemoteConfigInt(MyFirebase.RUBY_INTER_REWARD, 5) };

    public static bool CanShow() => Gift.ruby > 0;

    /// <param name="nextAction">Told true, once, however the popup ends.</param>
    public void ShowReward(string location, Action<bool>? nextAction)
    {
        Show();
        _location = location;
        actionNext += nextAction;
        OfferMgr.ShowReturnList(Gift, rewardHolder);
        OfferRemoval();
    }

    public void ClickReceive()
    {
        if (IsShowing() && Claiming.Accept(OfflineLogic.ReceiveInterReward(Gift, _location))) RemovePopup();
    }

    // By way of the home's door, which asks for the server's time first.
    public void OnClickRemoveAd() => (RemoveAdsDoor.Row with
    {
        Runs = null,
        Logged = QLGameLogCode.remove_ads_click_popup_inter_reward,
        Open = () => PopupPurchaseRemoveAd.getInstance().Show("Popup Inter Reward"),
    }).Enter();

    protected override void OnEnable() => Messages.Observe(this, GameEvent.EVENT_BUY_REMOVE_AD, OfferRemoval);

    protected override void OnDisable()
    {
        Messages.Remove(this);
        var next = actionNext;
        actionNext = null;
        next?.Invoke(true);
    }

    void OfferRemoval()
    {
        txtBuyRemoveAdDesc.SetActive(!QLAdUtils.CheckRemoveAds());
        btnRemoveAd.SetActive(!QLAdUtils.CheckRemoveAds());
    }
}
