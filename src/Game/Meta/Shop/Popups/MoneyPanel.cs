/*
 * Shows gold, rubies, skip tokens, stamina and, on request, event tokens, which UpdateUI reads
 * afresh from the player's data. Enabling the panel subscribes it to the money and stamina
 * messages, decides which parts fit the place and draws once; disabling it ends the subscription.
 * The click methods lead to the stamina popup, the token popup or the shop.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>
/// The player's balances, for a popup that covers the header, with the header's ways to more. A battle has neither a header nor ways out.
/// It follows the balances by itself.
/// </summary>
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
    [Child] Button btnAddStamina = null!;
    [Child] SceneObject btnAddGold = null!;
    [Child] SceneObject btnAddRuby = null!;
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
        // Unlimited stamina leaves nothing to add.
        btnAddStamina.Interactable = gameData.stamina.type != DBStamina.Unlimited;
        _GroupEvenItem.SetActive(_ShowEventItem);
        if (_ShowEventItem) UpdateEventItemCount();
    }

    /// <summary>
    /// Enabling the panel sets this again by whether a battle is on, so an owner's own choice must
    /// come after that.
    /// </summary>
    public void ShowStamina(bool show) => staminaItem.SetActive(show);

    /// <summary>
    /// Touches the stamina item alone: true hides it and false shows it.
    /// </summary>
    public void ShowShopToken(bool show) => ShowStamina(!show);

    public void goToAddStamina() => PopupStamina.getInstance().Show("money_panel");

    /// <summary>
    /// The icon path becomes Images/UI/icon_skip_ads_token, while the bare name picks the popup's
    /// texts.
    /// </summary>
    public void ClickShopToken() => PopupShopToken.getInstance().Show($"Images/UI/icon_{SkipToken}", SkipToken);

    /// <summary>To the rubies, with the gold right below them.</summary>
    public void goToShop() => ShopDoor.EnterFromPopup(ShopCategory.Ruby);

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.UPDATE_MONEY, UpdateUI);
        Messages.Observe(this, GameEvent.UPDATE_STAMINA, UpdateUI);
        ShowStamina(!Shortage.IsInBattle);
        btnAddGold.SetActive(ShopDoor.IsWithinReach);
        btnAddRuby.SetActive(ShopDoor.IsWithinReach);
        UpdateUI();
    }

    protected override void OnDisable() => Messages.Remove(this);

    void UpdateEventItemCount()
    {
        // Asking RewardLook keeps this icon the same as the one in a reward cell.
        m_EventIcon.Picture = RewardLook.Of(new ItemRewardData { type = RewardType.season_event_token }).Icon;
        _TxtEventItem.Text = AbbrevationUtils.AbbreviateNumber(DBHelper.GetUserEventToken());
    }
}
