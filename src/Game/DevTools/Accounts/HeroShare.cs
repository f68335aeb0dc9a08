using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>What heroes and talents are raised with, still unspent: manuals, runes, and shards for a star and for the next hero.</summary>
public sealed class HeroShare : ReachShare
{
    const int LevelsOfManuals = 3;
    const int Runes = 2;

    public override void Give(Reach reach)
    {
        // Who stands in the first world has gathered nothing yet.
        if (reach.World < 2) return;

        DBHelper.State.hero_material += LevelsOfManuals * (DBHelper.GetHeroUpgradeAt(reach.Expected.HeroLevel)?.material ?? 0);
        DBHelper.State.rune += Runes;
        DBHelper.SetHeroShard(DBHelper.StartingHero, DBHelper.GetEvolveHeroShardRequire(1));

        // Enough for the first who is missing, half for the second, a third for the third.
        foreach (var (index, hero) in DBHelper.GetListHero().Where(hero => !hero.m_IsUnlock).Index())
            DBHelper.SetHeroShard(hero.m_NameCode, DBHelper.GetHeroShardUnlock(hero.m_Rarity) / (index + 1));
    }
}
