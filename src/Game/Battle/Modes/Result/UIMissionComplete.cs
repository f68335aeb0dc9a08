using Gildrun.Config;
using Gildrun.Data.Store.Items;
using Gildrun.Net;
using Gildrun.UI.Popups;

namespace Gildrun.Battle.Modes.Result;

/// <summary>The result of a run.</summary>
public sealed class UIMissionComplete : SingletonPopup<UIMissionComplete>
{
    public void Show(
        bool isWin, float timeSurvived, int killCount, long goldCount, int currentRound, RoomModel roomModel,
        BaseRewardResponse? rewardResponse, OfferData reward) => Show();
}
