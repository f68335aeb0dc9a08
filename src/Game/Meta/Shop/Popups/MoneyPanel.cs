using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>The player's balances, for a popup that covers the header. It follows them by itself.</summary>
public sealed class MoneyPanel : Component
{
    const string SkipToken = "skip_ads_token";

    /// <summary>It shows the season's tokens too.</summary>
    public bool _ShowEventItem;

    [Child] Label m_LbGold = null!;
    [Child] Label m_LbDiamond = null!;
    [Child] Label m_LbSkipAds = null!;
    [Child] SceneObject staminaItem = null!;
    [Child] IconStamina iconStamina = null!;
    [Child] SceneObject _GroupEvenItem = null!;
    [Child] Image m_EventIcon = null!;
    [Child] Label _TxtEventItem = null!;

    public void UpdateUI()
    {
        var gameData = DBHelper.CurrentGameData;
        m_LbGold.Text = AbbrevationUtils.AbbreviateNumber(gameData.gold);
        m_LbDiamond.Text = AbbrevationUtils.AbbreviateNumber(gameData.ruby);
        m_LbSkipAds.Text = AbbrevationUtils.AbbreviateNumber(QLAdUtils.GetSkipAdsToken());
        iconStamina.SetValueWithMax(gameData.stamina);
        _GroupEvenItem.SetActive(_ShowEventItem);
        if (_ShowEventItem) UpdateEventItemCount();
    }

    public void ShowStamina(bool show) => staminaItem.SetActive(show);

    public void ShowShopToken(bool show) => ShowStamina(!show);

    public void ClickShopToken() => PopupShopToken.getInstance().Show($"Images/UI/icon_{SkipToken}", SkipToken);

    public void goToShop() => ShopDoor.EnterFromPopup(ShopCategory.Chest);

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.UPDATE_MONEY, UpdateUI);
        UpdateUI();
    }

    protected override void OnDisable() => Messages.Remove(this);

    void UpdateEventItemCount()
    {
        m_EventIcon.Picture = RewardLook.Of(new ItemRewardData { type = RewardType.season_event_token }).Icon;
        _TxtEventItem.Text = AbbrevationUtils.AbbreviateNumber(DBHelper.GetUserEventToken());
    }
}
