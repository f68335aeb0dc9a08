using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.MiniEvents;
using Gildrun.Meta.Shop;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;
using static Gildrun.Data.CastleGraveyardItemType;

namespace Gildrun.Tests;

/// <summary>The digging board: its floors, its tools, its gate and its prizes.</summary>
public sealed class GraveyardTests : HomeTest
{
    const int Gateway = 35, Plenty = 1000;

    static CastleGraveyardData Board => State.graveyard_data!;

    public GraveyardTests()
    {
        MiniEventTests.Begin(MiniEventType.Graveyard);
        State.first_load_graveyard = 0;
        DBHelper.SetUserProperty(PopupGraveyard.SeenKey, "1");
        State.graveyard_pickaxe = State.graveyard_sword = State.graveyard_TNT = Plenty;
        CastleGraveyardUtils.LoadBoard();
    }

    [Fact]
    public void EveryFloorCanBeFinished()
    {
        for (int floor = 1; floor <= 1000; floor++)
        {
            var board = CastleGraveyardUtils.GetNewGraveyardData(floor);
            var kinds = board.board_data.ConvertAll(cell => cell.reward_type);
            Assert.True(board.CanBePlayed(), $"floor {floor}");
            Assert.Equal([4, 1, 1, 8, 2, 1], new[] { Enemy, Sword, TNT, TrainingMaterial1, TrainingMaterial2, Ruby1 }.Select(Count));
            if (floor == 1)
            {
                Assert.Equal([TrainingMaterial1, Sword, Enemy], [kinds[0], kinds[3], kinds[4]]);
                Assert.DoesNotContain(board.board_data, cell => cell.is_double_grave);
                Assert.DoesNotContain(kinds[1..3], kind => kind is Enemy or Sword);
            }

            // A flood from the corner reaches the gate and everybody who guards it.
            State.graveyard_data = board;
            var open = new Queue<int>([0]);
            while (open.TryDequeue(out int place))
            {
                var cell = board.board_data[place];
                if (cell.is_dig || cell.reward_type == Gate) continue;
                cell.is_dig = true;
                board.UpdateNeighbor(place).ForEach(open.Enqueue);
            }
            Assert.Equal(ErrorCode.GRAVEYARD_NOT_KILL_ALL_ENEMY, CastleGraveyardUtils.CanOpenGate(Gateway).error_code);
            Assert.All(board.board_data, cell => Assert.True(cell.is_connected));

            int Count(CastleGraveyardItemType kind) => kinds.Count(other => other == kind);
        }
    }

    [Fact]
    public void ATableThatAsksForTooMuchStillMakesAFloor()
    {
        var config = GameConfigManager.instance;
        (config.CF_GRAVEYARD_ENEMY_MIN, config.CF_GRAVEYARD_ENEMY_MAX) = (50, 50);
        Assert.True(CastleGraveyardUtils.GetNewGraveyardData(2).CanBePlayed());
        (config.CF_GRAVEYARD_ENEMY_MIN, config.CF_GRAVEYARD_ENEMY_MAX, config.CF_GRAVEYARD_FIRST_SWORD_MAX) = (0, 0, 0);
        Assert.True(CastleGraveyardUtils.GetNewGraveyardData(1).CanBePlayed());
    }

    [Fact]
    public void AToolWorksOnlyWhereItShould()
    {
        Lay((0, Grave), (1, Enemy), (6, Pickaxe), (7, Ruby1));
        Board.board_data[7] = new(Ruby1, isDouble: true);
        Assert.Equal(0, OfflineLogic.UseGraveyardPickaxe(14).success);
        Assert.Equal(0, OfflineLogic.UseGraveyardSword(0).success);
        Assert.Equal((Plenty, 0, 0), (State.graveyard_pickaxe, State.graveyard_total_mined, State.graveyard_total_tools_point));

        Assert.Equal([6, 1], OfflineLogic.UseGraveyardPickaxe(0).reached);
        Assert.Equal(0, OfflineLogic.UseGraveyardPickaxe(0).success);
        Assert.Null(OfflineLogic.UseGraveyardPickaxe(1).data);
        Assert.Equal(0, OfflineLogic.UseGraveyardPickaxe(1).success);
        Assert.Equal(1, OfflineLogic.UseGraveyardSword(1).data!.training_special_material);
        Assert.Equal((1, 0), (Board.enemyDefeatCount, OfflineLogic.UseGraveyardSword(1).success));

        // Two blows open a double grave, and each counts.
        Assert.Empty(OfflineLogic.UseGraveyardPickaxe(7).finds);
        Assert.Equal(50, OfflineLogic.UseGraveyardPickaxe(7).data!.ruby);
        Assert.Equal((4, 5), (State.graveyard_total_mined, State.graveyard_total_tools_point));
    }

    [Fact]
    public void ABlastOpensItsBlockAndFellsOnlyWhoIsAwake()
    {
        Lay((0, Enemy), (1, Enemy), (6, TrainingMaterial1), (7, TrainingMaterial2));
        Board.board_data[7] = new(TrainingMaterial2, isDouble: true);
        OfflineLogic.UseGraveyardPickaxe(0);
        var answer = OfflineLogic.UseGraveyardTnt(1);
        Assert.Equal([0, 6, 1, 7, 2, 8], answer.finds.ConvertAll(find => find.Index));
        Assert.Equal((15, 1), (answer.data!.training_material, Board.enemyDefeatCount));
        Assert.Equal((6, 4), (State.graveyard_total_mined, State.graveyard_total_tools_point));
        Assert.Equal([Enemy, TrainingSpecialMaterial], [Board.board_data[1].reward_type, Board.board_data[0].reward_type]);
        Assert.True(Board.board_data[3].is_connected && Board.board_data[14].is_connected && !Board.board_data[4].is_connected);
    }

    [Fact]
    public void NothingIsTakenWhereItWouldBringNothing()
    {
        Lay((0, Grave), (30, Enemy));
        foreach (var cell in Board.board_data.SkipLast(1)) cell.is_dig = cell.is_connected = true;
        Board.board_data[^1].is_connected = true;
        foreach (int spent in new[] { 0, Gateway - 1 }) Assert.Equal(0, OfflineLogic.UseGraveyardTnt(spent).success);
        Assert.Equal(1, OfflineLogic.UseGraveyardTnt(31).success);
        Board.board_data[30] = new(Enemy, isDouble: false) { is_dig = true, is_connected = true };
        (Board.enemyDefeatCount, State.graveyard_sword) = (0, 0);
        CastleGraveyardUtils.SaveLastGraveyardActiveItemTime(Sword, MyTimeManager.Now);

        GoHome();
        TurnOffersAway();
        PopupGraveyard.Open();
        Frames(20);
        Press("m_BtnQuickDig");
        Assert.Equal((false, true), (PopupAd.IsOpen, PopupNotEnoughResource.IsOpen));
        Escape();

        State.graveyard_sword = 1;
        Press("m_BtnQuickDig");
        Assert.True(PopupAd.IsOpen);
    }

    [Fact]
    public void SwordsAndTntComeBackUpToTheirMost()
    {
        var noon = Clock.UtcNow;
        State.graveyard_sword = 2;
        Wake();
        OfflineLogic.UseGraveyardSword(0);
        Assert.Equal(3600, CastleGraveyardUtils.GetSecondsToNext(Sword), tolerance: 5);
        Assert.InRange(CastleGraveyardUtils.GetActiveItemFullTimeInMinutes(Sword), 59, 60);

        Clock.Fake(noon.AddHours(2.5));
        Assert.True(CastleGraveyardUtils.CheckLoadGraveyardActiveItem(Sword));
        Assert.Equal((2, 0d), (State.graveyard_sword, CastleGraveyardUtils.GetSecondsToNext(Sword)));

        // What was found beyond that stays.
        State.graveyard_TNT = 5;
        Clock.Fake(noon.AddHours(9));
        Assert.False(CastleGraveyardUtils.CheckLoadGraveyardActiveItem(TNT));
        Assert.Equal(5, State.graveyard_TNT);

        // A new run begins with all that comes back, but without a pickaxe.
        MiniEventUtils.SetActiveEvent(MiniEventType.Graveyard);
        foreach (var tool in new[] { Sword, TNT }) CastleGraveyardUtils.CheckLoadGraveyardActiveItem(tool);
        Assert.Equal((0, 2, 1), (State.graveyard_pickaxe, State.graveyard_sword, State.graveyard_TNT));
    }

    [Fact]
    public void TheGatePaysOnceForEachFloorAndOnlyWhenThereIsSomethingToPay()
    {
        var rows = Enumerable.Range(1, 3)
            .Select(gold => new DBGraveyardReward { rewards = [new() { item_type = "gold", amount = gold }] }).ToList();
        Assert.Equal(ErrorCode.GRAVEYARD_SLOT_NOT_CONNECTED, OfflineLogic.ClaimGraveyardGateReward(rows).error_code);
        foreach (int paid in new[] { 2, 3, 1, 2 })
        {
            Board.board_data[Gateway].is_connected = true;
            Board.enemyDefeatCount = Board.enemyCount;
            Assert.Equal(0, OfflineLogic.ClaimGraveyardGateReward([]).success);
            Assert.Equal(paid, OfflineLogic.ClaimGraveyardGateReward(rows).data!.gold);
        }
        Assert.Equal((5, 5), (State.graveyard_current_level, Board.level));
    }

    [Theory]
    [InlineData(3, true)]
    [InlineData(2, false)]
    public void AnOpenGatePaysWhenTheRunIsOverUnlessThereWereOnlyTools(int floor, bool pays)
    {
        State.graveyard_current_level = floor;
        Board.board_data[Gateway].is_connected = true;
        Board.enemyDefeatCount = Board.enemyCount;
        Assert.False(MiniEventUtils.Owes(MiniEventType.Graveyard));

        Clock.Fake(Clock.UtcNow.AddDays(8));
        long ruby = Data.ruby;
        Assert.Equal(pays, MiniEventUtils.Owes(MiniEventType.Graveyard));
        OfflineLogic.LeaveMiniEvent(MiniEventType.Graveyard);
        Assert.Equal((pays ? 1 : 0, false), (OfflineLogic.TakeLeft().success, MiniEventUtils.Owes(MiniEventType.Graveyard)));
        Assert.Equal(pays ? 10 : 0, Data.ruby - ruby);
    }

    [Fact]
    public void APrizeCostsItsPointsAndTheLadderBeginsAnew()
    {
        var ladder = new GraveyardEventUseTools();
        Assert.Equal(ErrorCode.GRAVEYARD_PROGRESS_REWARD_NOT_CLAIMABLE, ladder.GetReward().error_code);
        State.graveyard_total_tools_point = 170;
        State.graveyard_event_usetools_reward_index = ladder.Rows.Count - 1;
        Assert.True(MiniEventUtils.GameCalls(MiniEventType.Graveyard));
        Assert.Equal(30, ladder.GetReward().data!.training_material);
        Assert.Equal((90, 0), (State.graveyard_total_tools_point, State.graveyard_event_usetools_reward_index));
    }

    [Fact]
    public void AStoredBoardIsMendedOrMadeAnew()
    {
        Lay((0, Grave), (1, Enemy));
        Board.board_data[0].is_dig = true;
        Board.enemyCount = 4;
        CastleGraveyardUtils.LoadBoard();
        Assert.True(Board.board_data[6].is_connected);
        Assert.Equal(3, Board.enemyDefeatCount);

        State.graveyard_current_level = 9;
        Board.board_data.RemoveAt(3);
        Assert.Equal(9, CastleGraveyardUtils.LoadBoard().level);
        Assert.True(Board.CanBePlayed());
    }

    [Fact]
    public void AKillAtAnyFrameLeavesADigOrAGateWhole()
    {
        Lay((0, Ruby1));
        long ruby = DBHelper.CurrentGameData.ruby;
        GoHome();
        var panel = PopupGraveyard.Open().graveyardPlayPanel;
        Frames(2);
        panel.Board.OnClickItem(0);
        KillAndStart();
        Assert.Equal((ruby + 50, Plenty - 1, true), (DBHelper.CurrentGameData.ruby, State.graveyard_pickaxe, Board.board_data[0].is_dig));

        Board.board_data[Gateway].is_connected = true;
        Assert.Equal(1, OfflineLogic.ClaimGraveyardGateReward().success);
        int material = State.training_material;
        KillAndStart();
        Assert.Equal((2, 2, material), (State.graveyard_current_level, Board.level, State.training_material));
    }

    [Fact]
    public void TheQuickDigDoesWhatTheSameDigsByHandDo()
    {
        State.graveyard_current_level = 2;
        State.graveyard_data = CastleGraveyardUtils.GetNewGraveyardData(2);
        State.graveyard_pickaxe = 12;
        string before = Json.Write(State);
        GoHome();
        TurnOffersAway();
        var panel = PopupGraveyard.Open().graveyardPlayPanel;
        panel.StartQuickDig();
        SeeThrough(() => !panel.IS_AUTO_MINING);
        var quick = Result();

        DBHelper.CurrentGameData.data = Json.Read<DBUserProperty>(before)!;
        for (int place = 0; State.graveyard_pickaxe > 0; place++)
            while (!Board.board_data[place].is_dig && State.graveyard_pickaxe > 0) OfflineLogic.UseGraveyardPickaxe(place);
        Assert.Equal(Result(), quick);

        static (string, int, int, int, int) Result() => (Json.Write(Board), State.graveyard_sword, State.graveyard_TNT,
            State.graveyard_total_mined, State.graveyard_total_tools_point);
    }

    [Fact]
    public void EscapeStopsTheQuickDigAndNothingElseLeavesIt()
    {
        GoHome();
        TurnOffersAway();
        var page = PopupGraveyard.Open();
        page.graveyardPlayPanel.StartQuickDig();
        Frames(5);
        page.ClickMissions();
        page.ClickBack();
        Assert.Equal((true, false, true), (PopupGraveyard.IsOpen, page.IsShowingMissions, PopupMessage.IsOpen));

        // It stands still behind the message, and goes on after it.
        int mined = State.graveyard_total_mined;
        Frames(60);
        Assert.Equal(mined, State.graveyard_total_mined);
        Escape();
        Frames(60);
        Assert.True(State.graveyard_total_mined > mined);
        Escape();
        Assert.Equal((true, false), (PopupGraveyard.IsOpen, page.graveyardPlayPanel.IS_AUTO_MINING));
    }

    [Fact]
    public void AToolIsDraggedOntoAGraveOrChosenAndUsedByKeys()
    {
        Lay((0, Enemy), (1, Grave));
        GoHome();
        TurnOffersAway();
        var panel = PopupGraveyard.Open().graveyardPlayPanel;
        Frames(20);
        Tap(Key.Right);
        Tap(Key.Enter);
        Frames(40);
        Assert.True(Board.board_data[0].is_dig);

        Drag(panel.ButtonOf(Sword), panel.Board.Items[0].Button);
        Frames(40);
        Assert.Equal((Sword, Plenty - 1, 1), (panel.current_type, State.graveyard_sword, Board.enemyDefeatCount));

        Tap(Key.D1);
        Tap(Key.Right);
        Tap(Key.Enter);
        Assert.True(Board.board_data[1].is_dig);
    }

    [Fact]
    public void TntIsTakenInHandForOneBlast()
    {
        Lay((0, Grave));
        GoHome();
        TurnOffersAway();
        var panel = PopupGraveyard.Open().graveyardPlayPanel;
        Frames(20);
        Press(panel.ButtonOf(TNT));
        foreach (int place in new[] { 0, 2 }) Press(panel.Board.Items[place].Button);
        Assert.Equal((Plenty - 1, Plenty - 1), (State.graveyard_TNT, State.graveyard_pickaxe));
    }

    static void Drag(Button from, Button to)
    {
        Controls.PressPointer(from.Rect.CanvasCenter);
        Frames(2);
        Controls.MovePointer(to.Rect.CanvasCenter);
        Frames(2);
        Controls.ReleasePointer(to.Rect.CanvasCenter);
        Frames(2);
    }

    static void Wake()
    {
        Lay((0, Enemy));
        OfflineLogic.UseGraveyardPickaxe(0);
    }

    /// <summary>A floor of plain graves, but for the named places.</summary>
    static void Lay(params (int Place, CastleGraveyardItemType Kind)[] finds)
    {
        for (int place = 0; place < Gateway; place++) Board.board_data[place] = new(Grave, isDouble: false) { is_connected = place == 0 };
        foreach (var (place, kind) in finds) Board.board_data[place] = new(kind, isDouble: false) { is_connected = place == 0 };
        Board.enemyCount = finds.Count(find => find.Kind == Enemy);
    }
}
