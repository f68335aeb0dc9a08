/*
 * Plays a trial with a lent hero until its offer opens, then checks both ways out of it. xUnit
 * builds a new instance for each test, so the constructor brings each one to the open offer. One
 * test closes the offer and lands at home without the hero, and the other buys through Press and
 * plays on.
 */
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class TrialOfferTests : ScreenTest
{
    public TrialOfferTests()
    {
        RunData.m_TrialOffer = DBHelper.GetOfferTrialByShopNamecode("HeroPack");
        RunData.GoOnAs(GameMode.TrialMode);
        Begin();
        Scene.OnEndTrialOfferSession();
        Seconds(1.5f);
    }

    [Fact]
    public void WhoClosesTheOfferGoesHomeWithNothingOfTheLoan()
    {
        Assert.Equal(("Santa", false), (Hero.m_HeroData.m_NameCode, BattleRuns));
        Controls.Tap(Key.Escape);
        PlayUntil(() => IsHome);
        Assert.Null(DBHelper.GetDBPlayerHeroByNameCode("Santa"));
        Assert.Equal(("Knight", 0), (DBHelper.GetCurrentHero()?.m_NameCode, State.count_seri_lose));
    }

    [Fact]
    public void WhoBuysItFightsOnWithTheHeroAsHisOwnEvenIfHeEscapesTheLastMessage()
    {
        Press("m_BtnBuy");
        Press("BtnBuy");
        // Stops as soon as the battle runs; thirty rounds without it end the loop, and the
        // assertion below then fails.
        for (int taps = 0; taps < 30 && !BattleRuns; taps++)
        {
            Controls.Tap(PopupMessage.IsOpen ? Key.Escape : Key.Enter);
            Seconds(0.6f);
        }
        Assert.Equal((true, GameMode.StoryMode, 1), (BattleRuns, RunData.m_GameMode, RunData.m_CurRound));
        Assert.Equal("Santa", DBHelper.GetCurrentHero()?.m_NameCode);
    }

    static void Press(string button)
    {
        Assert.True(Controls.Click(Some(PopupManager.Top?.Object.FindBelow(button)?.Get<Button>())));
        Seconds(1.1f);
    }
}
