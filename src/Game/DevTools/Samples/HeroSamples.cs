using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Heroes;
using Gildrun.Meta.Talents;

namespace Gildrun.DevTools;

sealed class HeroSamples : PopupSamples
{
    protected override Sample[] Samples =>
    [
        Page("Knight"),
        Page("Ninja") with { Variant = "Skill" },
        Page("Witch", stars: true) with { Variant = "Stars" },
        Page("Dracula") with { Variant = "Locked" },
        Page("Wukong", stars: true) with { Variant = "ForSale", Prepare = DBHelper.SetUnlockHeroByAd },
        Of<PopupUpgradeHeroResult>(popup => popup.Show(KnightAt(10), KnightAt(9))) with { Seconds = 2 },
        Of<PopupHireHero>(_ => PopupHireHero.Offer(_ => { })) with { World = 3, Seconds = 1.5f },
        Of<PopupUpgradeTalent>(popup => popup.Show(Talent("Strength", 12), skipBtnPressed: false)) with { Seconds = 2 },
        Of<PopupUpgradeTalent>(popup => popup.Show(Talent("StartPerk", 1), skipBtnPressed: false)) with { Variant = "New", Seconds = 2 },
        Of<PopupQuickTalentAd>(() => PopupQuickTalentAd.ShowAsync(QuickLesson)),
        Of<PopupUpgradeTalent2>(popup => popup.Show(Raised, Raised.ToDictionary(row => row.upgrade_name, row => row.level - 1))),
    ];

    static UpgradeMultipleStatus QuickLesson => new() { upgradeList = [new(), new(), new(), new()], price_gold = 5930, price_rune = 1 };

    static List<DBPlayerUpgrade> Raised =>
        [Talent("Vitality", 14), Talent("Swiftness", 3), Talent("RerollPerk", 1), Talent("Guard", 9), Talent("Fury", 22)];

    static DBPlayerUpgrade Talent(string name, int level) => new() { upgrade_name = name, level = level };

    Sample Page(string hero, bool stars = false) => Of<PopupHeroes>(popup =>
    {
        // He who fights already is no weaker choice, about which the page would ask when it closes.
        var shown = DBHelper.GetListHero().Find(model => model.m_NameCode == hero);
        if (shown is { m_IsUnlock: true }) GameDataManager.getInstance().ChooseHero(shown.m_PlayerHeroUId);
        popup.Show();
        popup.OnSelectHero(shown);
        if (stars) popup.ClickTabEvolve();
    }) with
    { World = 20, Seconds = 2.5f };

    static HeroModel KnightAt(int level)
    {
        var hero = DBHelper.GetCurrentHero()!;
        hero.m_Level = level;
        return hero.CalcStats();
    }
}
