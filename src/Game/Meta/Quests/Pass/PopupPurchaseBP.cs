using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>Sells a premium track of the running season, and shows all that its levels hold.</summary>
public sealed class PopupPurchaseBP : SingletonPopup<PopupPurchaseBP>
{
    [Child] Label txtPassName = null!;
    [Child] Image icon = null!;
    [Child] Image m_Gradient = null!;
    [Child] TimeLeft txtSeasonTime = null!;
    [Child] GachaBoxItem gachaBoxItem = null!;
    [Child] PriceButton m_BtnBuy = null!;

    public Color m_GradientNormal, m_GradientSuper;

    BPRewardType rewardType = BPRewardType.Premium;

    public void ShowPurchaseBP(bool is_promax)
    {
        rewardType = is_promax ? BPRewardType.Premium2 : BPRewardType.Premium;
        Show();
    }

    public override void Show()
    {
        base.Show();
        bool isSuper = rewardType == BPRewardType.Premium2;
        txtPassName.Term = PassSales.NameOf(rewardType);
        icon.Picture = GameUtils.LoadImage(isSuper ? "Images/BattlePass/ic_pass_premium2" : "Images/BattlePass/ic_pass_premium");
        m_Gradient.Color = isSuper ? m_GradientSuper : m_GradientNormal;
        gachaBoxItem.ShowOfferData(SumOfTrack());
        m_BtnBuy.Sell(PassSales.Premium(rewardType, bought: RemovePopup));
        txtSeasonTime.Until(DBHelper.GetBPSeason(DBHelper.State.bp_season)?.end_date ?? MyTimeManager.Now, RemovePopup);
        QLGameLog.LogOpenPopupPurchaseBP();
    }

    public void ClickGuideInfo() => PopupMessage.Show(Texts.Of("BattlePass/bp_purchase_info"));

    OfferData SumOfTrack() => ItemRewardDataConfig.ConvertListRewardConfigToOfferData(
        DBHelper.GetListBPReward(DBHelper.State.bp_season).SelectMany(level => BattlePassUtils.GetBox(level, rewardType) ?? []));
}
