using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.DevTools;

sealed class HomeSamples : PopupSamples
{
    protected override Sample[] Samples =>
    [
        Of<PopupMore>() with { World = 20 },
        Of<PopupSettings>(popup => popup.ShowSettings(isInGame: false)),
        Of<PopupGiftCode>(),
        Of<PopupStamina>(popup => popup.Show("sample")),
        Of<PopupWorldAchievement>(PopupWorldAchievement.ShowNext) with { Prepare = WinFirstWorld },
        Of<PopupWorldAchievement>(popup => popup.Show(DBHelper.GetWorldByIndex(1)!)) with { Variant = "OneWorld", Prepare = TakeFirstChests },
        Of<PopupUnlockWorld>(popup => popup.Show(DBHelper.GetListWorldStorys()[1])) with { Seconds = 2 },
        Of<PopupUnlockNewFeature>(popup => popup.Show(GameFeature.Patrol)) with { Seconds = 2 },
        Of<PopupPlayerLevelUp>(popup => popup.Show(null, level: 3, PayOf(level: 3))) with { Seconds = 2 },
        Of<PopupConfirmRuby>(() => PopupConfirmRuby.ShowAsync(null, Question)),
        Of<PopupConfirmRuby>(() => PopupConfirmRuby.ShowAsync(null, HeartQuestion)) with { Variant = "Heart" },
        Of<PopupConfirmRubyOrAd>(() => PopupConfirmRubyOrAd.ShowAsync(null, Question)),
        Of<PopupAssignHero>(popup => popup.Show(null)) with { World = 8 },
        Of<PopupUnlockHero2>(popup => popup.Show(PopupUnlockHero2.PopupType.UnlockHero, null, DBHelper.GetListPlayerHeros()))
            with { Seconds = 2 },
        Of<PopupChestOpen>(() => PopupChestOpen.ShowAnimRevealAsync(Loot(), openAgain: _ => { })) with { Seconds = 4 },
        Of<PopupChestOpen2>(() => new RewardShower(Loot()).ShowReward()) with { Seconds = 3 },
        Of<PopupChestOpen2>(() => new RewardShower(Loot()) { animChest = "ChestGold" }.ShowReward(showAllItem: false)) with
        {
            Variant = "OneByOne",
            Seconds = 4,
        },
        Of<PopupChestOpen2>(() => new RewardShower(Shards()).ShowReward(showAllItem: false)) with { Variant = "Shards", Seconds = 4 },
        Of<PopupMessage>(LeavePrizes) with { Variant = "PrizesLeft" },
        Of<PopupTutorialDialog>(popup => popup.Show(Texts.Of("Home/welcome_msg"), canSkip: true)) with { Seconds = 3 },
        Of<PopupTutorialMask>(popup => popup.ShowDelay(FirstWords(), isNewScene: false)) with { Seconds = 3, ClosedByGame = true },
        Of<PopupTutorialMask2>(PointAtMore) with { ClosedByGame = true },
    ];

    static ConfirmItemData Question =>
        new() { deal = Price.Ruby(120), quantity = 1, text_code = "buy_lottery_ticket", showConfirmAd = true, ads_left = 2 };

    static ConfirmItemData HeartQuestion => new() { deal = Price.Of(RewardType.revive, 1), text = Texts.Of("Default/revive_ticket") };

    static void WinFirstWorld() => UserData.SetWorldLevelComplete(1, 180, isComplete: true);

    static void TakeFirstChests()
    {
        WinFirstWorld();
        OfflineLogic.ReceiveAchievements(WorldUtils.GetGoals(DBHelper.GetWorldByIndex(1)!).ConvertAll(goal => goal.Row));
    }

    static void LeavePrizes()
    {
        string[] places =
            ["Home/door_dailymission", "DailyReward/daily_reward_title", "GameFeatures/AdRewards", "GameFeatures/DailyChallenge", "Default/event"];
        foreach (string place in places) OfflineLogic.Leave(place, Gifts, new OfferData { rune = 1, revive = 1 });
        Leftover.Tell();
    }

    static OfferData PayOf(int level) => OfflineLogic.CheckLevelUp(level - 1, DBHelper.GetXPLevel(level - 1)).rewards;

    static BaseRewardData Loot() => OfflineLogic.GetRewardGacha("FirstDrop", "sample").data!;

    static BaseRewardData Shards() => OfflineLogic.Grant(new OfferData { shards = { ["Puppeteer"] = 20 } }, "sample").data!;

    static DBTutorialAction FirstWords() => DBHelper.GetList<DBTutorialAction>().First(step => step.action == TutorialMgr.Speak);

    static void PointAtMore(PopupTutorialMask2 mask)
    {
        PopupMore.Open();
        mask.ShowDelay("BtnClose", canSkip: true);
    }
}
