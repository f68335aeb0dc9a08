using Gildrun.Data;
using Gildrun.Meta.Quests;
using Gildrun.Rules;
using Gildrun.Startup;

namespace Gildrun.Tests;

public sealed class LeftPrizeTests : SyncTest
{
    const string OlderLists = """
        "daily_quests_left": ["daily_2", "daily_chest_20"], "weekly_rewards_left": ["weekly_2"], "daily_rewards_left": [7], "weekly_gifts_left": [1],
        "ad_chests_left": [1], "daily_challenge_chests_left": [3], "dungeon_rooms_left": ["World201.0-1"]
        """;

    [Fact]
    public void WhatAnOlderSaveHasInListsOfItsOwnIsTakenOverOnce()
    {
        Challenge7DaysUtil.RecordAddChallengeQuest(ChallengeQuestType.KILL_BOSS, 1000);
        UserData.SetDataInt("challenge7_prizes_left", 1);
        Game.data = Json.Read<DBUserProperty>($"{Json.Write(Game.data)[..^1]}, {OlderLists}}}")!;
        DBHelper.PersitGameData();
        for (int start = 0; start < 2; start++) Start();

        Assert.Equal(
            [
                ("Home/door_dailymission", 1400, 15),
                ("DailyReward/daily_reward_title", 0, 50),
                ("DailyReward/weekly_gift_title", 0, 30),
                ("GameFeatures/AdRewards", 0, 20),
                ("GameFeatures/DailyChallenge", 0, 20),
                ("Default/event", 800, 0),
                ("GameFeatures/BeginnerChallenge", 750, 0),
            ],
            State.prizes_left.Select(left => (left.Key, left.Value.gold, left.Value.ruby)));
        Assert.DoesNotContain("daily_quests_left", Json.Write(State));
        Assert.Equal((1, 0), (OfflineLogic.TakeLeft().success, State.daily_quest_record.daily_quest_token));
    }

    /// <summary>Both devices know of the prizes, and each hands them over while it cannot ask the other.</summary>
    [Theory]
    [InlineData("nobody")]
    [InlineData("first")]
    [InlineData("second")]
    public void TwoDevicesHandThemOverOnce(string played)
    {
        OfflineLogic.Leave("GameFeatures/BattlePass", new OfferData { ruby = 50, equipments = [new() { rarity = 3 }] });
        long ruby = Game.ruby + 50;
        SetGold(100);
        PlayOnTwoDevices();
        MoveToDevice("second");
        Start();
        Take("second");
        Drain();

        MoveToDevice("first");
        Platform.Reachable = false;
        Await(StartUp.MakeReady(), 60);
        Take("first");
        Start();
        Pass(30);
        Assert.Equal(
            (ruby, 1, played == "nobody" ? 100 : 105, 0),
            (Game.ruby, DBHelper.GetList<DBPlayerEquipmentItem>().Count, Game.gold, State.prizes_left.Count));

        void Take(string device)
        {
            Assert.Equal(1, OfflineLogic.TakeLeft().success);
            if (device == played) SetGold(Game.gold + 5);
        }
    }

    static DBUserProperty State => Game.data;
}
