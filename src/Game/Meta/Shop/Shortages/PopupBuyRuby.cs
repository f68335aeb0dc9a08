using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>Tells how many rubies are missing, and leads to where they are sold or won.</summary>
public sealed class PopupBuyRuby : SingletonPopup<PopupBuyRuby>
{
    [Child] ItemReward m_ItemReward = null!;
    [Child] Label txtAmount = null!;
    [Child] ItemHowToGet m_How = null!;

    int ruby_need;
    bool m_IsIngame;
    Action? _callback;

    /// <param name="callback">Told when the player goes to a shop outside a battle.</param>
    public void Show(int rubyNeed, bool ingame = false, Action? callback = null)
    {
        Show();
        ruby_need = rubyNeed;
        m_IsIngame = ingame;
        _callback = callback;
        m_ItemReward.SetData(new ItemRewardData { type = RewardType.ruby, count = rubyNeed, hide_count = true });
        txtAmount.SetNumber(rubyNeed);
        m_How.Offer(GameFeature.ChallengeMode);
    }

    public void ClickShop()
    {
        // The shop opens before this closes, so that a battle stays paused.
        if (m_IsIngame) PopupShopIngame.Open();
        else if (LeavesNothingBehind()) ShopDoor.OnClickShop(ShopCategory.Ruby);
        else PopupShopInstant.getInstance().Show(ruby_need, nameof(PopupBuyRuby));

        RemovePopup();
        Messages.Post(GameEvent.EVENT_BUY_RUBY);
        if (!m_IsIngame) _callback?.Invoke();
    }

    public void ClickCloseButton()
    {
        RemovePopup();
        Messages.Post(GameEvent.EVENT_CLOSE_RUBY_POPUP);
    }

    /// <summary>Whether the tab can open without taking the player from a page on which he is busy.</summary>
    static bool LeavesNothingBehind() =>
        SceneHome.instance is { m_CurHomeSubScreen: SceneHome.HomeSubScreen.Shop or SceneHome.HomeSubScreen.Battle }
        && SceneHome.m_PopupShowCount == 1 && GameFeaturesUtils.IsUnlockedFeature(GameFeature.Shop);
}
