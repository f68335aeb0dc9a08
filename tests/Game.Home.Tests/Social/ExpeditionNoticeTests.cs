using Gildrun.Data;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Tests;

public sealed class ExpeditionNoticeTests : GuestTest
{
    public ExpeditionNoticeTests() => DBHelper.ReplaceItems(
    [
        new DBClanBattleReward { id = 1, type = "NormalBattle", goal = 1, difficulty = 1 },
        new DBClanBattleReward { id = 2, type = "NormalBattle", goal = 1, difficulty = 2 },
        new DBClanBattleReward { id = 3, type = "BossBattle", goal = 10, difficulty = 1 },
        new DBClanBattleReward { id = 4, type = "BossBattle", goal = 20, difficulty = 1 },
        new DBClanBattleReward { id = 5, type = "BossBattle", goal = 5, difficulty = 2 },
    ]);

    [Theory]
    [InlineData(1, 0, 0, 1, "", 0)]             // preparing
    [InlineData(2, 0, 0, 5, "", 1)]             // a stage to play
    [InlineData(2, 0, 0, 6, "0", 1)]            // a chest of a cleared stage
    [InlineData(2, 0, 0, 6, "0,1", 0)]
    [InlineData(3, 0, 0, 6, "", 1)]             // the free fight
    [InlineData(3, 0, 1, 6, "", 0)]             // those that are left cost rubies
    [InlineData(3, 10, 5, 6, "", 1)]            // medals enough for a chest
    [InlineData(3, 10, 5, 6, "0", 0)]
    [InlineData(3, 99, 0, 6, "0,1", 0)]         // all chests taken, whatever fights are left
    [InlineData(4, 99, 0, 6, "", null)]
    public void TheExpeditionCallsForABattleOrAChest(int phase, int medals, int played, int stage, string taken, int? expected)
    {
        var clan = new ClanChallengeModeData { phase = phase, difficulty = 1, total_medal = medals };
        var chests = new PlayerClanChallengeChestData { chest_data = [.. taken.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)] };
        var own = new PlayerClanChallengeModeData { stage = stage, slot_remain_phase3 = played, reward_phase2 = chests, reward_phase3 = chests };
        Assert.Equal(expected, ExpeditionNotice.Of(clan, own));
    }

    [Fact]
    public void AStageCallsUntilTheDaysFirstTryAndAChestUntilItIsTaken()
    {
        var clan = new ClanChallengeModeData { phase = 2 };
        var own = new PlayerClanChallengeModeData { stage = 1 };
        OfflineLogic.StartClanStage();
        Assert.Equal(0, ExpeditionNotice.Of(clan, own));

        own.stage = 2;
        Assert.Equal(1, ExpeditionNotice.Of(clan, own));
        own.reward_phase2.chest_data = [0, 1];
        Assert.Equal(0, ExpeditionNotice.Of(clan, own));

        Clock.Fake(Clock.UtcNow.AddDays(1));
        Assert.Equal(1, ExpeditionNotice.Of(clan, own));
    }
}
