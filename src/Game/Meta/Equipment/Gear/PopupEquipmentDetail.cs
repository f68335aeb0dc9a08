using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>What the player chose on the page of a piece or a stone.</summary>
public enum PopupEquipmentAction { None, Equip, UnEquip, Scrap, Replace }

/// <summary>The page of one of the player's pieces. It runs the upgrades itself, and answers with anything else that he chooses.</summary>
public sealed class PopupEquipmentDetail : SingletonPopup<PopupEquipmentDetail>
{
    const string AdPlace = "free_ad_upgrade_equipment";
    const float BesideUpgrades = -215, AboveGain = 12;

    static readonly string[] s_Changes = [GameEvent.EVENT_SHOP_CLOSE, GameEvent.EVENT_BUY_MORE_GOLD, GameEvent.UPDATE_MONEY];

    [Child] GearCard m_Card = null!;
    [Child] Label txtGain = null!;
    [Child] Rect m_WearButtons = null!;
    [Child] Button btnEquip = null!;
    [Child] Label m_PowerGain = null!;
    [Child] SceneObject btnUnEquip = null!;
    [Child] Button btnUpgrade = null!;
    [Child] SceneObject btnMaxlevel = null!;
    [Child] Button btnFreeAdUpgrade = null!;
    [Child] SceneObject m_Prices = null!;
    [Child] SceneObject m_LbIsMaxLevel = null!;
    [Child] Label txtUpgradeRequire = null!;
    [Child] Label txtRubyRequire = null!;
    [Child] Label txtMaterial = null!;
    [Child] Label txtMaterialFrom = null!;
    [Child] Image iconMaterial = null!;
    [Child] PriceLine m_MaxPrice = null!;
    [Child] LogoAnim m_LevelUpAnim = null!;

    Answer<PopupEquipmentAction>? m_Answer;
    EquipmentModel m_Gear = new();
    UpgradeEquipmentRequire m_UpgradeCheck = new();
    bool m_AwaitsAd;

    public override Action Return
    {
        get
        {
            var (gear, isEquipped) = (m_Gear, btnUnEquip.ActiveSelf);
            return () => EquipmentHelper.ClickEquipment(gear, isEquipped);
        }
    }

    // Who has fought little finds neither patrols nor a shelf with materials.
    static string MaterialSources =>
        GameFeaturesUtils.IsUnlockedFeature(GameFeature.Patrol) && GameFeaturesUtils.CanUnlockShopCategory(ShopCategory.Daily)
            ? "Equipment/material_from" : "Equipment/material_from_battles";

    DBEquipmentUpgrade LevelPrice => DBHelper.GetEquipmentUpgradeByLevel(m_Gear.m_Level);

    /// <summary>Looking at a piece takes its "new" mark. For one that is gone, the answer is None at once.</summary>
    public static Task<PopupEquipmentAction> OpenAsync(EquipmentModel gear, bool isEquipped)
    {
        if (IsOpen || DBHelper.GetDBPlayerEquipmentFromDB(gear.m_Uid) is null) return Task.FromResult(PopupEquipmentAction.None);

        Novelty.NoteSeen([gear.m_Uid]);
        var page = Open();
        page.m_Answer = new();
        page.m_Gear = gear;
        page.btnEquip.SetActive(!isEquipped);
        page.btnUnEquip.SetActive(isEquipped);

        // Who opens a worn piece by keys means to raise it, and must not take it off by a second Enter.
        page.btnUpgrade.Main = page.btnFreeAdUpgrade.Main = isEquipped;
        page.m_LevelUpAnim.Object.Hide();
        page.UpdateUI();

        // Only now: at the last level it would slide under a pointer that is still clicking.
        page.m_WearButtons.X = page.btnMaxlevel.ActiveSelf ? BesideUpgrades : 0;
        return page.m_Answer.Task;
    }

    public void ClickEquip() => Choose(PopupEquipmentAction.Equip);

    public void ClickUnEquip() => Choose(PopupEquipmentAction.UnEquip);

    public void ClickScrap() => Choose(PopupEquipmentAction.Scrap);

    public void ClickClose() => Hide();

    public void ClickUpgrade()
    {
        if (m_UpgradeCheck.error_code == ErrorCode.EQUIPMENT_NOT_ENOUGH_GOLD) OfferGoldUtils.CheckValidOfferGold(m_UpgradeCheck.gold_need);
        if (m_UpgradeCheck.can_upgrade) ShowUpgrade(OfflineLogic.DoUpgradeEquipment(m_UpgradeCheck, m_Gear));
        else TellWhyNot();
    }

    public void ClickUpgradeMax()
    {
        if (!m_UpgradeCheck.can_upgrade) TellWhyNot();
        else if (StaysWeakerAfter(m_UpgradeCheck.maxlevelup)) RaiseWeaker().Forget("Raising a weaker piece");
        else ShowUpgrade(OfflineLogic.DoUpgradeMaxEquipment(m_UpgradeCheck, m_Gear));
    }

    public void ClickFreeAdUpgrade()
    {
        if (m_AwaitsAd || !m_UpgradeCheck.can_free_ad_upgrade) return;

        var offer = m_UpgradeCheck;
        var gear = m_Gear;
        m_AwaitsAd = true;
        QLAdUtils.ShowRewardedVideo(AdPlace, earned =>
        {
            m_AwaitsAd = false;
            if (earned) ShowUpgrade(OfflineLogic.DoUpgradeEquipment(offer, gear));
        }, AdDetails(gear));
    }

    protected override void OnEnable()
    {
        foreach (string change in s_Changes) Messages.Observe(this, change, SetUpgradeValue);
    }

    protected override void OnDisable()
    {
        Messages.Remove(this);
        m_Answer?.Give(PopupEquipmentAction.None);
    }

    static bool IsWorn(EquipmentType type) => DBHelper.GetPlayerEquipment().GetItem(EquipmentUtils.SlotOf(type)) is { Length: > 0 };

    static Dictionary<string, object> AdDetails(EquipmentModel gear) => new()
    {
        ["free_ad_upgrade_type"] = "equipment",
        ["item_name"] = gear.m_NameCode,
        ["item_level"] = gear.m_Level,
        ["item_rarity"] = gear.m_Rarity,
    };

    bool StaysWeakerAfter(int levels) => btnEquip.Object.ActiveSelf && EquipmentUtils.PowerGain(m_Gear, levels) < 0;

    // All that he has saved up would go into what he does not wear.
    async Task RaiseWeaker()
    {
        var (check, gear) = (m_UpgradeCheck, m_Gear);
        bool isMeant = await Farewell.AskToSpendAsync(
            Texts.Of("Equipment/raise_weaker", gear.m_Level + check.maxlevelup), Texts.Of("Equipment/upgrade"),
            ("Currency/gold", check.max_need_gold), ("Currency/ruby", check.max_need_ruby),
            ($"Equipment/m_{check.material_type}", check.max_need_material));
        if (isMeant && IsLive && ReferenceEquals(gear, m_Gear)) ShowUpgrade(OfflineLogic.DoUpgradeMaxEquipment(check, gear));
    }

    // The page is gone before its answer is acted on, so that the next popup comes up alone.
    void Choose(PopupEquipmentAction action)
    {
        var answer = m_Answer;
        m_Answer = null;
        Hide();
        answer?.Give(action);
    }

    void UpdateUI()
    {
        m_Card.Show(m_Gear);
        SetUpgradeValue();
        TellPowerGain();
    }

    // The higher main stat can be the worse choice, and a better grade may have to grow first. He can still put it on, but not by a press
    // that only opened the page.
    void TellPowerGain()
    {
        float gain = btnEquip.Object.ActiveSelf && IsWorn(m_Gear.m_Type) ? EquipmentUtils.PowerGain(m_Gear) : 0;
        m_PowerGain.SetActive(gain != 0);
        m_PowerGain.SetTerm("Equipment/power_gain", (gain > 0 ? "+" : "-") + MathF.Abs(gain).ToStringScientific());
        btnEquip.Caption?.Rect.Y = gain != 0 ? AboveGain : 0;
        btnEquip.Look = gain < 0 ? "calm" : "go";
        btnEquip.Costs = gain < 0 ? new("power") : Toll.None;
    }

    void SetUpgradeValue()
    {
        var gameData = DBHelper.CurrentGameData;
        var price = LevelPrice;
        var check = m_UpgradeCheck = EquipmentUtils.GetUpgradeValue(gameData, m_Gear, price);
        bool canGrow = check.error_code != UpgradeEquipmentRequire.AtMaxLevel;
        txtGain.Text = canGrow ? GearCard.GainOf(m_Gear, m_Gear.m_Level, m_Gear.m_Level + 1) : "";
        txtUpgradeRequire.Text = AbbrevationUtils.HeldOf(gameData.gold, price.price);
        txtRubyRequire.Text = AbbrevationUtils.HeldOf(gameData.ruby, price.ruby_price);
        txtRubyRequire.Object.SetActive(price.ruby_price > 0);
        txtMaterial.Text = AbbrevationUtils.HeldOf(check.current_material, check.need_material);
        iconMaterial.Picture = GameUtils.LoadDefaultEquipmentSmallIcon(check.material_type);
        txtMaterialFrom.SetTerm(MaterialSources, Texts.Of($"Equipment/m_{check.material_type}"));
        txtMaterialFrom.SetActive(canGrow && !check.enough_material && !check.can_free_ad_upgrade);
        m_Prices.SetActive(canGrow);
        m_LbIsMaxLevel.SetActive(!canGrow);
        btnUpgrade.SetActive(canGrow && !check.can_free_ad_upgrade);
        btnFreeAdUpgrade.SetActive(check.can_free_ad_upgrade);
        btnMaxlevel.SetActive(canGrow);
        m_MaxPrice.Object.SetActive(check.maxlevelup > 0);
        m_MaxPrice.Show(
            Texts.Of("Equipment/upgrade_all_to", m_Gear.m_Level + check.maxlevelup), (txtUpgradeRequire.Icon, check.max_need_gold),
            (txtRubyRequire.Icon, check.max_need_ruby), (iconMaterial.Picture, check.max_need_material));
    }

    void TellWhyNot()
    {
        var check = m_UpgradeCheck;
        if (check.ruby_need > 0) Shortage.Show(Price.Ruby(LevelPrice.ruby_price), Refresh);
        else if (check.gold_need > 0) Shortage.Show(Price.Gold(LevelPrice.price), Refresh);
        else if (check.error_code != ErrorCode.NONE) Toast.Show(ErrorMgr.getErrorCodeString(check.error_code));
        else Shortage.Show(Price.Of(RewardType.material, check.need_material, check.material_type), Refresh);
    }

    void Refresh()
    {
        if (IsLive) SetUpgradeValue();
    }

    void ShowUpgrade(BaseResponse answer)
    {
        int before = m_Gear.m_Level;
        ReloadEquipment(m_Gear.m_Uid);
        Claiming.Show(answer, changed: () => Celebrate(m_Gear.m_Level - before)).Forget("Upgrading a piece");
    }

    void ReloadEquipment(string uid)
    {
        m_Gear = DBHelper.GetPlayerEquipmentItemByUid(uid) ?? m_Gear;
        if (IsLive) UpdateUI();
    }

    void Celebrate(int levels)
    {
        Messages.Post(GameEvent.EVENT_RELOAD_EQUIPMENT_ID, table: new Dictionary<string, object?> { ["uid"] = m_Gear.m_Uid });
        Messages.Post(GameEvent.EVENT_RELOAD_MATERIAL);
        Messages.Post(GameEvent.EVENT_RELOAD_STAT);
        EquipmentHelper.LogChange("level_up", m_Gear);
        if (!IsLive) return;

        SoundConfig.getInstance().PlaySoundUpgradeEquipment();
        m_LevelUpAnim.Object.Show();
        m_LevelUpAnim.ShowAnim("Upgrade_Hero", null);
        if (levels > 1) PopupUpgradeEquipmentResult.getInstance().Show(m_Gear, levels);
    }
}
