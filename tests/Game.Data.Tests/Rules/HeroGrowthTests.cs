using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Heroes;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Tests;

public sealed class HeroGrowthTests : GuestTest
{
    public HeroGrowthTests()
    {
        DBHelper.SaveConfigs([.. Enumerable.Range(1, 9).Select(level =>
            new DBHeroUpgrade { id = level, level = level, price = 100, ruby_price = 10, material = 5, atk = level })]);
        Data.level = 9;
        Hold(gold: 1000, ruby: 100, material: 50);
    }

    static HeroModel Knight => DBHelper.GetCurrentHero()!;

    static HeroModel Ninja => DBHelper.GetHeroByNameCode("Ninja")!;

    [Fact]
    public void ALevelIsPaidOnceAndOutlivesACrash()
    {
        var shown = Knight;
        var status = OfflineLogic.CheckLevelUpStatus(shown);

        Assert.Equal(1, OfflineLogic.LevelUp(status, shown).success);
        Assert.Equal(0, OfflineLogic.LevelUp(status, shown).success);

        KillAndStart();
        Assert.Equal((2, 900, 90, 45), (Knight.m_Level, Data.gold, Data.ruby, State.hero_material));
        Assert.Equal(GameUtils.CalcHeroPower(Knight.CalcStats()), Data.total_power);
        Assert.Contains(TaskConstant.TASK_UPDATE_HERO_ID, Queued());
    }

    [Theory]
    [InlineData(99, 10, 5, ErrorCode.HERO_LEVEL_UP_NOT_ENOUGH_GOLD)]
    [InlineData(100, 9, 5, ErrorCode.RUBY_NOT_ENOUGH)]
    [InlineData(100, 10, 4, ErrorCode.HERO_LEVEL_UP_NOT_ENOUGH_ELEMENT)]
    public void AnOldStatusDoesNotPayWithWhatIsGone(int gold, int ruby, int material, int refusal)
    {
        var status = OfflineLogic.CheckLevelUpStatus(Knight);
        Hold(gold, ruby, material);

        Assert.Equal(refusal, OfflineLogic.LevelUp(status, Knight).error_code);
        Assert.Equal((1, gold, ruby, material), (Knight.m_Level, Data.gold, Data.ruby, State.hero_material));
    }

    [Fact]
    public void ThreePaidLevelsEarnOneForAnAd()
    {
        Hold(gold: 350, ruby: 100, material: 50);
        for (int level = 1; level <= 3; level++) OfflineLogic.LevelUp(OfflineLogic.CheckLevelUpStatus(Knight), Knight);
        var free = OfflineLogic.CheckLevelUpStatus(Knight);

        Assert.Equal(1, OfflineLogic.LevelUp(free, Knight).success);
        Assert.Equal(0, OfflineLogic.LevelUp(free, Knight).success);
        Assert.Equal((5, 50, 35), (Knight.m_Level, Data.gold, State.hero_material));
    }

    [Fact]
    public void ShardsBuyEachStarOnceUpToTheFifth()
    {
        DBHelper.SetHeroShard("Knight", 205);
        var first = OfflineLogic.CheckEvolveStatus(Knight);
        Assert.Equal(1, OfflineLogic.Evolve(first, Knight).success);
        Assert.Equal(0, OfflineLogic.Evolve(first, Knight).success);

        while (OfflineLogic.HasHeroEvolve()) OfflineLogic.Evolve(OfflineLogic.CheckEvolveStatus(Knight), Knight);

        Assert.Equal(ErrorCode.HERO_EVOLVE_REACH_MAX, OfflineLogic.Evolve(OfflineLogic.CheckEvolveStatus(Knight), Knight).error_code);
        Assert.Equal((5, 205 - DBHelper.GetEvolveHeroShardRequireList().Sum()), (Knight.m_Evolve, DBHelper.GetHeroShard("Knight")));
    }

    [Fact]
    public void AHeroIsUnlockedOnceAndKeepsTheShardsLeftOver()
    {
        int needed = DBHelper.GetHeroShardUnlock(Ninja.m_Rarity);
        DBHelper.SetHeroShard("Ninja", 2 * needed + 3);
        var status = OfflineLogic.CheckLevelUpStatus(Ninja);

        Assert.True(OfflineLogic.UnlockHero(status, Ninja).data?.player_hero is { hero_name_code: "Ninja", level: 1, evolve: 1 });
        Assert.Equal(0, OfflineLogic.UnlockHero(status, Ninja).success);
        Assert.Equal((2, needed + 3), (DBHelper.GetListPlayerHeros().Count, DBHelper.GetHeroShard("Ninja")));
    }

    [Fact]
    public void AdsUnlockOneHeroAnAccountAndTokensStandInForThem()
    {
        int needed = OfflineLogic.GetMissingHeroAds(Ninja);
        State.skip_ads_token = 5;
        OfflineLogic.CountHeroAd(Ninja);
        OfflineLogic.SkipHeroAds(Ninja);
        Assert.Equal((needed - 6, 0), (OfflineLogic.GetMissingHeroAds(Ninja), QLAdUtils.GetSkipAdsToken()));

        State.skip_ads_token = needed;
        OfflineLogic.SkipHeroAds(Ninja);
        Assert.Equal((0, 6), (OfflineLogic.GetMissingHeroAds(Ninja), QLAdUtils.GetSkipAdsToken()));

        var witch = DBHelper.GetHeroByNameCode("Witch")!;
        Assert.Equal(1, OfflineLogic.UnlockHeroByAd(OfflineLogic.CheckLevelUpStatus(Ninja), Ninja).success);
        Assert.Equal(0, OfflineLogic.UnlockHeroByAd(OfflineLogic.CheckLevelUpStatus(witch), witch).success);
    }

    [Fact]
    public void ThreeHiresADay()
    {
        Assert.Equal([1, 1, 1, 0], Enumerable.Range(0, 4).Select(_ => OfflineLogic.HireHero().success).ToList());

        Clock.Fake(Clock.UtcNow.AddDays(1));
        Assert.Equal(3, HireHeroUtils.GetHiresLeft());
    }

    static void Hold(int gold, int ruby, int material)
    {
        Data.gold = gold;
        Data.ruby = ruby;
        State.hero_material = material;
    }
}
