/*
 * Checks the helps a player can get during a battle: double speed, the magnet blessing, and the
 * bomb and potion that are offered in an emergency. The tests press keys and buttons, let an ad
 * run to its end or break it off, and then look at popups, rubies, counters and whether the battle
 * runs. A battle that was held goes on only after a short countdown, so many checks depend on the
 * exact seconds played. Strike, BuyPass and ClickNextLevel bundle the presses with the waits they
 * need.
 */
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Shop;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class BlessingTests : ScreenTest
{
    public BlessingTests()
    {
        // The 100 rubies are a fixed start, so the checks below can tell a price from what is
        // left.
        BecomeVeteran();
        (Data.level, Data.ruby) = (7, 100);
        Begin(waves: false);
    }

    static int MagnetLevel => RunData.m_Blessings.GetValueOrDefault(BlessingType.Magnet);

    [Fact]
    public void ARefusedAdKeepsTheBattleStillBehindTheSpeedUpAndRubiesUnlockItForTheRun()
    {
        Strike(Key.PadY);
        WatchAd("m_BtnSpeedUpAd", toItsEnd: false);
        Seconds(0.5f);
        // An ad that was broken off is not counted, and the popup stays open with the battle held
        // behind it.
        Assert.Equal((true, false, 0), (PopupSpeedUp.IsOpen, BattleRuns, State.count_speed_up_ad));

        Click("m_BtnSpeedUpRuby");
        Assert.Equal("Double speed until this battle ends", Part<Label>("txtMsg").Text);
        Click("BtnRuby");
        Seconds(0.5f);
        Assert.False(BattleRuns);
        Seconds(3);
        // The purchase took all 100 rubies. Double speed shows once the battle has started again.
        Assert.Equal((2, 0, 1), (Clock.Scale, Data.ruby, State.count_buy_speed_up));
        // Once paid for, the key switches the speed straight back to 1 without opening the popup.
        Strike(Key.Tab);
        Assert.Equal((1, false), (Clock.Scale, PopupSpeedUp.IsOpen));
    }

    [Fact]
    public void TheSpeedPassStandsBelowTheFreeWayAndLetsTheBattleGoOnOnlyWhenItsThanksAreRead()
    {
        Strike(Key.Tab);
        Strike(Key.Down);
        Assert.Equal((true, "m_BtnSpeedUpAd"), (PopupBuySpeedUp.IsOpen, Focus.Selected?.Object.Name));
        Strike(Key.Escape);
        // One Escape has to close both popups, after which the battle runs again.
        Assert.Equal((false, true), (PopupBuySpeedUp.IsOpen || PopupSpeedUp.IsOpen, BattleRuns));

        Strike(Key.Tab);
        BuyPass(PopupBuySpeedUp.instance);
        // The pass already counts, but the battle stays held until Escape closes the message that
        // follows the purchase.
        Assert.Equal((1, false), (State.unlimited_speed_up, BattleRuns));
        Strike(Key.Escape);
        Seconds(3);
        Assert.Equal((2, null), (Clock.Scale, PopupManager.Top));
    }

    [Fact]
    public void TheBlessingRisesByTwoAdsAndThenRubiesAndItsPassFillsIt()
    {
        Strike(Key.F);
        for (int ad = 0; ad < 2; ad++)
        {
            ClickNextLevel();
            FinishAd(toItsEnd: true);
        }
        ClickNextLevel();
        // Two ads give levels 1 and 2, and the third level costs 30 rubies, which leaves 70 of the
        // 100.
        Assert.Equal((3, 70, false), (MagnetLevel, Data.ruby, BattleRuns));
        Strike(Key.Escape);
        Assert.True(BattleRuns);

        State.count_blessing_magnet_ruby = 3;
        Begin(waves: false);
        Strike(Key.PadSelect);
        // The level belongs to the run, so a new one starts at 0, and the pass then takes it
        // straight to 3.
        Assert.Equal(0, MagnetLevel);
        BuyPass(PopupBuyBlessingMagnet.instance);
        Strike(Key.Escape);
        Assert.Equal((3, true), (MagnetLevel, PopupBlessing.IsOpen));
    }

    [Fact]
    public void TheAdAndTheTokenShopThatWereBuiltAheadServeAgainAndAgain()
    {
        var (ad, shop) = (PopupAd.instance, PopupShopSkipAds.instance);
        Assert.True(ad is not null && shop is not null);
        // A threshold of 0 brings up the shop with every ad, so both popups are used three times.
        GameConfigManager.getInstance().CF_AD_WATCH_TO_SHOW_SKIP_ADS = 0;
        Strike(Key.F);
        foreach (bool toItsEnd in (bool[])[true, false, true])
        {
            ClickNextLevel();
            Assert.True(shop.IsShowing());
            FinishAd(toItsEnd);
            Seconds(0.5f);
        }
        // The broken ad in the middle gives no level, hence 2. The same popup objects must still
        // be in place after the three rounds.
        Assert.Equal((2, ad, shop), (MagnetLevel, PopupAd.instance, PopupShopSkipAds.instance));
    }

    [Fact]
    public void AnAdThatEndsAfterTheRunBuysNothing()
    {
        Strike(Key.F);
        ClickNextLevel();
        // The battle is won while the ad is still running, so its end must give neither a level
        // nor a count.
        Scene.DoRoomComplete(timeComplete: 60);
        FinishAd(toItsEnd: true);
        Assert.Equal((0, 0), (MagnetLevel, State.count_blessing_magnet_ad));
    }

    [Fact]
    public void AnEmergencyBlessingComesOnceARoundOutlastsARefusedAdAndThenWorks()
    {
        var bomb = Scene.mainGameUI.m_BlessingBomb;
        Disarm();
        var enemy = Place(EnemyNameCode.act1_orc1, Hero.Position + new System.Numerics.Vector2(0, 3), health: 500);
        EmergencyBlessingManager.CheckCanShowBlessing(BlessingType.Bomb);
        Seconds(0.3f);
        // The first press comes just after the offer has appeared and must not open an ad. The
        // second one does.
        Strike(Key.E);
        Assert.Equal((false, true), (PopupAd.IsOpen, BattleRuns));
        Strike(Key.E);
        FinishAd(toItsEnd: false);
        Assert.Equal((true, true, false), (bomb.IS_ACTIVE, enemy.IS_ALIVE, BattleRuns));

        // It answers while the count back into the fight still runs, which then begins anew.
        Seconds(1.5f);
        Strike(Key.E);
        Strike(Key.E);
        FinishAd(toItsEnd: false);
        // The countdown takes about 3 seconds and starts again after the second broken ad, so the
        // battle is still held after 2 and runs after 3. Had the first countdown gone on, it would
        // have been over already.
        Seconds(2);
        Assert.False(BattleRuns);
        Seconds(1);
        Assert.True(BattleRuns);
        Assert.Equal("E", bomb.Object.GetInChildren<KeyName>()?.Get<Label>()?.Text);
        // Moving the stick makes the pad the device in use, and the hint changes from E to RB.
        Controls.PadStick = System.Numerics.Vector2.UnitX;
        Frames(2);
        Assert.Equal("RB", bomb.Object.GetInChildren<KeyName>()?.Get<Label>()?.Text);
        Controls.PadStick = default;

        Strike(Key.PadR);
        Strike(Key.PadR);
        FinishAd(toItsEnd: true);
        // The bomb was taken in this round, so asking again must not bring it back. The enemy
        // still lives, because the bomb goes off only when the battle runs again.
        EmergencyBlessingManager.CheckCanShowBlessing(BlessingType.Bomb);
        Assert.Equal((false, true, false), (bomb.IS_ACTIVE, enemy.IS_ALIVE, BattleRuns));
        PlayUntil(() => BattleRuns);
        Assert.False(enemy.IS_ALIVE);

        enemy = Place(EnemyNameCode.act1_orc1, Hero.Position + new System.Numerics.Vector2(0, 3), health: 500);
        // An enemy that stands still cannot reach the hero during the 31 seconds below.
        enemy.m_MoveSpeed = 0;
        // Bomb_Boss may still be offered in the round in which Bomb was used up.
        EmergencyBlessingManager.CheckCanShowBlessing(BlessingType.Bomb_Boss);
        // An offer that nobody takes lasts about 30 seconds: it is there after 29 and gone after
        // 31.
        Seconds(29);
        Assert.True(bomb.IS_ACTIVE);
        Seconds(2);
        Assert.False(bomb.IS_ACTIVE);

        // A new round is not enough by itself. The offer is refused at first and comes only after
        // a further wait.
        RunData.m_CurRound++;
        EmergencyBlessingManager.CheckCanShowBlessing(BlessingType.Bomb_Boss);
        Assert.False(bomb.IS_ACTIVE);
        Seconds(15);
        EmergencyBlessingManager.CheckCanShowBlessing(BlessingType.Bomb_Boss);
        Assert.True(bomb.IS_ACTIVE);

        // A new run forgets the used offers and the waiting time.
        Begin(waves: false);
        EmergencyBlessingManager.CheckCanShowBlessing(BlessingType.Bomb);
        Assert.True(Scene.mainGameUI.m_BlessingBomb.IS_ACTIVE);

        RunData.GoOnAs(GameMode.EndlessEvent);
        EmergencyBlessingManager.CheckAvailability();
        Assert.False(EmergencyBlessingManager.Available);
    }

    [Fact]
    public void ABombOnOfferGoesSoonAfterTheLastMonsterInViewAndWaitsForABoss()
    {
        var bomb = Scene.mainGameUI.m_BlessingBomb;
        Disarm();
        Place(EnemyNameCode.act1_orc1, Hero.Position + new System.Numerics.Vector2(0, 3), health: 500);
        EmergencyBlessingManager.CheckCanShowBlessing(BlessingType.Bomb);
        Seconds(0.5f);
        Assert.True(bomb.IS_ACTIVE);
        Scene.UseBomb();
        // With no monster left in view the offer would go within 4 seconds, but a boss fight keeps
        // it. It goes once the flag is cleared.
        Scene.m_IsFightingBoss = true;
        Seconds(4);
        Assert.True(bomb.IS_ACTIVE);
        Scene.m_IsFightingBoss = false;
        Seconds(4);
        Assert.False(bomb.IS_ACTIVE);
    }

    [Fact]
    public void HealingIsOnOfferOnlyWhileItWouldHeal()
    {
        var hero = Scene.m_Hero;
        float full = hero.m_HeroDataCurrent.m_HP;
        // The second pass shows that the potion can be offered again in the same round after it
        // was withdrawn unused.
        for (int time = 0; time < 2; time++)
        {
            hero.SetHPChange(-0.8f * full, showTextHP: false);
            EmergencyBlessingManager.CheckCanShowBlessing(BlessingType.Potion);
            Frames(2);
            Assert.True(Scene.mainGameUI.m_BlessingPotion.IS_ACTIVE);
            hero.SetHPChange(full, showTextHP: false);
            Frames(2);
            Assert.False(Scene.mainGameUI.m_BlessingPotion.IS_ACTIVE);
        }
    }

    [Fact]
    public void TheHealingOnOfferSaysWhatThePotionGives()
    {
        float full = Scene.m_Hero.m_HeroDataCurrent.m_HP;
        Scene.m_Hero.SetHPChange(-0.8f * full, showTextHP: false);
        EmergencyBlessingManager.CheckCanShowBlessing(BlessingType.Potion);
        Assert.Equal("Health +20%", Scene.mainGameUI.m_BlessingPotion.Object.Find("m_Does")!.Get<Label>()!.Text);

        EmergencyBlessingManager.OnUseBless(BlessingType.Potion);
        // The hero is left with 20% of his health, and the potion adds the 20% that its label
        // promises, which makes 0.4.
        Assert.Equal(0.4f, Scene.m_Hero.m_HeroDataCurrent.m_HP / full, tolerance: 0.001f);
    }

    [Fact]
    public void ThePauseShowsOnlyTheKeysOfWhatIsOnOfferBright()
    {
        EmergencyBlessingManager.CheckCanShowBlessing(BlessingType.Potion);
        Scene.ShowSettings();
        Assert.Equal((true, false), (IsBright("Blessing/gives_potion"), IsBright("Blessing/gives_bomb")));

        // The hint is found by its label's term and not by its text, so the language does not
        // matter. Single fails if there is no such hint or more than one.
        static bool IsBright(string term) => PopupSettingInGame.instance!.Object.GetAllInChildren<Group>()
            .Single(hint => hint.Object.GetInChildren<Label>()?.Term == term).Opacity == 1;
    }

    [Fact]
    public void AWonBattleTakesItsHelpsAwayAndOffersNoMore()
    {
        var hud = Scene.mainGameUI;
        EmergencyBlessingManager.CheckCanShowBlessing(BlessingType.Potion);
        Assert.True(hud.m_BlessingPotion.IS_ACTIVE);

        Scene.DoRoomComplete(timeComplete: 60);
        // Asking for an offer after the win must bring up nothing, and the potion already shown
        // has to go.
        EmergencyBlessingManager.CheckCanShowBlessing(BlessingType.Bomb_Boss);
        Assert.Equal((false, false), (hud.m_BlessingPotion.IS_ACTIVE, hud.m_BlessingBomb.IS_ACTIVE));
    }

    [Fact]
    public void TheMagnetRestsAfterABossAndANewcomersFirstRoundHasNoOffers()
    {
        // The reduction of 28 leaves a rest of about 2 seconds, so the magnet is refused now and
        // offered after 2.1.
        EmergencyBlessingManager.EnterCooldownMagnetBlessing(timeReduct: 28);
        Assert.False(OffersMagnet());
        Seconds(2.1f);
        Assert.True(OffersMagnet());

        // With no story run played the player counts as a newcomer, and then even the key must not
        // open the blessing popup.
        State.play_story_mode_count = 0;
        Begin(waves: false);
        Strike(Key.F);
        Assert.Equal((false, false), (OffersMagnet(), PopupBlessing.IsOpen));
    }

    [Fact]
    public void AChoiceOfPerksLeadsToDoingWithoutAdsAndWaitsMeanwhile()
    {
        PopupPerkLevelUp.getInstance().Show(null);
        var noAds = PopupPerkLevelUp.getInstance().Object.FindBelow("m_BtnNoAds")!;
        Seconds(0.3f);
        // The button starts at scale 0 and shows itself only later, so it cannot be taken by a
        // hasty press.
        Assert.Equal(0, noAds.LocalScale.X);

        Seconds(0.8f);
        // The keys walk the focus around the popup. It must never land on the button, which is
        // reached by clicking alone.
        foreach (var key in (Key[])[Key.A, Key.W, Key.W, Key.D, Key.W, Key.D, Key.W])
        {
            Strike(key);
            Assert.NotEqual(noAds, Focus.Selected?.Object);
        }
        Click("m_BtnNoAds");
        Assert.True(PopupPurchaseRemoveAd.IsOpen);
        Strike(Key.Escape);
        Assert.Equal((true, false), (PopupPerkLevelUp.getInstance().CanChoose, BattleRuns));
    }

    /// <summary>
    /// The half second lets popups open or close before the next check. It also counts towards the
    /// countdowns in the tests.
    /// </summary>
    static void Strike(Key key)
    {
        Tap(key);
        Seconds(0.5f);
    }

    /// <summary>
    /// Buying takes two clicks, one on the price and one to confirm. The message that follows stays
    /// open, so callers close it with Escape.
    /// </summary>
    static void BuyPass(Popup? pass)
    {
        Click(pass!.Object.FindBelow("m_BtnBuy")!.Get<PriceButton>()!);
        Seconds(0.5f);
        Click("BtnBuy");
        Seconds(0.5f);
    }

    static void ClickNextLevel()
    {
        Seconds(0.5f);
        // Exactly one price button may be live, the one for the next level. Single fails if an
        // earlier or later level can be bought too.
        Click(Assert.Single(SceneObject.FindAll<PriceButton>(), button => button.IsLive));
    }

    /// <summary>
    /// Asking can itself bring up the offer, so this changes the battle's state and does not merely
    /// read it.
    /// </summary>
    static bool OffersMagnet()
    {
        EmergencyBlessingManager.CheckCanShowBlessing(BlessingType.Magnet);
        return Scene.mainGameUI.m_BlessingMagnet.IS_ACTIVE;
    }
}
