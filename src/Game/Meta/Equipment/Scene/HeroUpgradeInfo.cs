using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Heroes;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>What a hero's next level costs, or for one who is not owned his unlocking, and the button that pays it.</summary>
public sealed class HeroUpgradeInfo : Component
{
    [Child] SceneObject m_LevelUp = null!;
    [Child] SceneObject m_Unlock = null!;
    [Child] Button btnLevelUp = null!;
    [Child] Button btnUnlock = null!;
    [Child] FillBar m_MaterialBar = null!;
    [Child] Label txtGold = null!;
    [Child] Label txtRuby = null!;
    [Child] IconShard iconShard = null!;
    [Child] FillBar m_ShardBar = null!;

    HeroModel m_Hero = new();

    public void LoadData(HeroModel hero)
    {
        m_Hero = hero;
        var status = OfflineLogic.CheckLevelUpStatus(hero);
        m_LevelUp.SetActive(status.hero_status == HeroStatus.LevelUp);
        m_Unlock.SetActive(status.hero_status == HeroStatus.Unlock);
        HeroSteps.Offer(btnLevelUp, "go", status.can_upgrade);
        HeroSteps.Offer(btnUnlock, "go", status.can_upgrade);
        m_MaterialBar.SetValue(status.current_element, status.element_require);
        txtGold.Text = AbbrevationUtils.AbbreviateNumber(status.gold_require);
        txtRuby.Text = AbbrevationUtils.AbbreviateNumber(status.ruby_require);
        txtRuby.SetActive(status.ruby_require > 0);
        iconShard.SetHero(hero);
        m_ShardBar.SetValue(status.current_shard, status.shard_require);
    }

    public void ClickLevelUp()
    {
        var status = OfflineLogic.CheckLevelUpStatus(m_Hero);
        if (status.can_upgrade)
            Claiming.Start(this, () => OfflineLogic.LevelUp(status, m_Hero), changed: () => HeroSteps.TellOfGrowth(m_Hero.m_PlayerHeroUId));
        else if (status.error_code == ErrorCode.HERO_LEVEL_UP_NOT_ENOUGH_GOLD)
            Shortage.Show(Price.Gold(status.gold_require), BuyGoldResultCallback);
        else HeroSteps.TellWhyNoLevel(m_Hero, status.error_code);
    }

    public void ClickUnlock()
    {
        var status = OfflineLogic.CheckLevelUpStatus(m_Hero);
        if (status.can_upgrade) Unlock(status, m_Hero);
        else PopupMessage.Show(ErrorMgr.getErrorCodeString(status.error_code), Texts.Of("not_enough_shard"));
    }

    void BuyGoldResultCallback()
    {
        if (IsLive && OfflineLogic.CheckLevelUpStatus(m_Hero).can_upgrade) ClickLevelUp();
    }

    void Unlock(HeroLevelUpStatus status, HeroModel hero)
    {
        DBPlayerHero Row() => DBHelper.GetDBPlayerHeroByNameCode(hero.m_NameCode)!;
        new Sale(() => Price.Free, _ => OfflineLogic.UnlockHero(status, hero))
        {
            Changed = () => HeroUtils.PostChange(Row().uid),
            Present = _ => PopupUnlockHero2.ShowAsync(PopupUnlockHero2.PopupType.UnlockHero, [Row()]),
        }.Start(this);
    }
}
