using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Meta.Talents;

/// <summary>The talents' screen in its tab of the hub: a tile for each, and the price of the next draw.</summary>
public sealed partial class SceneUpgrade : Component
{
    static readonly string[] s_Changes = [GameEvent.UPDATE_MONEY, GameEvent.EVENT_SHOP_CLOSE, GameEvent.EVENT_BUY_MORE_GOLD];

    [Child] Layout listUpgradeHolder = null!;
    [Child] TalentPrice m_Price = null!;
    [Child] Label txtCount = null!;
    [Child] Label txtNotEnoughLevel = null!;
    [Child] Label txtNoMoreUpgrades = null!;
    [Child] Button btnUpgrade = null!;
    [Child] SceneObject btnFreeAdUpgrade = null!;
    [Child] SceneObject btnSkip = null!;

    List<ItemUpgrade> m_Tiles = [];
    UpgradeStatus m_UpgradeStatus = new();

    public void LoadUpgrades() => m_Tiles = listUpgradeHolder.SetItems(DBHelper.GetUniqueUpgrades(), (ItemUpgrade tile, DBUpgrade first) =>
    {
        tile.clickUpgrade = ClickUpgradeItem;
        if (DBHelper.GetPlayerUpgrade(first.upgrade_name) is { } talent) tile.SetUpgrade(talent);
        else tile.SetEmpty(first.upgrade_name);
    });

    /// <summary>Draws the next talent anew, and shows its price with the button that fits.</summary>
    public void UpdateStatus()
    {
        var status = OfflineLogic.CheckUpgradeStatus();
        bool knowsAll = status.error_code == ErrorCode.UPGRADE_NO_UPGRADES;
        bool lacksLevel = status.error_code == ErrorCode.UPGRADE_NOT_ENOUGH_LEVEL;
        m_UpgradeStatus = status;

        m_Price.Object.SetActive(!knowsAll && !status.can_free_ad_upgrade);
        m_Price.Show(status.price_ruby > 0 ? 0 : status.price_gold, status.price_ruby, status.require_rune ? status.price_rune : 0);
        txtCount.SetParameter("x", $"{status.number}");
        txtNoMoreUpgrades.SetActive(knowsAll);
        txtNotEnoughLevel.SetActive(lacksLevel);
        txtNotEnoughLevel.SetParameter("x", $"{DBHelper.GetUpgradePrice(status.number)?.unlock_level}");

        btnUpgrade.Object.SetActive(!knowsAll && !lacksLevel && !status.can_free_ad_upgrade);
        btnUpgrade.Look = status.error_code is ErrorCode.NONE or ErrorCode.UPGRADE_NOT_ENOUGH_GOLD ? "claim" : "off";
        MyUtils.ShowNoticeOnObject(btnUpgrade.Object, status.can_upgrade);
        btnFreeAdUpgrade.SetActive(status.can_free_ad_upgrade);
        btnSkip.Hide();
    }

    public void ClickUpgradeItem(DBPlayerUpgrade? talent)
    {
        if (talent is not null && !IS_DOING_UPGRADE) TileOf(talent)?.ShowInfo(true);
    }

    protected override void OnEnable()
    {
        foreach (string change in s_Changes) Messages.Observe(this, change, Refresh);

        // Only until he has begun: the press that opened the tab shall not learn, but whoever learns goes on as quickly as he likes.
        btnUpgrade.Costs = new("gold");
        Refresh();
    }

    protected override void OnDisable() => Messages.Remove(this);

    // The talent is stored before its draw is shown, and must not be given away.
    void Refresh()
    {
        if (IS_DOING_UPGRADE) return;

        LoadUpgrades();
        UpdateStatus();
    }

    ItemUpgrade? TileOf(DBPlayerUpgrade talent) => m_Tiles.Find(tile => tile.GetNameCode() == talent.upgrade_name);
}
