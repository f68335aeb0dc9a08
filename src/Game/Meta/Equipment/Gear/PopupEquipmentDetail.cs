using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>What the player chose on the page of a piece or a stone.</summary>
public enum PopupEquipmentAction { None, Equip, UnEquip, Scrap, Replace }

/// <summary>The page of one of the player's pieces. It raises the piece itself, and answers with anything else that he chooses.</summary>
[Requires(typeof(LevelButtons))]
public sealed class PopupEquipmentDetail : SingletonPopup<PopupEquipmentDetail>
{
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
    [Child] Label txtUpgradeRequire = null!;
    [Child] Label txtRubyRequire = null!;
    [Child] Label txtMaterial = null!;
    [Child] Label txtMaterialFrom = null!;
    [Child] Image iconMaterial = null!;

    Answer<PopupEquipmentAction>? m_Answer;
    EquipmentModel m_Gear = new();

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

    LevelButtons Levels => field ??= Object.GetOrAdd<LevelButtons>();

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
        page.UpdateUI();

        // Only now: at the last level it would slide under a pointer that is still clicking.
        page.m_WearButtons.X = page.btnMaxlevel.ActiveSelf ? BesideUpgrades : 0;
        return page.m_Answer.Task;
    }

    public void ClickEquip() => Choose(PopupEquipmentAction.Equip);

    public void ClickUnEquip() => Choose(PopupEquipmentAction.UnEquip);

    public void ClickScrap() => Choose(PopupEquipmentAction.Scrap);

    public void ClickClose() => Hide();

    protected override void OnEnable()
    {
        foreach (string change in s_Changes) Messages.Observe(this, change, UpdateUI);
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
        m_Gear = DBHelper.GetPlayerEquipmentItemByUid(m_Gear.m_Uid) ?? m_Gear;
        m_Card.Show(m_Gear);
        ShowLevels();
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
        btnEquip.Matters = gain < 0;
    }

    void ShowLevels()
    {
        var (gameData, gear) = (DBHelper.CurrentGameData, m_Gear);
        var price = DBHelper.GetEquipmentUpgradeByLevel(gear.m_Level);
        var check = EquipmentUtils.GetUpgradeValue(gameData, gear, price);
        var offer = new LevelOffer(gear.m_Level, check)
        {
            ForOne = [Price.Ruby(price.ruby_price), Price.Gold(price.price), Material(check.need_material)],
            ForAll = [Price.Gold(check.max_need_gold), Price.Ruby(check.max_need_ruby), Material(check.max_need_material)],
            RaiseByOne = () => OfflineLogic.DoUpgradeEquipment(check, gear),
            RaiseByAll = () => OfflineLogic.DoUpgradeMaxEquipment(check, gear),
            StaysWeaker = () => btnEquip.Object.ActiveSelf && EquipmentUtils.PowerGain(gear, check.maxlevelup) < 0,
            WeakerQuestion = "Equipment/raise_weaker",
            Raised = () => TellOfLevels(m_Gear.m_Level - gear.m_Level),
            AdDetails = AdDetails(gear),
        };
        Levels.Show(offer);
        txtGain.Text = offer.IsAtTop ? "" : GearCard.GainOf(gear, gear.m_Level, gear.m_Level + 1);
        txtUpgradeRequire.Text = AbbrevationUtils.HeldOf(gameData.gold, price.price);
        txtRubyRequire.Text = AbbrevationUtils.HeldOf(gameData.ruby, price.ruby_price);
        txtRubyRequire.Object.SetActive(price.ruby_price > 0);
        txtMaterial.Text = AbbrevationUtils.HeldOf(check.current_material, check.need_material);
        iconMaterial.Picture = GameUtils.LoadDefaultEquipmentSmallIcon(check.material_type);
        txtMaterialFrom.SetTerm(MaterialSources, Texts.Of($"Equipment/m_{check.material_type}"));
        txtMaterialFrom.SetActive(!offer.IsAtTop && !check.enough_material && !check.can_free_ad_upgrade);

        Price Material(int amount) => Price.Of(RewardType.material, amount, check.material_type);
    }

    void TellOfLevels(int levels)
    {
        Messages.Post(GameEvent.EVENT_RELOAD_EQUIPMENT_ID, table: new Dictionary<string, object?> { ["uid"] = m_Gear.m_Uid });
        Messages.Post(GameEvent.EVENT_RELOAD_MATERIAL);
        Messages.Post(GameEvent.EVENT_RELOAD_STAT);
        EquipmentHelper.LogChange("level_up", m_Gear);
        if (levels > 1) PopupUpgradeEquipmentResult.getInstance().Show(m_Gear, levels);
    }
}
