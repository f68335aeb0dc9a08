using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Talents;

/// <summary>What the player's talents allow, their badge, and the quick lesson for who keeps skipping the draw.</summary>
public static class UpgradeUtils
{
    const string StartPerk = "StartPerk";
    const string RerollPerk = "RerollPerk";

    static readonly GameFeature[] s_FreeForAnAd = [GameFeature.UpgradeEquipment, GameFeature.UpgradeHero, GameFeature.Talent];

    public static bool HasStartPerk() => DBHelper.GetPlayerUpgrade(StartPerk) is not null;

    public static bool HasRerollPerk() => DBHelper.GetPlayerUpgrade(RerollPerk) is not null;

    /// <summary>Whether the talent is one of those that are learned once and change the battle's rules.</summary>
    public static bool IsSpecial(string talent) => talent is StartPerk or RerollPerk;

    public static bool CanUpgrade() => OfflineLogic.CheckUpgradeStatus().can_upgrade;

    public static bool ShouldShowNotiUpgrade() => GameFeaturesUtils.IsUnlockedFeature(GameFeature.Talent) && CanUpgrade();

    /// <summary>Counts runs against the offers of a free upgrade, which do not wait for ever. The caller saves.</summary>
    public static void IncreasePlayModeCount(int count)
    {
        foreach (var feature in s_FreeForAnAd) DBHelper.GetAdUpgradeData($"{feature}").IncreasePlayCount(count);
    }

    public static void SetSkipCount(int skips)
    {
        DBHelper.State.talent_skip_count = skips;
        DBHelper.SaveGameData();
    }

    /// <summary>Offers the quick lesson after enough skips, if the player can pay for more than one talent.</summary>
    public static void CheckQuickUpgrade()
    {
        if (DBHelper.State.talent_skip_count < DBHelper.GetConfigInt("quick_upgrade_talent_skip_time", 3)) return;

        var status = OfflineLogic.GetListUpgradeable();
        if (status.upgradeList.Count > 1) DoQuickUpgradeTalentAd(status).Forget("The quick lesson");
    }

    public static async Task DoQuickUpgradeTalentAd(UpgradeMultipleStatus status)
    {
        using var hold = SceneHome.HoldPopups();
        bool watches = await PopupQuickTalentAd.ShowAsync(status);
        SetSkipCount(0);
        if (watches) await QuickUpgradeTalentAd(status.upgradeList);
    }

    /// <summary>The ad saves the waiting, not the price. The talents' screen follows by itself.</summary>
    public static async Task QuickUpgradeTalentAd(List<DBUpgradePrice> upgradeables)
    {
        if (upgradeables.Count == 0 || !await QLAdUtils.ShowRewardedVideoAsync("quick_upgrade_talent")) return;

        float powerBefore = DBHelper.CurrentGameData.total_power;
        var answer = OfflineLogic.DoUpgradeMultiple(upgradeables);
        if (!Claiming.Accept(answer) || answer.data is not { } raised) return;

        SoundConfig.getInstance().PlaySoundTalentCollected();
        PopupUpgradeTalent2.getInstance().Show(raised.player_upgrade, raised.old_values);
        GameUtils.AnnouncePower(powerBefore);
    }
}
