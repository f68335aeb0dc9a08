using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Heroes;

/// <summary>
/// Offers a player who has lost with his only hero another for one run, for an ad. The run starts with him or without him, but not
/// when the player leaves for another place.
/// </summary>
public sealed class PopupHireHero : SingletonPopup<PopupHireHero>
{
    /// <summary>A second click on the start button must not close it unseen.</summary>
    const float LockedSeconds = 1;

    [Child] Label txtHeroName = null!;
    [Child] Label txtATK = null!;
    [Child] Label txtHP = null!;
    [Child] Label txtSkill = null!;
    [Child] Label txtPlaytime = null!;
    [Child] SceneObject bg = null!;
    [Child] ItemHero m_ItemHero = null!;

    SceneObject? m_AnimOffer;
    string m_HeroNameCode = "";
    Action<string>? m_StartRun;
    float m_CanCloseAt;

    static List<DBHeroConfig> Hireable => DBHelper.GetListHeroConfigs().FindAll(hero => hero.data.can_be_hired > 0);

    public static bool CheckCanShow()
    {
        var config = GameConfigManager.getInstance();
        return config.CF_ENABLE_HERO_FOR_HIRE
            && DBHelper.GetGameData() is { data.count_seri_lose: > 0 } gameData
            && UserData.GetBestWorld() >= config.CF_UNLOCK_HIRE_HERO_CHAPTER
            && gameData.level >= config.CF_UNLOCK_HIRE_HERO_LEVEL
            && DBHelper.GetListPlayerHeros().Count == 1
            && HireHeroUtils.GetHiresLeft() > 0
            && Hireable.Count > 0;
    }

    /// <summary>Offers one of the heroes who can be hired, once <see cref="CheckCanShow"/> has said yes.</summary>
    public static void Offer(Action<string> startRun) => getInstance().Show(Dice.Pick(Hireable), startRun);

    public void Show(DBHeroConfig config, Action<string>? startRun)
    {
        Show();
        m_HeroNameCode = config.hero_name_code;
        m_StartRun = startRun;
        m_CanCloseAt = Clock.RealTime + LockedSeconds;
        txtPlaytime.Text = $"{Texts.Of("SeasonEvent/chance_today")}: {HireHeroUtils.GetHiresLeft()}/{HireHeroUtils.GetDailyHireHeroTime()}";

        // His skill is what sets him apart: his numbers are much like those of the player's own.
        txtSkill.Text = config.perk is { evolve_levels: [var first, ..] } perk ? Texts.Of($"Hero/desc_{perk.skill_name}{first}") : "";
        ShowStats(config);
        ShowArt(config.data.hire_offer_asset);
    }

    public void ClickClose()
    {
        if (IsShowing() && Clock.RealTime >= m_CanCloseAt) StartRun(hired: "");
    }

    public void OnClickHireAd() => new Sale(() => Price.Ad("hire_hero"), _ => OfflineLogic.HireHero())
    {
        AdDetails = new() { ["item_namecode"] = m_HeroNameCode },
        Present = _ => Task.CompletedTask,
        Done = Hire,
    }.Start(this);

    void Hire()
    {
        if (IsShowing()) StartRun(m_HeroNameCode);
    }

    void StartRun(string hired)
    {
        Hide();
        m_StartRun?.Invoke(hired);
    }

    void ShowStats(DBHeroConfig config)
    {
        if (DBHelper.GetCurrentHero() is not { } hero) return;

        hero.Recast(config.hero_name_code);
        hero.m_Rarity = (ItemRarity)config.rarity;
        var own = hero.CalcStats().GetStatHeroOnly();
        txtHeroName.Text = hero.GetName();
        txtATK.Text = NumberHelper.Stat(own[nameof(ItemStatType.atk)], NumberHelper.WholeHeroFrom);
        txtHP.Text = NumberHelper.Stat(own[nameof(ItemStatType.hp)], NumberHelper.WholeHeroFrom);
        m_ItemHero.SetHeroData(hero);
    }

    void ShowArt(string asset)
    {
        GameUtils.LoadHomeOfferItemBG(bg, asset);
        m_AnimOffer?.Destroy();
        m_AnimOffer = Assets.Find<Template>($"Prefabs/UI/Offer/AnimOffer/Anim_{asset}")?.Instantiate(bg);
    }
}
