using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Tests;

public sealed class RunTests : GuestTest
{
    [Fact]
    public void AFreshGuestCanPlayAndIsAnnouncedInOrder()
    {
        OfflineLogic.Grant(GachaManager.GetListBPOffer("Gold:5;Weapon:0:1"), "test");
        APIHelper.SetPlayerToken($"{Data.playerUid}|secret");

        OfflineMgr.InitData("second");
        KillAndStart();

        Assert.Equal(("second", "Guest", ""), (Data.playerUid, DBHelper.GetPlayer()!.username, APIHelper.GetPlayerToken()));
        Assert.Equal((500, 150, 1, 1, 1), (Data.gold, Data.ruby, Data.level, State.rune, UserData.GetBestWorld()));
        Assert.Equal("Knight", Assert.Single(DBHelper.GetList<DBPlayerHero>()).hero_name_code);
        Assert.Empty(DBHelper.GetList<DBPlayerEquipmentItem>());
        Assert.Equal(["task_create_player", "task_update_game_data", "task_update_hero_id"], Queued());
    }

    [Theory]
    [InlineData(5, 0, 0)]
    [InlineData(4, ErrorCode.STAMINA_NOT_ENOUGH, 4)]
    public void AMissionStartsForItsStamina(int held, int error, int left)
    {
        Data.stamina.value = held;
        List<int> errors = [];
        APIHelper.CheckStaminaStartStoryMission((_, code, _) => errors.Add(code));
        APIHelper.StartMission((_, code, _) => errors.Add(code));

        Assert.Equal([error, error], errors);
        Assert.Equal(left, Data.stamina.value);
    }

    [Fact]
    public void AnEventHasAttemptsThatRubiesRenew()
    {
        var dungeon = new DBEvent { name_code = "cave", stamina = 10, daily_cap = 1, max_recharge = 2, recharge_price = 100 };
        Data.stamina.value = 25;
        int Start() => OfflineLogic.StartEvent(dungeon).error_code;
        int Recharge() => OfflineLogic.RechargeEvent(dungeon).error_code;

        Assert.Equal([0, ErrorCode.EVENT_NO_ATTEMPT_LEFT], [Start(), Start()]);
        Assert.Equal([0, 0, ErrorCode.EVENT_NOT_ENOUGH_RUBY], [Recharge(), Start(), Recharge()]);
        Data.ruby = 200;
        Assert.Equal([0, ErrorCode.EVENT_NOT_ENOUGH_STAMINA, ErrorCode.EVENT_NO_RECHARGE_LEFT], [Recharge(), Start(), Recharge()]);
    }

    [Theory]
    [InlineData(true, TimeMode.Minutes8, 400, 480, 2)]
    [InlineData(false, TimeMode.Minutes8, 300.9f, 300, 1)]
    [InlineData(false, TimeMode.Minutes8, 500, 480, 1)]
    [InlineData(true, TimeMode.None, 77, 77, 2)]
    public void AStoryRunRecordsItsTimeAndAWinOpensTheNextWorld(bool won, TimeMode mode, float survived, int recorded, int bestWorld)
    {
        var room = new RoomModel { m_WorldID = 1, m_TimeMode = mode };
        var answer = OfflineLogic.FinishWorld(won, room, survived, new OfferData { gold = 70 });
        KillAndStart();

        var counter = State.GetGamePlayCount(GameMode.StoryMode, 1);
        Assert.Equal((70, 570), (answer.data!.gold, Data.gold));
        Assert.Equal((recorded, bestWorld), (UserData.GetWorldLevelComplete(1), UserData.GetBestWorld()));
        Assert.Equal(1, UserData.GetPlayStoryModeCount());
        Assert.Equal(won ? (1, 0, 1) : (0, 1, 0), (counter.m_WinCount, counter.m_LoseCount, State.count_seri_win));
    }

    [Fact]
    public void SideModesKeepTheirOwnProgress()
    {
        var room = new RoomModel { m_WorldID = 1 };
        var run = GameDataManager.getInstance();
        run.m_GameplayType = PlayType.Defense;
        run.m_EventDifficult = EventDifficult.Hard;

        OfflineLogic.FinishEvent(true, room, null, isFullStars: true);
        OfflineLogic.FinishEvent(false, room, null, isFullStars: true);
        OfflineLogic.FinishDailyChallenge(true, room, 1, new OfferData { gold = 5 });
        OfflineLogic.FinishChallenge(true, new ChallengeMissionModel { m_ChapNumber = 2, m_MissionNumber = 3 });
        OfflineLogic.FinishEndless(9, 100, null);
        OfflineLogic.FinishEndless(4, 50, null);
        KillAndStart();

        Assert.Equal((1, 1), (State.season_event_data.hard_defense_play_count, State.season_event_data.hard_3_stars));
        Assert.Equal((3, 1, 505), (State.GetDailyChallengeData().roundCleared, State.daily_challenge_cleared, Data.gold));
        Assert.Equal(1, State.GetChallengeMission(2, 3)!.m_IsComplete);
        Assert.Equal(4, State.GetEndlessData().local_high_score.floor);
        Assert.Equal((3, 1, 1), (State.win_count, State.game_over_count, UserData.GetBestWorld()));
    }
}
