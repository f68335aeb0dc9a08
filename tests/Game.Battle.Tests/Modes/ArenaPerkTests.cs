/*
 * Checks the choice of perks before an arena round: what changing a card costs, what the hero
 * receives, where the keys lead, the hints for newcomers and which perks may be offered at all.
 * OpenChoice brings a match to the moment when the cards can be used. Offered then reads the names
 * on them, and claiming hands them to RunData and to the hero's skills.
 */
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class ArenaPerkTests : ArenaMatchTest
{
    static PopupPerkArena Choice => PopupPerkArena.getInstance();

    /// <summary>
    /// A fresh list at each read, in the order of the cards, so an earlier copy still shows what
    /// was offered then.
    /// </summary>
    static List<PerkType> Offered => [.. Choice.m_ListPerks.Select(perk => perk.m_PerkName)];

    [Fact]
    public void EachCardIsChangedOnceForAnAdAndThenForRubies()
    {
        Data.ruby = 10_000;
        OpenChoice();
        var (first, last) = (Choice.Cards.First(), Choice.Cards.Last());
        var kept = Offered[1..];

        Click(first.Object.FindBelow("m_RerollAds")!.Get<Button>()!);
        FinishAd(toItsEnd: true);
        // Takes each ruby price in turn, from the one after no reroll up to the last that is
        // allowed.
        foreach (int price in Enumerable.Range(0, RerollPrice.MostRerolls).Select(RerollPrice.After))
        {
            long before = Data.ruby;
            Seconds(1);
            Click(first.Object.FindBelow("m_RerollRuby")!.Get<Button>()!);
            // Only a price of at least RubiesToAsk is confirmed in a window; a lower one is paid
            // at the first click.
            Assert.Equal(price >= Sale.RubiesToAsk, PopupConfirmRuby.IsOpen);
            if (PopupConfirmRuby.IsOpen) Click("BtnRuby");
            Assert.Equal(price, before - Data.ruby);
            Assert.Equal(3, Offered.Distinct().Count());
        }
        Seconds(1);

        Assert.Equal(kept, Offered[1..]);
        // The limit belongs to each card: the first is used up, while the last still has its ad.
        Assert.False(first.Object.FindBelow("m_RerollRuby")!.Active);
        Assert.True(last.Object.FindBelow("m_RerollAds")!.Active);
    }

    [Fact]
    public void TheHeroGetsJustWhatTheCardsShowedWhenTheyWereClaimed()
    {
        Data.ruby = 10_000;
        OpenChoice();
        var card = Choice.Cards.First();
        var offered = Offered;

        Choice.ClaimAllPerks();
        // The window is still closing here, so a second claim and both rerolls must change nothing
        // and cost nothing.
        Choice.ClaimAllPerks();
        Choice.ClickRerollRuby(card);
        Choice.ClickRerollAd(card);
        PlayUntil(() => !PopupPerkArena.IsOpen, 3);

        Assert.Equal(offered, RunData.m_ListPerks.ConvertAll(perk => perk.m_PerkName));
        Assert.Equal(10_000, Data.ruby);
        var held = Hero.m_SkillsController;
        // Single also fails if a perk was handed out twice, as the repeated claim might do.
        Assert.All(offered, type =>
            Assert.True(held.m_ListActiveSkill.Concat(held.m_ListPassiveSkill).Single(perk => perk.m_PerkName == type).IsMaxed));
    }

    [Fact]
    public void TheKeysLeadToWhatChangesACardAndToNoCard()
    {
        OpenChoice();
        var reached = Focus.Reachable();
        Assert.Equal(3, reached.Count(control => control.Object.Name == "m_RerollAds"));
        Assert.DoesNotContain(reached, control => control.Get<ItemPerk>() is not null);
        Assert.All(Choice.Cards, card => Assert.False(card.Object.FindBelow("m_Key")?.Active));
    }

    [Fact]
    public void ANewcomerIsShownTheWayOnThreeTimes()
    {
        // Two showings are already counted, so this one is the third and the next round's choice
        // must come without the hand.
        DBHelper.SetUserProperty("tut_popup_perk_arena", "2");
        OpenChoice();
        Seconds(1.5f);
        Assert.True(Shows("hand_anim"));
        Click(Choice.Cards.First());
        Assert.True(Shows("mask"));
        Click(Choice.Cards.Last());
        Click("m_BtnClaim");
        AwaitFight();

        Fell(Opponent);
        PlayUntil(() => PopupPerkArena.instance is { CanChoose: true }, 15);
        Seconds(1.5f);
        Assert.False(Shows("hand_anim"));
    }

    [Fact]
    public void APerkThatRegeneratesDoesSoInTheFight()
    {
        Open();
        AwaitFight();
        Fell(Opponent);
        PlayUntil(() => PopupPerkArena.instance is { CanChoose: true }, 15);
        foreach (var hero in new[] { Hero, Opponent })
            RunData.AddPerk(hero, Some(GameDataManager.GetPerkData(nameof(PerkType.HerbalTea))).Clone(), maxLevel: true);
        AwaitFight();
        Assert.Equal((true, true), (Hero.IsRegenerating, Opponent.IsRegenerating));
    }

    [Fact]
    public void OnlyPlainPerksThatTheHeroHasNotMasteredAreOffered()
    {
        OpenChoice();
        var mastered = Offered;
        Choice.ClaimAllPerks();
        PlayUntil(() => !PopupPerkArena.IsOpen, 3);

        // The draw is random, so it is repeated to give a rare wrong offer a chance to appear.
        for (int draw = 0; draw < 50; draw++)
        {
            var offer = Some(GameDataManager.GetListRandomPerk_Arena(Hero));
            // Except also drops duplicates, so a count of 3 means three different perks, none of
            // them mastered.
            Assert.Equal(3, offer.Select(perk => perk.m_PerkName).Except(mastered).Count());
            Assert.Equal(PerkCategory.ActiveSkill, offer[0].m_Category);
            Assert.DoesNotContain(offer, perk => perk.IsEvolved || perk.m_Category is PerkCategory.Weapon or PerkCategory.Supply);
        }
        Assert.Null(GameDataManager.GetListRandomPerk_Arena(null));
        // With every perk excluded there is nothing left to draw, and the answer is null, as it is
        // without a hero.
        Assert.Null(GameDataManager.GetRandomPerk_Arena(Hero, [.. RunData.m_ListAllPerks.Select(perk => perk.m_PerkName)]));
    }

    void OpenChoice()
    {
        Open();
        // The window exists before its cards can be used, so its mere presence is not enough.
        PlayUntil(() => PopupPerkArena.instance is { CanChoose: true }, 10);
        Seconds(1);
    }
}
