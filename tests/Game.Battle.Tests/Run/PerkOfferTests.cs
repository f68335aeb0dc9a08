/*
 * Checks which perks a run is offered by level-ups, the lucky wheel and clan battles, and which
 * perks and partners a mode or chapter allows. The constructor sets a small pool, Hold sets what
 * the run has, and Draw repeats a random offer so that the names seen can be compared with an
 * exact list. Names drops duplicates and sorts, so the order of the cards matters only where a
 * test picks the first one. The last two tests replace the pool through LoadAllPerksData.
 */
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class PerkOfferTests : RunStateTest
{
    /// <summary>
    /// Must be large enough that a possible card is practically certain to turn up; with too few
    /// draws the exact lists would fail by chance.
    /// </summary>
    const int Draws = 200;

    public PerkOfferTests()
    {
        // IronMace and LethalSwing are in the pool but in no expected offer, so a draw that lets
        // them through fails.
        Pool("Crossbow RepeaterCrossbow IronMace LethalSwing Axe RedChopper Shroom DeadlyTruffle InfernoShroom "
            + "GiantBelt QuickHands HerbalTea Hourglass HealingPotion Gold Gold100 Gold1000");
        RunData.m_PerkSelectTimes = 2;
    }

    /// <summary>
    /// Passive perks appear from the third choice on, when choicesSoFar is 2. An evolution that is
    /// ready takes the first card, otherwise an active perk does. With six actives held no new one
    /// is offered, and with nothing left to improve come HealingPotion and Gold.
    /// </summary>
    [Theory]
    [InlineData(0, "Crossbow:1", "Axe Crossbow Shroom", "Axe Crossbow Shroom")]
    [InlineData(2, "Crossbow:1", "Axe Crossbow Shroom", "Axe Crossbow GiantBelt HerbalTea Hourglass QuickHands Shroom")]
    [InlineData(1, "Crossbow:5 Axe:5", "Shroom", "Shroom")]
    [InlineData(1, "Crossbow:1 Axe:5 GiantBelt:1", "RedChopper", "Crossbow RedChopper Shroom")]
    [InlineData(1, "Crossbow:5 Axe:5 Shroom:5 GiantBelt:1 QuickHands:1", "RedChopper RepeaterCrossbow", "RedChopper RepeaterCrossbow")]
    [InlineData(2, "Crossbow:5 RedChopper:1 GiantBelt:1 HerbalTea:5 Hourglass:5", "Shroom", "GiantBelt QuickHands Shroom")]
    [InlineData(1, "Crossbow:1 Axe:2 Torch:1 Brick:1 Cross:1 Mjolnir:1", "Axe Crossbow", "Axe Crossbow")]
    [InlineData(1, "Crossbow:5 Axe:5 Shroom:5", "HealingPotion", "Gold HealingPotion")]
    public void ALevelUpOffers(int choicesSoFar, string held, string firstCards, string allCards)
    {
        RunData.m_PerkSelectTimes = choicesSoFar;
        Hold(held);
        var offers = Draw(() => GameDataManager.GetRandomPerkForLevelUp());

        Assert.Equal(firstCards, Names(offers.Select(offer => offer[0])));
        Assert.Equal(allCards, Names(offers.SelectMany(offer => offer)));
        // Seven possible names give three different cards; a single possible name gives one.
        Assert.All(offers, offer => Assert.Equal(Math.Min(3, allCards.Split(' ').Length), offer.Distinct().Count()));
        // HasOtherPerks must be true exactly when another draw showed a card that this offer
        // lacks: true for three of seven, false for three of three.
        Assert.All(offers, offer => Assert.Equal(offers.Exists(other => other.Except(offer).Any()), GameDataManager.HasOtherPerks(offer)));
    }

    [Theory]
    [InlineData(5, false)]
    [InlineData(6, true)]
    public void AnEndlessRunEarnsItsSecondEvolutionWithTheRounds(int round, bool offered)
    {
        RunData.GoOnAs(GameMode.Endless);
        RunData.m_CurRound = round;
        GameConfigManager.instance.CF_ENDLESS_SUPER_PERK_ROUND = 5;
        // One evolution is held already, so the next must wait until round 5 has passed: round 5
        // still names floor 7, round 6 gives 0 because it is ready.
        Hold("RepeaterCrossbow:1 Axe:5 GiantBelt:1");

        Assert.Equal(offered, GameDataManager.GetRandomPerkForLevelUp()[0].m_PerkName == PerkType.RedChopper);
        Assert.Equal(offered ? 0 : 7, RunData.FloorOfNextEvolution());

        Hold("RepeaterCrossbow:1 RedChopper:1 Shroom:5 GiantBelt:5 QuickHands:5 HerbalTea:5 Hourglass:5");
        Assert.Equal(11, RunData.FloorOfNextEvolution());

        // At round 5 the evolutions that are still locked must not count as other cards.
        Hold("RepeaterCrossbow:1 Axe:5 GiantBelt:5 QuickHands:5 HerbalTea:5 Hourglass:5 Shroom:5");
        Assert.False(GameDataManager.HasOtherPerks(GameDataManager.GetRandomPerkForLevelUp()));
    }

    [Fact]
    public void TheWheelBringsNothingNewButEvolutionsAndNoTwoOfOnePerk()
    {
        Hold("Crossbow:4 Axe:5 Shroom:5 GiantBelt:5 HerbalTea:1 Hourglass:5");

        // QuickHands is missing because it is not held, GiantBelt because it is full. Shroom can
        // evolve in two ways, but one wheel shows just one of them, which leaves these two sets.
        Assert.Equal(
            ["Crossbow DeadlyTruffle HerbalTea RedChopper", "Crossbow HerbalTea InfernoShroom RedChopper"],
            Draw(GameDataManager.GetPerkForLuckyWheel).Select(Names).Distinct().Order());
        Assert.Equal("Gold100 Gold1000", Names(GameDataManager.GetPerkForLuckyWheelGold()));
    }

    [Fact]
    public void AClanBattleOffersEvolvedPerksAndNeverGold()
    {
        RunData.GoOnAs(GameMode.ClanBattle_Boss);
        Hold("RepeaterCrossbow:1");
        Assert.Equal("DeadlyTruffle InfernoShroom RedChopper",
            Names(Draw(() => GameDataManager.GetRandomUpgradedPerk()).Select(offer => offer[0])));
        Assert.True(GameDataManager.HasOtherUpgradedPerks(GameDataManager.GetRandomUpgradedPerk()));

        // GiantBelt is full, so three passive perks of the pool can still grow, and a single offer
        // has room for them.
        Hold("RepeaterCrossbow:1 RedChopper:1 DeadlyTruffle:1 InfernoShroom:1 GiantBelt:5");
        Assert.False(GameDataManager.HasOtherUpgradedPerks(GameDataManager.GetRandomUpgradedPerk()));

        Pool("HealingPotion Gold");
        Assert.Equal("HealingPotion", Names(GameDataManager.GetRandomUpgradedPerk()));
    }

    [Theory]
    [InlineData(GameMode.StoryMode, "Lodestone LuckyCoin OldTome")]
    [InlineData(GameMode.Challenge, "Lodestone OldTome")]
    [InlineData(GameMode.BossRaid, "")]
    [InlineData(GameMode.ClanBattle_Boss, "")]
    public void APerkIsOnlyThereWhereItDoesSomethingAndNoneEvolvesWithOneThatIsNot(GameMode mode, string perks)
    {
        // Which perks get loaded depends on the best world and the mode, so both are set before
        // LoadAllPerksData.
        UserData.SetBestWorld(21);
        RunData.GoOnAs(mode);
        RunData.LoadAllPerksData();

        Assert.Equal(perks, Names(RunData.m_ListAllPerks.Where(perk => "Lodestone LuckyCoin OldTome".Contains(perk.m_NameCode))));
        Assert.Equal(perks.Contains("Lodestone"), PerkUtils.Partners(Perk("MassiveRock")).Contains(PerkType.Lodestone));
    }

    [Fact]
    public void APerkThatCannotEvolveYetHasAPartnerInTheChapterThatItNames()
    {
        // ToDictionary works out every promise before the loop changes the best world. The
        // Whetstone check keeps the test from passing with no promises at all.
        var promises = DBHelper.GetListPerkModels().ToDictionary(perk => perk, PerkUtils.ChapterToEvolve);
        Assert.Equal(2, promises.Single(promise => promise.Key.m_PerkName == PerkType.Whetstone).Value);

        foreach (var (perk, chapter) in promises.Where(promise => promise.Value is not null))
        {
            UserData.SetBestWorld(chapter!.Value);
            RunData.LoadAllPerksData();
            Assert.NotEmpty(PerkUtils.Partners(perk));
        }
    }

    static List<List<PerkModel>> Draw(Func<List<PerkModel>> offer) => [.. Enumerable.Range(0, Draws).Select(_ => offer())];

    static string Names(IEnumerable<PerkModel> perks) => string.Join(' ', perks.Select(perk => perk.m_NameCode).Distinct().Order());
}
