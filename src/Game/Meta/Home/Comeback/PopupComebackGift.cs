/*
 * Reads the comeback gift from the configuration, shows it, and closes with a message once the
 * claim is through.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The gift for a player who comes back. Closing it takes it too.</summary>
public sealed class PopupComebackGift : SingletonPopup<PopupComebackGift>
{
    [Child] SceneObject rewardHolder = null!;

    OfferData offerData = new();

    public override void Show()
    {
        offerData = GachaManager.GetListBPOffer(DBHelper.GetConfigString("comeback_reward", "Ruby:100;KeyWood:1").Replace(" ", ""));
        // An empty gift leaves the popup unopened, which CheckShowComebackGift sees from
        // IsShowing.
        if (offerData.IsEmpty()) return;

        base.Show();
        OfferMgr.Show(offerData, rewardHolder);
    }

    /// <summary>
    /// The claim gets a copy, so it cannot change the offer shown here.
    /// </summary>
    public void ClickReceive() => Claiming.Start(this, () => OfflineLogic.ClaimComebackGift(Json.Clone(offerData)), ClosePopup);

    void ClosePopup()
    {
        RemovePopup();
        Messages.Post(GameEvent.EVENT_CLOSE_COMEBACK_GIFT);
    }
}
