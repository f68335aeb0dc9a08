using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>Lists every chest of the day, with the ads that it takes.</summary>
public sealed class PopupBigAdRewardsGuide : SingletonPopup<PopupBigAdRewardsGuide>
{
    [Child] Layout m_Chests = null!;

    public override void Show()
    {
        base.Show();
        var chests = AdRewardsManager.GetDBAdRewardsBig().FindAll(row => row.rewards.Count > 0);
        m_Chests.SetItems(chests, (BigRewardGuideItem cell, DBAdRewardsBig row) => cell.SetData(row));
    }
}
