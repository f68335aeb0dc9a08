/*
 * Checks when a hero can be levelled up, evolved or unlocked. OfflineLogic names the refusal for
 * one hero, while DBHelper.CanUpgradeAnyHero answers for the whole roster, and most tests require
 * the two to agree. The constructor sets the same price for levels 1 to 9, and Owned stores a
 * Knight as the one unlocked hero.
 */
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Tests;

public sealed class HeroCheckTests : PlayerTest
{
    public HeroCheckTests()
    {
        Tune();
        DBHelper.SaveConfigs([.. Enumerable.Range(1, 9).Select(level =>
            new DBHeroUpgrade { id = level, level = level, price = 100, ruby_price = 10, material = 5 })]);
    }

    /// <summary>
    /// The checks run in the order level, material, gold, ruby. The fourth row lacks all three
    /// payments and still names the material. At level 10 no upgrade row is left, so even a player
    /// of level 20 gets the maximum.
    /// </summary>
    [Theory]
    [InlineData(2, 3, 5, 100, 10, ErrorCode.NONE)]
    [InlineData(3, 3, 5, 100, 10, ErrorCode.HERO_LEVEL_MAX)]
    [InlineData(10, 20, 5, 100, 10, ErrorCode.HERO_LEVEL_MAX)]
    [InlineData(2, 3, 4, 99, 9, ErrorCode.HERO_LEVEL_UP_NOT_ENOUGH_ELEMENT)]
    [InlineData(2, 3, 5, 99, 9, ErrorCode.HERO_LEVEL_UP_NOT_ENOUGH_GOLD)]
    [InlineData(2, 3, 5, 100, 9, ErrorCode.RUBY_NOT_ENOUGH)]
    public void ALevelUpNamesTheFirstThingThatIsMissing(int heroLevel, int playerLevel, int material, int gold, int ruby, int refusal)
    {
        Game.level = playerLevel;
        State.hero_material = material;
        Game.gold = gold;
        Game.ruby = ruby;

        Assert.Equal(refusal, OfflineLogic.CheckLevelUpStatus(Owned(heroLevel)).error_code);
        Assert.Equal(refusal == ErrorCode.NONE, DBHelper.CanUpgradeAnyHero());
    }

    /// <summary>
    /// The ad needs three paid levels before it, so two are too few. A hero at level 5 gets no ad
    /// even after three.
    /// </summary>
    [Theory]
    [InlineData(4, 3, true)]
    [InlineData(4, 2, false)]
    [InlineData(5, 3, false)]
    public void AfterThreePaidLevelsAnAdPaysForOneThatIsNoFifth(int heroLevel, int paidLevels, bool isOffered)
    {
        Game.level = 9;
        Owned(heroLevel);
        var offer = DBHelper.GetAdUpgradeData("UpgradeHero");
        offer.SetCumulativeNormalUpgrade(paidLevels);

        // An offered ad does not count as an upgrade the player can pay for.
        Assert.Equal((false, isOffered), (DBHelper.CanUpgradeAnyHero(), offer.isShowingAdUpgrade));
    }

    /// <summary>
    /// Stage 2 asks for 20 shards, so 19 is the last refusal. At stage 7 no number of shards helps.
    /// </summary>
    [Theory]
    [InlineData(2, 19, ErrorCode.HERO_NOT_ENOUGH_SHARD)]
    [InlineData(2, 20, ErrorCode.NONE)]
    [InlineData(7, 999, ErrorCode.HERO_EVOLVE_REACH_MAX)]
    public void ShardsEvolveAHeroUpToTheFifthStage(int stage, int shards, int refusal)
    {
        DBHelper.SetHeroShard("Knight", shards);

        Assert.Equal(refusal, OfflineLogic.CheckEvolveStatus(Owned(level: 1, stage)).error_code);
        Assert.Equal(refusal == ErrorCode.NONE, DBHelper.CanUpgradeAnyHero());
    }

    [Fact]
    public void ALockedHeroNeedsTheShardsOfItsRarityAndCannotEvolve()
    {
        // The last hero of the list is one the player does not own. Enough shards to unlock it
        // count as an upgrade, but evolving stays closed until it is owned.
        var hero = DBHelper.GetListHero()[^1];
        int needed = DBHelper.GetHeroShardUnlock(hero.m_Rarity);
        DBHelper.SetHeroShard(hero.m_NameCode, needed - 1);
        Assert.False(DBHelper.CanUpgradeAnyHero());

        DBHelper.SetHeroShard(hero.m_NameCode, needed);
        Assert.True(DBHelper.CanUpgradeAnyHero());
        Assert.True(OfflineLogic.CheckEvolveStatus(hero) is { isLock: true, can_evolve: false });
    }

    static HeroModel Owned(int level, int evolve = 1)
    {
        DBHelper.SavePlayerHero(Hero("Knight", level, evolve));
        // Fails if a second hero is unlocked, as CanUpgradeAnyHero could then answer for the wrong
        // one.
        return Assert.Single(DBHelper.GetListUnlockedHero());
    }
}
