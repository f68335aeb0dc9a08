using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.Quests;
using Gildrun.Meta.Shop;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Tests;

public sealed class QuestTests : GuestTest
{
    static readonly QuestBook s_Daily = QuestBook.Daily, s_Weekly = QuestBook.Weekly, s_Feats = QuestBook.Achievements;

    static readonly Dictionary<string, Func<BaseResponse>> s_Claims = new()
    {
        ["daily quest"] = () => OfflineLogic.ClaimQuest(s_Daily, s_Daily.Quests[0]),
        ["daily quest again"] = () => OfflineLogic.ReClaimQuest(s_Daily, s_Daily.Quests[1]),
        ["daily chest"] = () => OfflineLogic.ClaimQuestChest(s_Daily, s_Daily.Chests[0]),
        ["weekly quest"] = () => OfflineLogic.ClaimQuest(s_Weekly, s_Weekly.Quests[0]),
        ["weekly quest again"] = () => OfflineLogic.ReClaimQuest(s_Weekly, s_Weekly.Quests[1]),
        ["weekly chest"] = () => OfflineLogic.ClaimQuestChest(s_Weekly, s_Weekly.Chests[0]),
        ["achievement"] = () => OfflineLogic.ClaimQuest(s_Feats, DBHelper.GetListGameAchievement()[0]),
        ["login day"] = () => OfflineLogic.ClaimDailyReward(2),
        ["login chest"] = () => OfflineLogic.ClaimDailyRewardChest(2),
        ["week's gift"] = () => OfflineLogic.ClaimDailyGift(WeeklyGiftUtils.Gifts[1], x2: false),
        ["first week's quest"] = () => OfflineLogic.ClaimChallengeQuest(Challenge7DaysUtil.Quests[4]),
        ["first week's quest again"] = () => OfflineLogic.ReClaimChallengeQuest(Challenge7DaysUtil.Quests[0]),
        ["first week's milestone"] = () => OfflineLogic.ClaimChallengeReward(Challenge7DaysUtil.Milestones[0]),
    };

    public QuestTests()
    {
        GameFeaturesUtils.SetUnlockFeature(GameFeature.BeginnerChallenge);
        Visit();
    }

    public static TheoryData<string> Claims => [.. s_Claims.Keys];

    static long Wealth => Data.gold + Data.ruby;

    [Theory]
    [MemberData(nameof(Claims))]
    public void AClaimPaysOnlyWhenItIsDueAndOnceAlsoAcrossAKill(string name)
    {
        var claim = s_Claims[name];
        s_Daily.Set("Login", 0);
        Assert.Equal(0, claim().success);

        MakeAllDue();
        long before = Wealth;
        Assert.Equal(1, claim().success);
        long paid = Wealth;
        Assert.True(paid > before);
        Assert.Equal(0, claim().success);

        KillAndStart();
        Assert.Equal((0, paid), (claim().success, Wealth));
    }

    [Fact]
    public void WhatThePlayerDoesAtHomeMovesItsVariables()
    {
        const int RubyPack = 2;
        Data.level = 30;
        OfflineLogic.Grant(new OfferData
        {
            gold = 100_000,
            ruby = 5000,
            rune = 5,
            hero_material = 50,
            material = { [OfflineLogic.AnyOne] = 600 },
            equipments = [.. Enumerable.Range(0, 4).Select(_ => new EquipmentItem { e_name_code = "Crossbow", level = 1 })],
        }, "test");
        var piece = DBHelper.GetListPlayerEquipmentItems()[0];
        var hero = Some(DBHelper.GetCurrentHero());
        var chest = Some(DBHelper.GetShopByNameCode("Chest1"));
        ShopUtils.CheckNewDay();

        APIHelper.DoUpgradeEquipment(EquipmentUtils.GetUpgradeValue(piece), piece);
        APIHelper.DoFuseAll();
        OfflineLogic.LevelUp(OfflineLogic.CheckLevelUpStatus(hero), hero);
        OfflineLogic.DoUpgrade(OfflineLogic.CheckUpgradeStatus());
        OfflineLogic.BuyShopItem(chest, ShopUtils.GetChestStatus(chest), watchAds: false);
        OfflineLogic.BuyShopDailyItem(Some(DBHelper.GetShopByNameCode("DailyRune")), new(true, 2, "ruby"));
        APIHelper.BuyStamina(RubyPack, null, null);
        GameTracking.TrackPurchase(Data, 1, "test", new PurchaseItemData(), 1);
        Visit();

        // The others are counted by a run, a patrol, a pet or an ad.
        Assert.Equal(["NormalPatrol", "PlayChallengeMode", "PlayMainChapter", "QuickPatrol", "UpgradePet"], Unmoved(s_Daily));
        Assert.Equal(["KillBoss", "KillEnemy", "MergePet", "PlayMainChapter"], Unmoved(s_Weekly));
        Assert.Equal(
            ["ClaimPatrolGold", "KillBoss", "KillEnemy", "MergePet", "PetLevel", "PlayChallengeMode", "PlayMainChapter"], Unmoved(s_Feats));
        Assert.Equal(
            ["COMPLETE_WORLD", "GET_PERK", "KILL_BOSS", "WATCH_AD", "PET_UPGRADE"],
            Enum.GetValues<ChallengeQuestType>().Where(type => DBHelper.GetChallengeQuestPoint(type) == 0).Select(type => $"{type}"));

        static IEnumerable<string> Unmoved(QuestBook book) =>
            book.Quests.Select(quest => quest.variable).Distinct().Where(variable => book.PointOf(variable) == 0).Order();
    }

    [Fact]
    public void VisitsCountByDaysAndAWeekEndsAfterSeven()
    {
        List<(int, int)> logins = [];
        foreach (int days in new[] { 0, 1, 3, 3, 30 })
        {
            Skip(days);
            Visit();
            logins.Add((s_Weekly.PointOf("Login"), s_Feats.PointOf("Login")));
        }
        Assert.Equal([(1, 1), (2, 2), (3, 3), (1, 4), (1, 5)], logins);
    }

    [Fact]
    public void WhatWasEarnedInAWeekIsPaidAfterItsEndButNotIntoTheNext()
    {
        GameFeaturesUtils.SetUnlockFeature(GameFeature.DailyMission);
        foreach (var quest in s_Weekly.Quests.Take(3)) s_Weekly.Set(quest.variable, quest.value);
        Assert.Equal(1, OfflineLogic.ClaimQuest(s_Weekly, s_Weekly.Quests[0]).success);
        Assert.Equal(1, OfflineLogic.ClaimQuestChest(s_Weekly, s_Weekly.Chests[0]).success);
        Assert.Equal(0, OfflineLogic.TakeLeft().success);

        Skip(9);
        Visit();
        DBHelper.PersitGameData();
        KillAndStart();

        // Two quests and two chests of the week, and one quest of the day: he had come.
        var left = State.prizes_left["Home/door_dailymission"];
        Assert.Equal((2600, 30, 2), (left.gold, left.ruby, left.keys["silver"]));
        long ruby = Data.ruby;
        Assert.Equal(1, OfflineLogic.TakeLeft().success);
        Assert.Equal((true, 0), (Data.ruby >= ruby + 30, s_Weekly.Tokens));

        KillAndStart();
        Assert.Equal(0, OfflineLogic.TakeLeft().success);
    }

    [Fact]
    public void WhatWasEarnedInADayIsPaidWhenItIsOver()
    {
        GameFeaturesUtils.SetUnlockFeature(GameFeature.DailyMission);
        Visit();
        foreach (var quest in s_Daily.Quests.Where(quest => quest.value == 1).Take(3)) s_Daily.Set(quest.variable, quest.value);
        Assert.Equal(1, OfflineLogic.ClaimQuest(s_Daily, s_Daily.Quests[0]).success);

        Skip(1);
        Visit();
        (long gold, long ruby) = (Data.gold, Data.ruby);
        Assert.Equal(1, OfflineLogic.TakeLeft().success);
        Assert.Equal((gold + 400, ruby + 15, 0, 0), (Data.gold, Data.ruby, s_Daily.Tokens, OfflineLogic.TakeLeft().success));
    }

    [Fact]
    public void AChestForAdsThatWasLeftOpensOnTheNextDay()
    {
        // Ads count before the feature opens, but reach nothing yet.
        AdRewardsManager.Progress.ad_watched_today = 30;
        DBHelper.IsNewDailyAdRewards();
        Assert.Equal(0, OfflineLogic.TakeLeft().success);

        var chests = AdRewardsManager.GetDBAdRewardsBig();
        (AdRewardsManager.Progress.current_level_big_reward, AdRewardsManager.Progress.ad_watched_today) = (2, chests[2].goal);
        long ruby = Data.ruby;
        Skip(1);
        Assert.True(DBHelper.IsNewDailyAdRewards());
        Assert.Equal((1, 0), (OfflineLogic.TakeLeft().success, OfflineLogic.TakeLeft().success));
        Assert.Equal(ruby + AdRewardsManager.GetBundle(chests[1]).ruby + AdRewardsManager.GetBundle(chests[2]).ruby, Data.ruby);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void AQuestOfAnotherDayIsNotPaid(int days)
    {
        DailyQuestUtils.RecordAddDailyQuest(DailyQuestVariable.PlayMainChapter, 1);
        OfflineLogic.ClaimQuest(s_Daily, s_Daily.Quests[0]);
        Skip(days);

        Assert.Equal(0, OfflineLogic.ReClaimQuest(s_Daily, s_Daily.Quests[0]).success);
        Assert.Equal((0, 0), (OfflineLogic.ClaimQuest(s_Daily, s_Daily.Quests[1]).success, s_Daily.Tokens));
    }

    [Fact]
    public void ChestsGoByTheTokensOfTheLastClaimAndOnlyTheFirstEverHoldsMore()
    {
        List<bool> heldMore = [];
        for (int day = 0; day < 2; day++, Skip(1), Visit())
        {
            var chest = s_Daily.Chests[0];
            OfflineLogic.Grant(new OfferData { daily_quest_token = chest.value }, "test");
            Assert.False(s_Daily.CanClaim(chest));

            OfflineLogic.ClaimQuest(s_Daily, s_Daily.Quests[0]);
            heldMore.Add(OfflineLogic.ClaimQuestChest(s_Daily, chest).data?.ruby > chest.rewards[0].amount);
        }
        Assert.Equal([true, false], heldMore);
    }

    [Fact]
    public void CountersStopAtTheirLimit()
    {
        for (int count = 0; count < 2; count++)
        {
            DBHelper.IncreaseGold(Data, int.MaxValue, "test");
            GameAchievementUltis.RecordAddGameAchievement(GameAchievementVariable.ClaimPatrolGold, int.MaxValue);
        }
        Assert.Equal(int.MaxValue, DBHelper.GetChallengeQuestPoint(ChallengeQuestType.GET_GOLD));
        Assert.Equal(int.MaxValue, s_Feats.PointOf("ClaimPatrolGold"));
    }

    [Fact]
    public void AQuestThatNothingCountsIsLeftOut()
    {
        DBHelper.SaveConfigs<DBDailyQuest>(
        [
            new() { id = 1, questId = "fish", type = "DailyQuest", variable = "CatchFish", value = 1 },
            new() { id = 2, questId = "come", type = "DailyQuest", variable = "Login", value = 1 },
        ]);
        Assert.Equal("come", Assert.Single(s_Daily.Quests).questId);
        ExpectError("CatchFish");
    }

    [Fact]
    public void TheCalendarPaysNoDayOfAnotherWeek()
    {
        State.daily_reward_total_day = 15;

        Assert.Equal([0, 1, 0], new[] { 14, 15, 16 }.Select(day => OfflineLogic.ClaimDailyReward(day).success));
        Assert.Equal([1, 0, 0], new[] { 14, 15, 16 }.Select(day => OfflineLogic.ClaimDailyRewardChest(day).success));
        Assert.Equal([12, 14, 16, 18, 20], DBHelper.GetDailyRewardChestDays());
    }

    [Fact]
    public void WhatTheCalendarTurnsOverUnclaimedIsPaidOnce()
    {
        for (int day = 1; day < 8; day++, Skip(1), Visit()) if (day < 5) Assert.Equal(1, OfflineLogic.ClaimDailyReward(day).success);
        Assert.Equal((15, 2, 50, 0), Left());
        Assert.Equal(1, OfflineLogic.ClaimDailyRewardChest(2).success);

        for (int day = 8; day < 11; day++, Skip(1)) Visit();
        Visit();
        Assert.Equal((15, 2, 100, 950), Left());
        long before = Wealth;
        Assert.Equal(1, OfflineLogic.TakeLeft().success);
        long paid = Wealth;
        Assert.True(paid > before);

        KillAndStart();
        Assert.Equal((0, paid), (OfflineLogic.TakeLeft().success, Wealth));
        Assert.True(DBHelper.HasDailyRewardUnclaimed());

        static (int, int, int, int) Left()
        {
            var left = State.prizes_left["DailyReward/daily_reward_title"];
            return (left.hero_material, left.rune, left.ruby, left.gold);
        }
    }

    [Fact]
    public void TheWeeksGiftIsDoubledMissedAndBeginsAgain()
    {
        long gold = Data.gold;
        var first = WeeklyGiftUtils.Gifts[0];
        OfflineLogic.ClaimDailyGift(first, x2: true);
        Assert.Equal(gold + 2 * first.rewards[0].amount, Data.gold);

        Skip(2);
        Assert.Equal(0, OfflineLogic.ClaimDailyGift(WeeklyGiftUtils.Gifts[1], x2: false).success);
        Assert.Equal(2, WeeklyGiftUtils.Waiting?.day);

        Skip(5);
        Visit();
        Assert.Equal(0, WeeklyGiftUtils.Waiting?.day);
    }

    [Fact]
    public void WhatWasLeftOfTheWeeksGiftsIsPaidOnceWhenTheWeekIsOver()
    {
        const int Claimed = 3, Away = 5;
        var gifts = WeeklyGiftUtils.Gifts;
        for (int day = 0; day < gifts.Count; day++, Skip(1))
        {
            if (day == Away) continue;

            Visit();
            if (day == Claimed) Assert.Equal(1, OfflineLogic.ClaimDailyGift(gifts[day], x2: false).success);
            Assert.Equal((0, 0), Paid());
        }

        Visit();
        var left = gifts.Where(gift => gift.day is not Claimed and not Away).SelectMany(gift => gift.rewards).ToLookup(prize => prize.item_type);
        Assert.Equal((left["gold"].Sum(prize => prize.amount), left["ruby"].Sum(prize => prize.amount)), Paid());
        KillAndStart();
        Assert.Equal((0, 0), Paid());

        // Neither there nor back does the clock earn a gift that was only seen.
        foreach (int days in new[] { -2, 2 })
        {
            Skip(days);
            Visit();
            Assert.DoesNotContain("DailyReward/weekly_gift_title", State.prizes_left.Keys);
        }

        static (long Gold, long Ruby) Paid()
        {
            (long gold, long ruby) = (Data.gold, Data.ruby);
            OfflineLogic.TakeLeft();
            return (Data.gold - gold, Data.ruby - ruby);
        }
    }

    [Fact]
    public void TheFirstWeekPaysOnlyDaysThatHaveComeAndNothingAfterItsEnd()
    {
        Challenge7DaysUtil.RecordAddChallengeQuest(ChallengeQuestType.KILL_BOSS, 1000);
        var bosses = Challenge7DaysUtil.Quests.FindAll(quest => quest.quest_type == ChallengeQuestType.KILL_BOSS);
        Skip(2);
        Assert.Equal([2], bosses.Where(Challenge7DaysUtil.CanClaim).Select(quest => quest.day));

        Skip(6);
        Visit();
        Assert.DoesNotContain(bosses, Challenge7DaysUtil.CanClaim);
        Assert.Equal(1, UserData.GetDataInt("track_challenge7_end"));
    }

    [Fact]
    public void AMilestoneIsABundleOrTheNameOfAChest()
    {
        var last = Challenge7DaysUtil.Milestones[^1];
        var named = last with { rewards = [new() { item_type = "gacha_box", name_code = "GoldChest" }] };

        Assert.Contains("Witch", Challenge7DaysUtil.GetRewardOffer(last).heroes.Keys);
        Assert.Equal(1, Challenge7DaysUtil.GetRewardOffer(named).keys["gold"]);
    }

    [Fact]
    public void AWorldsChestIsPaidOnce()
    {
        var chest = DBHelper.GetListAchievementByType("World1")[0];
        Assert.Equal((1, 0), (OfflineLogic.ReceiveAchievement(chest).success, OfflineLogic.ReceiveAchievement(chest, 2).success));
    }

    [Fact]
    public void AYearOfDaysLeavesOnlyTheMarksThatAreNeverCleared()
    {
        int afterAMonth = 0;
        for (int day = 1; day <= 364; day++, Skip(1), Visit())
        {
            OfflineLogic.ClaimQuest(s_Daily, s_Daily.Quests[0]);
            OfflineLogic.ClaimDailyReward(day);
            OfflineLogic.ClaimDailyGift(Some(WeeklyGiftUtils.Waiting), x2: false);
            OfflineLogic.TakeLeft();
            if (day == 28) afterAMonth = Size();
            if (day == 364) Assert.InRange(Size(), 0, afterAMonth + 100);
        }

        static int Size() =>
            Json.Write(State).Length - Json.Write(State.list_game_achievement_login).Length - Json.Write(State.listRewardedChest).Length;
    }

    static void Skip(int days) => Clock.Fake(Clock.UtcNow.AddDays(days));

    static void Visit()
    {
        QuestDayUtils.CheckStatusFeature_DailyQuest();
        DailyRewardDoor.CheckStatusFeature_DailyReward();
        Challenge7DaysUtil.LoadConfigStatic();
    }

    // On the second day, with one quest of each list claimed for its second helping.
    static void MakeAllDue()
    {
        Skip(1);
        Visit();
        foreach (var book in new[] { s_Daily, s_Weekly })
        {
            book.Quests.Concat(book.Chests).ToList().ForEach(row => book.Raise(row.variable, row.value));
            book.MarkClaimed(book.Quests[1]);
        }
        Challenge7DaysUtil.RecordAddChallengeQuest(ChallengeQuestType.GET_PERK, 100);
        State.challenge_7days.SetChallengeQuestClaim(Challenge7DaysUtil.Quests[0].c_uid, true);
        State.challenge_7days.challenge_token = 50;
    }
}
