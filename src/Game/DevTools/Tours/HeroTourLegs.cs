using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Heroes;
using Gildrun.Meta.Talents;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>Raises the hero to his next bonus, gives him a star, unlocks another, and goes back to the first; whatever is still left to do.</summary>
public sealed class HeroTourLeg : GearTourLeg
{
    static HeroModel Hero => DBHelper.GetCurrentHero()!;

    public override async Task Go(Tour tour)
    {
        var before = Hero;
        await tour.Open<PopupHeroes>("m_BtnHeroes");
        if (before.m_Level < DBHelper.CurrentGameData.level) await Raise(tour, before);

        await tour.Press("btnTabEvolve");
        await tour.Press("m_BtnEvolve");
        await tour.Reach("evolved", () => Hero.m_Evolve == before.m_Evolve + 1);

        if (DBHelper.GetListHero().Find(hero => !hero.m_IsUnlock) is { } locked) await Unlock(tour, locked.m_NameCode, before.m_NameCode);
        await tour.Back();
    }

    static async Task Unlock(Tour tour, string locked, string current)
    {
        await tour.Press($"ItemHero{locked}");
        tour.Expect(Hero.m_NameCode == current, "a look to change nothing");
        await tour.Open<PopupUnlockHero2>("m_BtnUnlock");
        await tour.Press("btnOk");
        tour.Expect(Hero.m_NameCode == current, "who has joined to wait");
        await tour.Press("m_BtnChoose");
        await tour.Reach("unlocked", () => Hero.m_NameCode == locked);
        await tour.Press($"ItemHero{current}");
    }

    static async Task Raise(Tour tour, HeroModel before)
    {
        await tour.Press("m_BtnLevelUp");
        tour.Expect(Hero.m_Level == before.m_Level + 1, "one level more");
        if (Hero.GetBonusOfLevel() is null) return;

        await tour.See<PopupUpgradeHeroResult>();
        await tour.Back();
    }
}

/// <summary>Learns one talent in full and three with the draw skipped, then takes the quick lesson that follows.</summary>
public sealed class TalentTourLeg : GearTourLeg
{
    const int SkipsUntilOffer = 3;

    public override async Task Go(Tour tour)
    {
        await tour.Press("BtnTalent");
        await tour.Reach(nameof(SceneUpgrade), Tour.Shows<SceneUpgrade>);
        if (DBHelper.GetUpgradePrice(UserData.GetUpgradeNumber() + 2 * SkipsUntilOffer + 1) is { } last) await Learn(tour, last);
    }

    static async Task Learn(Tour tour, DBUpgradePrice last)
    {
        // The player of --reach has bought all that his level allows, or nearly.
        var player = DBHelper.CurrentGameData;
        player.level = Math.Max(player.level, last.unlock_level);
        player.gold += 2 * (SkipsUntilOffer + 1) * last.price;

        for (int skips = 0; skips <= SkipsUntilOffer; skips++)
        {
            await tour.Press("btnUpgrade");
            if (skips > 0) await tour.Press("btnSkip");
            await tour.See<PopupUpgradeTalent>();
            await tour.Back();
        }
        await tour.See<PopupQuickTalentAd>();
        await tour.WatchAd("btnWatchAd");
        await tour.See<PopupUpgradeTalent2>();
        await tour.Back();
    }
}

/// <summary>Hires a hero for an ad, sees him fight, and leaves the run.</summary>
public sealed class HireTourLeg : GearTourLeg
{
    public override async Task Go(Tour tour)
    {
        // The offer is for a player with one hero who has just lost, so the others stand aside for this run.
        List<DBPlayerHero> owned = [.. DBHelper.GetListPlayerHeros()];
        string own = DBHelper.GetCurrentHero()!.m_NameCode;
        DBHelper.ReplacePlayerHeros(owned.FindAll(hero => hero.hero_name_code == own));
        DBHelper.State.count_seri_lose = 1;

        await tour.Press("BtnBattle");
        await tour.Open<PopupHireHero>(Tour.StartButton);
        await tour.WatchAd("m_BtnHire");
        await tour.Reach("hired", () => Tour.IsFighting, withBot: true);
        string hired = GameDataManager.getInstance().m_HiredHeroNameCode;
        tour.Expect(hired != own && InGameManager.Battle?.m_Hero.m_HeroData.m_NameCode == hired, "the hired hero to fight");

        await tour.LeaveFight();
        DBHelper.ReplacePlayerHeros(owned);
    }
}
