using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Tests;

/// <summary>What the festival takes, counts and pays.</summary>
public sealed class SeasonEventRuleTests : GuestTest
{
    public SeasonEventRuleTests() => PlayUntil(() => MyTimeManager.getInstance().GetTimeNow().isServerTime);

    static SeasonEventData Festival => SeasonEventUtils.GetSeasonEventUserData();

    static string Code => SeasonEventUtils.GetSeasonEventConfigModel()!._EventCode;

    public static TheoryData<string> Games => ["spin", "wheel", "lottery", "slot"];

    [Theory]
    [MemberData(nameof(Games))]
    public void AGameIsPaidForOnceAndNeverOnCredit(string game)
    {
        FestivalStage.Open();
        Festival.season_event_token = 12;
        Festival.season_event_spin_ad = 1;
        foreach (int refused in new[] { 0, -5, 13 }) Assert.Equal(0, Play(game, refused).success);
        Assert.Equal((12, 0), (Festival.season_event_token, Festival.today_spin));

        Assert.Equal(1, Play(game, 12).success);
        Assert.Equal((0, 12, 12), (Festival.season_event_token, Festival.today_spin, Festival.total_spin_time));
        Assert.Equal(1, PlayByAd(game).success);
        Assert.Equal(0, PlayByAd(game).success);
        Assert.Equal((0, 13), (Festival.season_event_spin_ad, Festival.today_spin));
    }

    [Fact]
    public void ASlotMachinesPrizeOutlivesTheGameAndIsPaidOnce()
    {
        FestivalStage.Open("SlotMachine,Battle");
        OnlyPrize("slot_pair_Acorn");
        Festival.season_event_token = 3;
        long gold = Data.gold;
        var answer = OfflineLogic.PlaySeasonEventSlotMachineMany(3);
        Assert.Equal((2250, gold), (answer.reward_offer_data!.gold, Data.gold));

        KillAndStart();
        Assert.Equal(0, Festival.season_event_token);
        Assert.Equal(1, OfflineLogic.GrantSlotMachinePrize().success);
        Assert.Equal(0, OfflineLogic.GrantSlotMachinePrize().success);
        Assert.Equal(gold + 2250, Data.gold);
    }

    [Fact]
    public void ASecondTurnOfTheLastReelCostsRubiesAndRisksTheLastDrawOnly()
    {
        FestivalStage.Open("SlotMachine,Battle");
        OnlyPrize("slot_pair_Acorn");
        DBHelper.GetList<DBGameConfig>().First(row => row.name == "slot_machine_reroll_bingo_chance").value = "1";
        Festival.season_event_token = 2;
        var shown = OfflineLogic.PlaySeasonEventSlotMachineMany(2).slot_machine_rewards;
        Data.ruby = 9;
        Assert.Equal(ErrorCode.EVENT_NOT_ENOUGH_RUBY, OfflineLogic.SeasonEventSlotMachineRerollLastColumn(shown).error_code);

        Data.ruby = 25;
        var second = OfflineLogic.SeasonEventSlotMachineRerollLastColumn(shown);
        Assert.Equal(SlotMachineRewardSlotType.Acorn, second.slot_machine_rewards!.item3);
        Assert.Equal((750 + 3000, 15), (second.reward_offer_data!.gold, (int)Data.ruby));
        Assert.Equal(0, OfflineLogic.SeasonEventSlotMachineRerollLastColumn(second.slot_machine_rewards).success);
    }

    [Fact]
    public void ALotteryRoundComesToItsEndWithAndWithoutBoughtTickets()
    {
        FestivalStage.Open("Lottery,Battle");
        for (int round = 0; round < 20; round++)
        {
            Festival.season_event_token = 100;
            Data.ruby = 1000;
            DBHelper.GetListSeasonEventLotteryRewardModel(Code, 12);
            int held = Festival.last_lottery_ticket_to_claim;
            if (round % 2 == 1) Assert.Equal(1, OfflineLogic.ClaimSeasonEventLotteryTicket(held).success);

            // A ticket can hold five rubies itself.
            Assert.InRange(Data.ruby, round % 2 == 1 ? 970 : 1000, round % 2 == 1 ? 975 : 1000);
            while (Festival.list_completed_lottery_reward.Count < 3) Assert.Equal(1, OfflineLogic.PlaySeasonEventLottery().success);

            var lines = Festival.list_completed_lottery_reward.ToList();
            var ended = lines.ConvertAll(line => OfflineLogic.ClaimSeasonEventLotteryReward(line).resetRound);
            Assert.Equal([.. lines.SkipLast(1).Select(_ => false), true], ended);
            Assert.Empty(Festival.list_claimed_lottery_ticket);
        }
    }

    [Fact]
    public void TheLastTicketOfABoardCanBeBoughtAndLeavesNoneToPlayFor()
    {
        FestivalStage.Open("Lottery,Battle");
        Data.ruby = 1000;
        Festival.season_event_token = 5;
        DBHelper.GetListSeasonEventLotteryRewardModel(Code, 12);
        Festival.list_claimable_lottery_ticket.Clear();
        Assert.Equal(1, OfflineLogic.ClaimSeasonEventLotteryTicket(Festival.last_lottery_ticket_to_claim).success);
        Assert.Equal(0, OfflineLogic.PlaySeasonEventLottery().success);
        Assert.Equal(5, Festival.season_event_token);
    }

    [Fact]
    public void QuestsOfYesterdayAndUnfinishedOnesPayNothing()
    {
        FestivalStage.Open();
        var book = SeasonQuestBook.Festival;
        var login = book.Today("easy").Concat(book.Today("hard")).First(quest => !book.CanClaim(quest));
        Assert.Equal(0, OfflineLogic.ClaimEventQuest(book, login).success);
        Festival.SetDailyQuest(login.questId, login.value);
        Clock.Fake(Clock.UtcNow.AddDays(1));
        Assert.Equal(0, OfflineLogic.ClaimEventQuest(book, login).success);

        foreach (var quest in book.Today("easy").Concat(book.Today("hard")))
        {
            Assert.Equal(0, OfflineLogic.ClaimEventSpecial(book).success);
            Festival.SetDailyQuest(quest.questId, quest.value);
            Assert.Equal((1, 0), (OfflineLogic.ClaimEventQuest(book, quest).success, OfflineLogic.SkipEventQuest(book, quest).success));
        }
        Assert.Equal((1, 0), (OfflineLogic.ClaimEventSpecial(book).success, OfflineLogic.ClaimEventSpecial(book).success));
    }

    [Fact]
    public void AClaimedQuestThatMakesWayForAnotherStillCountsTowardThePrizeForAll()
    {
        FestivalStage.Open();
        Data.ruby = 1000;
        var book = SeasonQuestBook.Festival;
        List<EventDailyQuestRow> quests = [.. book.Today("easy"), .. book.Today("hard")];
        foreach (var quest in quests.Skip(1))
        {
            Festival.SetDailyQuest(quest.questId, quest.value);
            OfflineLogic.ClaimEventQuest(book, quest);
        }
        Assert.Equal(1, OfflineLogic.ChangeEventQuest(book, quests[^1]).success);
        Assert.Equal((quests.Count - 1, quests.Count), (book.ClaimedCount, book.ShownCount));
        Assert.Equal(0, OfflineLogic.ClaimEventSpecial(book).success);

        // Nor need it be done, if an ad has stood for it.
        Assert.False(book.HasUnclaimed);
        Assert.Equal(1, OfflineLogic.SkipEventQuest(book, quests[0]).success);
        Assert.True(book.HasUnclaimed);
        Assert.Equal((1, 0), (OfflineLogic.ClaimEventSpecial(book).success, OfflineLogic.ClaimEventSpecial(book).success));
    }

    [Fact]
    public void ADayIsPaidOnceAndAMissedOneForItsPrice()
    {
        FestivalStage.Open(day: 4);
        var days = DBHelper.GetListDBSeasonEventCheckinDaily(Code);
        Data.ruby = 60;
        Assert.Equal(0, OfflineLogic.ClaimSeasonEventCheckin(days[2]).success);
        Assert.Equal(0, OfflineLogic.RecheckSeasonEvent(days[3], watchedAd: true).success);
        Assert.Equal((1, 0), (OfflineLogic.ClaimSeasonEventCheckin(days[3]).success, OfflineLogic.ClaimSeasonEventCheckin(days[3]).success));
        Assert.Equal(1, OfflineLogic.RecheckSeasonEvent(days[0], watchedAd: false).success);
        Assert.Equal(ErrorCode.RUBY_NOT_ENOUGH, OfflineLogic.RecheckSeasonEvent(days[1], watchedAd: false).error_code);
        Assert.Equal((1, 0), (OfflineLogic.RecheckSeasonEvent(days[1], true).success, OfflineLogic.RecheckSeasonEvent(days[1], true).success));

        var sums = DBHelper.GetListDBSeasonEventCheckinSum(Code);
        Assert.Equal((1, 0, 0), (OfflineLogic.ClaimSeasonEventCheckinSum(sums[0]).success,
            OfflineLogic.ClaimSeasonEventCheckinSum(sums[0]).success, OfflineLogic.ClaimSeasonEventCheckinSum(sums[1]).success));
    }

    [Fact]
    public void TheExchangeKeepsToItsLimitsForCoinsAndAds()
    {
        FestivalStage.Open();
        var row = DBHelper.GetListSeasonEventShopConfigs(Code).First(item => item.item_id == "6");
        Festival.season_event_coin = row.price;
        Assert.Equal(1, OfflineLogic.ExchangeSeasonEventItem(row).success);
        Assert.Equal(ErrorCode.EVENT_NOT_ENOUGH_EVENT_COIN, OfflineLogic.ExchangeSeasonEventItem(row).error_code);

        State.skip_ads_token = 1;
        var paid = Enumerable.Range(0, 6).Select(press => OfflineLogic.ExchangeSeasonEventItemByAd(row, watchedAd: press > 0)).ToList();
        Assert.Equal([false, true, false, true, false, false], paid.ConvertAll(answer => answer.data is not null));
        Assert.Equal((0, 3), (State.skip_ads_token, DBHelper.GetSeasonEventExchangeCount(row.item_id)));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void AClosedFestivalPaysOnceWhatWasEarnedAndNotPickedUp(int begunSince)
    {
        FestivalStage.Open("Lottery,Battle", day: 14);
        int missionStep = DBHelper.GetDBSeasonEventQuestByType(Code, SeasonEventQuestType.OpenChest)!.value;
        var season = Festival;
        (season.total_spin_time, season.get_event_chest) = (530, 3);
        Assert.True(OfflineLogic.OwesFestival);
        season.season_event_token = 4;
        (season.list_lottery_reward[0], season.list_lottery_reward[1], season.list_lottery_reward[2]) = ("line_5", "line_11", "line_4");
        season.list_completed_lottery_reward = [0, 1, 2];
        season.list_claimed_lottery_reward = [0];
        season.UpdateQuestPoint(SeasonEventQuestType.OpenChest, 3 * missionStep + 1);
        season.UpdateQuestClaim(SeasonEventQuestType.OpenChest, missionStep);
        season.UpdateQuestClaim(SeasonEventQuestType.Login, season.GetQuestPoint(SeasonEventQuestType.Login));

        // The day on which he was last there is the seventh that counts, and that is worth ten tokens.
        season.list_claimed_checkin_daily = [1, 2, 3, 4, 5, 6];

        // The last day's only quest is done, for another token, and so are all of that day.
        var quest = SeasonQuestBook.Festival.Today("easy")[0];
        season.list_showed_easy_quest = [quest.questId];
        season.list_showed_hard_quest = [];
        season.SetDailyQuest(quest.questId, quest.value);
        for (int begun = 0; begun < begunSince; begun++)
        {
            GoOnBy(festivals: 1);
            Assert.Equal(0, Festival.total_spin_time);
        }
        DBHelper.SaveGameData();
        (long ruby, long gold) = (Data.ruby, Data.gold);

        var end = Settle();
        Assert.Equal((2, 1, 1, false, 19, 19000), (end.chests, end.lines, end.days, end.had_coins, end.tokens, end.gold_for_tokens));
        Assert.Equal((ruby + 2 * 50 + 25 + 80 + 20, gold + 19000), (Data.ruby, Data.gold));
        Assert.Equal(2, end.data!.equipments.Count);
        string books = Books();
        KillAndStart();
        Assert.Equal(books, Books());
        end = Settle();
        Assert.Equal((0, 0, 0), (end.chests, end.lines, end.gold_for_tokens));
        Assert.Equal((books, false), (Books(), OfflineLogic.OwesFestival));

        FestivalEndResponse Settle() => begunSince > 0 ? OfflineLogic.SettleEarlierFestivals() : OfflineLogic.SettleFestival();
    }

    [Theory]
    [InlineData(-20)]
    [InlineData(2)]
    public void AFestivalThatAWrongClockHadEndedGoesOn(int festivals)
    {
        FestivalStage.Open("SlotMachine,Battle", day: 5);
        Festival.season_event_coin = 2000;
        Festival.slot_machine_play = new SlotMachinePlay { last = new OfferData { ruby = 7 } };
        (long ruby, long gold) = (Data.ruby, Data.gold);

        GoOnBy(festivals);
        int paid = OfflineLogic.SettleEarlierFestivals().gold_for_tokens;
        Assert.Equal((0, 1), (Festival.season_event_coin, OfflineLogic.GrantSlotMachinePrize().success));
        KillAndStart();
        GoOnBy(-festivals);
        Assert.Equal((2000, 5, 0), (Festival.season_event_coin, Festival.last_day_login, OfflineLogic.GrantSlotMachinePrize().success));
        Assert.Equal((0, true), (OfflineLogic.SettleEarlierFestivals().gold_for_tokens, OfflineLogic.SettleFestival().had_coins));
        Assert.Equal((ruby + 7, gold + paid), (Data.ruby, Data.gold));
    }

    [Fact]
    public void WhatWasEarnedUnderAnOldRowIsKeptForTheNextFestival()
    {
        var packaged = DBHelper.GetList<DBSeasonEventConfig>()[0];
        Clock.Fake(DateTime.Parse(packaged.hide_date).AddYears(2));
        Festival.season_event_token = 8;
        FestivalStage.Open();
        Assert.Equal(8, Festival.season_event_token);

        // The package's row is back for a moment, as after a damaged file.
        DBHelper.SaveConfigs([packaged]);
        Assert.Equal(8, Festival.season_event_token);
        Clock.Fake(DateTime.Parse(packaged.show_date).AddDays(-3));
        Assert.Equal(8, Festival.season_event_token);
    }

    [Fact]
    public void AKillRightAfterAClaimNeitherTakesItBackNorPaysAgain()
    {
        FestivalStage.Open("Lottery,Battle", day: 4);
        (Festival.season_event_token, Festival.season_event_coin, Festival.total_spin_time, Data.ruby) = (200, 1000, 100, 2000);
        Festival.UpdateQuestPoint(SeasonEventQuestType.KillEnemy, 1_000_000);
        DBHelper.SaveGameData();
        var book = SeasonQuestBook.Festival;
        var days = DBHelper.GetListDBSeasonEventCheckinDaily(Code);
        var goods = DBHelper.GetListSeasonEventShopConfigs(Code);
        int step = DBHelper.GetDBSeasonEventQuestByType(Code, SeasonEventQuestType.KillEnemy)!.value;

        // Whether it is refused when it is made once more.
        List<(bool Once, Func<BaseResponse> Make)> claims =
        [
            (false, () => OfflineLogic.BuySeasonEventToken(2, 5)),
            (false, () => OfflineLogic.BuySeasonEventBattleTicket(2, 5)),
            (false, () => OfflineLogic.ExchangeSeasonEventItem(goods.First(row => row.max_buy > 1))),
            (true, OfflineLogic.ClaimSeasonEventChest),
            (true, () => OfflineLogic.ClaimSeasonEventQuest((int)SeasonEventQuestType.KillEnemy, step)),
            (true, () => OfflineLogic.ClaimSeasonEventCheckin(days[3])),
            (true, () => OfflineLogic.RecheckSeasonEvent(days[0], watchedAd: false)),
            (true, () => OfflineLogic.RecheckSeasonEvent(days[1], watchedAd: true)),
            (true, () => OfflineLogic.ClaimSeasonEventCheckinSum(DBHelper.GetListDBSeasonEventCheckinSum(Code)[0])),
            .. book.Today("easy").Concat(book.Today("hard")).Select(quest => (true, (Func<BaseResponse>)(() => FinishAndClaim(quest)))),
            (true, () => OfflineLogic.ClaimEventSpecial(book)),
            (true, () => OfflineLogic.ClaimSeasonEventLotteryTicket(12)),
            (false, () => OfflineLogic.PlaySeasonEventLotteryMany(25)),
            (true, () => OfflineLogic.ClaimSeasonEventLotteryReward(Festival.list_completed_lottery_reward[0])),
            (false, OfflineLogic.ClaimAllSeasonEventLotteryRewards),
        ];
        foreach (var (once, make) in claims)
        {
            Assert.Equal(1, make().success);
            string books = Books();
            KillAndStart();
            Assert.Equal(books, Books());
            if (once) Assert.Equal(0, make().success);
        }

        BaseResponse FinishAndClaim(EventDailyQuestRow quest)
        {
            if (Festival.GetDailyQuestPoint(quest.questId) < quest.value) Festival.SetDailyQuest(quest.questId, quest.value);
            return OfflineLogic.ClaimEventQuest(book, quest);
        }
    }

    static void GoOnBy(int festivals)
    {
        var row = Json.Clone(DBHelper.GetList<DBSeasonEventConfig>()[0]);
        row.season_number += festivals;
        DBHelper.SaveConfigs([row]);
        SeasonEventUtils.ReloadSeasonEventData();
    }

    static string Books() => Json.Write(new object[]
    {
        Festival, Data.gold, Data.ruby, State.rune, State.keys, State.material, State.hero_material, DBHelper.GetListPlayerEquipmentItems().Count,
    });

    static BaseResponse Play(string game, int count) => game switch
    {
        "spin" => OfflineLogic.SpinSeasonEventMany(count),
        "wheel" => OfflineLogic.PlayWheelOfFortuneSeasonEventMany(count),
        "lottery" => OfflineLogic.PlaySeasonEventLotteryMany(count),
        _ => OfflineLogic.PlaySeasonEventSlotMachineMany(count),
    };

    static BaseResponse PlayByAd(string game) => game switch
    {
        "spin" => OfflineLogic.SpinSeasonEventByAd(),
        "wheel" => OfflineLogic.PlayWheelOfFortuneSeasonEventByAd(),
        "lottery" => OfflineLogic.PlaySeasonEventLotteryByAd(),
        _ => OfflineLogic.PlaySeasonEventSlotMachineByAd(),
    };

    static void OnlyPrize(string itemId)
    {
        foreach (var row in DBHelper.GetListDBSeasonEventSlotMachineReward(Code)) row.data.spin_rate = row.item_id == itemId ? 1 : 0;
    }
}
