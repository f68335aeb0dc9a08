using Gildrun.Data;
using Gildrun.Meta.Heroes;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>A hero's five stars, the shards that the next one takes, and the button that pays them.</summary>
public sealed class HeroEvolveInfo : Component
{
    [Child] Layout m_Stars = null!;
    [Child] IconShard iconShard = null!;
    [Child] FillBar m_ShardBar = null!;
    [Child] Button btnEvolve = null!;

    HeroModel m_Hero = new();

    public void LoadData(HeroModel hero)
    {
        m_Hero = hero;
        var status = OfflineLogic.CheckEvolveStatus(hero);
        m_Stars.SetItems([.. Enumerable.Range(1, DBHelper.HighestEvolve)], (ItemStarInfo row, int star) =>
            row.SetData(star, isUnlock: hero.m_IsUnlock && star <= hero.m_Evolve, BonusOf(hero, star)));
        iconShard.SetHero(hero);
        m_ShardBar.Object.SetActive(status.error_code != ErrorCode.HERO_EVOLVE_REACH_MAX);
        m_ShardBar.SetValue(status.current_shard, status.need_shard);
        HeroSteps.Offer(btnEvolve, "claim", status.can_evolve);
    }

    public void ClickEvolve()
    {
        var hero = m_Hero;
        var status = OfflineLogic.CheckEvolveStatus(hero);
        var deal = new Deal(Price.Free) { Locked = status.can_evolve ? null : ErrorMgr.getErrorCodeString(status.error_code) };
        new Sale(() => deal, _ => OfflineLogic.Evolve(status, hero))
        {
            Changed = () => HeroUtils.PostChange(hero.m_PlayerHeroUId),
            Present = _ =>
                PopupUnlockHero2.ShowAsync(PopupUnlockHero2.PopupType.EvolveHero, [DBHelper.GetDBPlayerHeroById(hero.m_PlayerHeroUId)!]),
        }.Start(this);
    }

    static string BonusOf(HeroModel hero, int star) =>
        DBHelper.GetHeroConfigByNameCode(hero.m_NameCode)?.data?.evolve_stat_bonus.ElementAtOrDefault(star - 1) is { } bonus
            ? HeroEvolveBonus.Describe(bonus, star)
            : "";
}
