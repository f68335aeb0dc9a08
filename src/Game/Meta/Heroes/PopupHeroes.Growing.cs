using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Heroes;

// Levels and stars.
public sealed partial class PopupHeroes
{
    [Child] SceneObject m_LevelUpPanel = null!;
    [Child] Label m_TxtAttackGain = null!;
    [Child] Label m_TxtHealthGain = null!;
    [Child] SceneObject m_LevelPrice = null!;
    [Child] Label m_TxtGoldRequire = null!;
    [Child] Label m_TxtRubyRequire = null!;
    [Child] Label m_TxtNeedsLevel = null!;
    [Child] FillBar m_MaterialBar = null!;
    [Child] Button m_BtnLevelUp = null!;
    [Child] SceneObject m_BtnFreeAdLevelUp = null!;
    [Child] SceneObject m_EvolvePanel = null!;
    [Child] ShardInfo m_EvolveShards = null!;
    [Child] Button m_BtnEvolve = null!;
    [Child] Label m_TxtLastStar = null!;
    [Child] Figure m_AnimUpgrade = null!;

    public void ClickLevelUp()
    {
        var status = OfflineLogic.CheckLevelUpStatus(Selected);
        if (status.hero_status != HeroStatus.LevelUp) return;

        if (status.can_upgrade) LevelUp(status, Price.Free);
        else ExplainNoLevel(status);
    }

    public void ClickFreeAdLevelUp()
    {
        var status = OfflineLogic.CheckLevelUpStatus(Selected);
        if (status.can_free_ad_upgrade) LevelUp(status, Price.Ad("free_ad_upgrade_hero"));
    }

    public void ClickEvolve()
    {
        var status = OfflineLogic.CheckEvolveStatus(Selected);
        if (status.isLock || status.error_code == ErrorCode.HERO_EVOLVE_REACH_MAX) return;

        if (status.can_evolve) Claiming.Start(this, () => OfflineLogic.Evolve(status, Selected), changed: () => ShowGrowth("Evolve_Hero"));
        else ShowShardShortage(status.need_shard);
    }

    void UpdateUIHeroUpgradeStatus()
    {
        var levelUp = OfflineLogic.CheckLevelUpStatus(Selected);
        var evolve = OfflineLogic.CheckEvolveStatus(Selected);
        bool isOwned = Selected.m_IsUnlock;
        m_LevelUpPanel.SetActive(isOwned && m_Tabs.selectedTab == HeroTab);
        m_EvolvePanel.SetActive(isOwned && m_Tabs.selectedTab == EvolveTab);
        m_UnlockPanel.SetActive(!isOwned);
        ShowGains(m_LevelUpPanel.ActiveSelf && levelUp.error_code != ErrorCode.HERO_LEVEL_MAX);
        m_Tabs[HeroTab].Badge.SetCalling(isOwned && levelUp.can_upgrade);
        m_Tabs[EvolveTab].Badge.SetCalling(isOwned ? evolve.can_evolve : levelUp.can_upgrade);
        if (isOwned)
        {
            ShowLevelUp(levelUp);
            ShowEvolve(evolve);
        }
        else ShowUnlock(levelUp);
    }

    // What the next level adds, beside what it is added to.
    void ShowGains(bool canGrow)
    {
        m_TxtAttackGain.SetActive(canGrow);
        m_TxtHealthGain.SetActive(canGrow);
        if (!canGrow) return;

        var (now, next) = (Selected.GetStatHeroOnly(), Selected.GetNextStatHeroOnly());
        m_TxtAttackGain.Text = GainOf(nameof(ItemStatType.atk));
        m_TxtHealthGain.Text = GainOf(nameof(ItemStatType.hp));

        string GainOf(string stat) => NumberHelper.StatGain(now[stat], next[stat], NumberHelper.WholeHeroFrom);
    }

    void ShowLevelUp(HeroLevelUpStatus status)
    {
        bool waitsForPlayer = status.error_code == ErrorCode.HERO_LEVEL_MAX && DBHelper.GetHeroUpgradeAt(Selected.m_Level) is not null;
        m_TxtNeedsLevel.SetActive(waitsForPlayer);
        m_TxtNeedsLevel.SetTerm("Hero/needs_player_level", Selected.m_Level + 1);
        m_LevelPrice.SetActive(!status.can_free_ad_upgrade && !waitsForPlayer);
        m_TxtGoldRequire.Text = AbbrevationUtils.AbbreviateNumber(status.gold_require);
        m_TxtRubyRequire.Text = AbbrevationUtils.AbbreviateNumber(status.ruby_require);
        m_TxtRubyRequire.SetActive(status.ruby_require > 0);
        m_MaterialBar.SetValue(status.current_element, status.element_require);
        m_BtnLevelUp.Object.SetActive(!status.can_free_ad_upgrade);
        m_BtnFreeAdLevelUp.SetActive(status.can_free_ad_upgrade);
        HeroSteps.Offer(m_BtnLevelUp, "go", status.can_upgrade);
    }

    void ShowEvolve(HeroEvolveStatus status)
    {
        bool hasMore = status.current_evolve < DBHelper.HighestEvolve;
        m_TxtLastStar.SetActive(!hasMore);
        m_BtnEvolve.Object.SetActive(hasMore);
        m_EvolveShards.Object.SetActive(hasMore);
        m_EvolveShards.SetShard(Selected.m_NameCode, status.current_shard, status.need_shard);
        HeroSteps.Offer(m_BtnEvolve, "claim", status.can_evolve);
    }

    void LevelUp(HeroLevelUpStatus status, Price price)
    {
        var before = Selected.CalcStats();
        new Sale(() => price, _ => OfflineLogic.LevelUp(status, Selected))
        {
            AdDetails = new()
            {
                ["free_ad_upgrade_type"] = "hero",
                ["hero_uid"] = Selected.m_PlayerHeroUId,
                ["before_level"] = Selected.m_Level,
                ["after_level"] = Selected.m_Level + 1,
            },
            Changed = () => ShowLevel(before),
        }.Start(this);
    }

    void ShowLevel(HeroModel before)
    {
        ShowGrowth("Upgrade_Hero");
        if (Selected.GetBonusOfLevel() is not null) PopupUpgradeHeroResult.getInstance().Show(Selected.CalcStats(), before);
    }

    void ShowGrowth(string clip)
    {
        HeroSteps.TellOfGrowth(Selected.m_PlayerHeroUId);
        m_AnimUpgrade.Object.Show();
        m_AnimUpgrade.Play(clip, blend: 0);
        ReloadUI();
    }

    void ExplainNoLevel(HeroLevelUpStatus status)
    {
        Price? lacking = status.error_code switch
        {
            ErrorCode.HERO_LEVEL_UP_NOT_ENOUGH_ELEMENT => Price.Of(RewardType.hero_material, status.element_require),
            ErrorCode.HERO_LEVEL_UP_NOT_ENOUGH_GOLD => Price.Gold(status.gold_require),
            ErrorCode.RUBY_NOT_ENOUGH => Price.Ruby(status.ruby_require),
            _ => null,
        };
        if (lacking is { } price) ShowShortage(price);
        else HeroSteps.TellWhyNoLevel(Selected, status.error_code);
    }

    void ShowShardShortage(int needed) => ShowShortage(Price.Of(RewardType.shard, needed, Selected.m_NameCode));

    static void ShowShortage(Price price) => Shortage.Show(price, obtained: () => Messages.Post(GameEvent.UPDATE_MONEY));
}
