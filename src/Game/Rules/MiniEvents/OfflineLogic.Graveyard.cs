using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using static Gildrun.Data.CastleGraveyardItemType;

namespace Gildrun.Rules;

// The digging board. Each use of a tool opens, pays and stores all at once; the page shows it afterwards.
public static partial class OfflineLogic
{
    const int StarterPickaxes = 5, Gateway = CastleGraveyardData.Side * CastleGraveyardData.Side - 1;

    /// <summary>Strikes a grave that is within reach; a double one needs two blows.</summary>
    public static GraveyardToolResponse UseGraveyardPickaxe(int index) => UseGraveyardTool(Pickaxe, index, (board, answer) =>
    {
        var cell = board.board_data[index];
        if (cell.is_dig || cell.reward_type == Gate) return false;

        cell.durable--;
        DBHelper.State.graveyard_total_mined = Amounts.Add(DBHelper.State.graveyard_total_mined, 1);
        if (cell.durable < 1) Open(board, index, answer);
        return true;
    });

    /// <summary>Fells an enemy that was woken.</summary>
    public static GraveyardToolResponse UseGraveyardSword(int index) => UseGraveyardTool(Sword, index, (board, answer) =>
    {
        if (board.board_data[index] is not { is_dig: true, reward_type: Enemy }) return false;

        GetRewardFromEnemy(board, index, answer);
        return true;
    });

    /// <summary>Opens every grave of a block, double ones too, and fells who stands there. Who is uncovered by it stays.</summary>
    public static GraveyardToolResponse UseGraveyardTnt(int index) => UseGraveyardTool(TNT, index, (board, answer) =>
    {
        if (board.board_data[index] is { is_dig: true, reward_type: Enemy } || !board.HasBlastTarget(index)) return false;

        foreach (int place in board.GetBlock(index))
        {
            if (board.board_data[place] is { is_dig: true, reward_type: Enemy }) GetRewardFromEnemy(board, place, answer);
            else if (!board.board_data[place].is_dig)
            {
                DBHelper.State.graveyard_total_mined = Amounts.Add(DBHelper.State.graveyard_total_mined, 1);
                Open(board, place, answer);
            }
        }
        return true;
    });

    /// <summary>Goes down to the next floor, and pays for this one. The rewards take turns.</summary>
    public static ClaimGraveyardGateRewardResponse ClaimGraveyardGateReward(
        List<DBGraveyardReward>? listReward = null) => Operation(gameData =>
    {
        var status = CastleGraveyardUtils.CanOpenGate(Gateway);
        if (!status.success) return Refuse<ClaimGraveyardGateRewardResponse>(status.error_code);
        if (GetGraveyardGateReward(listReward) is not { } bundle)
            return Refuse<ClaimGraveyardGateRewardResponse>(ErrorCode.GRAVEYARD_PROGRESS_REWARD_NOT_FOUND);

        int floor = GoDown(gameData.data);
        return new ClaimGraveyardGateRewardResponse
        {
            success = 1,
            offerData = bundle,
            data = Keep(bundle, gameData, "graveyard_complete_level", Details(("level", floor))),
        };
    });

    /// <summary>What the gate of the present floor pays; null without any row.</summary>
    public static OfferData? GetGraveyardGateReward(List<DBGraveyardReward>? rows = null)
    {
        rows ??= DBHelper.GetListGraveyardRewardByCategory("Graveyard_Gate_Rewards");
        return rows.Count == 0
            ? null
            : ItemRewardDataConfig.ConvertListRewardConfigToOfferData(rows[DBHelper.State.graveyard_current_level % rows.Count].rewards);
    }

    /// <summary>What an open gate still owes when the run is over, whose tools are of no more use; null for nothing.</summary>
    public static OfferData? GetGraveyardGateRewardLeft()
    {
        if (!CastleGraveyardUtils.CanOpenGate(Gateway).success || GetGraveyardGateReward() is not { } prize) return null;

        prize.graveyard_pickaxe = prize.graveyard_sword = prize.graveyard_TNT = 0;
        return prize.IsEmpty() ? null : prize;
    }

    /// <summary>The tools with which a player begins, once for all runs; null when he has had them.</summary>
    public static BaseRewardResponse? TakeGraveyardStarterTools() => DBHelper.State.first_load_graveyard != 1 ? null : WhenDue(gameData =>
    {
        gameData.data.first_load_graveyard = 0;
        var tools = new OfferData { graveyard_pickaxe = StarterPickaxes, graveyard_sword = 1, graveyard_TNT = 1 };
        return Granted(tools, gameData, "graveyard_first_load");
    });

    internal static GraveyardEventResponse ClaimGraveyardToolsReward(GraveyardEventUseTools ladder) => Operation(gameData =>
    {
        var state = gameData.data;
        int refusal = ladder.Rows.Count < 1 ? ErrorCode.GRAVEYARD_PROGRESS_REWARD_EMPTY
            : ladder.Next is null ? ErrorCode.GRAVEYARD_PROGRESS_REWARD_NOT_FOUND
            : !ladder.CanClaim() ? ErrorCode.GRAVEYARD_PROGRESS_REWARD_NOT_CLAIMABLE
            : ErrorCode.NONE;
        if (refusal != ErrorCode.NONE) return Refuse<GraveyardEventResponse>(refusal);

        return new GraveyardEventResponse { success = 1, data = Keep(TakeNext(ladder, state), gameData, "graveyard_event_use_tools") };
    });

    /// <returns>The floor that is left behind.</returns>
    static int GoDown(DBUserProperty state)
    {
        int floor = state.graveyard_current_level++;
        state.graveyard_data = CastleGraveyardUtils.GetNewGraveyardData(floor + 1);
        return floor;
    }

    static OfferData TakeGraveyardToolsRewards(DBUserProperty state)
    {
        var bundle = new OfferData();
        var ladder = new GraveyardEventUseTools();
        while (ladder.CanClaim() && ladder.Next is not null) bundle.AddOffer(TakeNext(ladder, state));

        // Without a row for the next prize, what is left would be owed for ever.
        state.graveyard_total_tools_point %= GraveyardEventUseTools.GetGoal();
        return bundle;
    }

    static OfferData TakeNext(GraveyardEventUseTools ladder, DBUserProperty state)
    {
        var bundle = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(ladder.Next!.rewards);
        state.graveyard_total_tools_point -= GraveyardEventUseTools.GetGoal();
        state.graveyard_event_usetools_reward_index = (state.graveyard_event_usetools_reward_index + 1) % ladder.Rows.Count;
        return bundle;
    }

    /// <param name="work">Answers false when the tool does nothing there, before it changes anything.</param>
    static GraveyardToolResponse UseGraveyardTool(
        CastleGraveyardItemType tool, int index, Func<CastleGraveyardData, GraveyardToolResponse, bool> work) => Operation(gameData =>
    {
        var state = gameData.data;
        string location = tool switch { Sword => "graveyard_use_sword", TNT => "graveyard_use_TNT", _ => "graveyard_use_shovel" };
        if (state.graveyard_data is not { } board) return Refuse<GraveyardToolResponse>(ErrorCode.GRAVEYARD_BOARD_DATA_NULL);
        if (board.board_data.ElementAtOrDefault(index) is not { is_connected: true })
            return Refuse<GraveyardToolResponse>(ErrorCode.GRAVEYARD_SLOT_NOT_CONNECTED);

        int before = CastleGraveyardUtils.HeldOf(state, tool);
        var answer = new GraveyardToolResponse { success = 1 };
        if (before < 1 || !work(board, answer)) return Refuse<GraveyardToolResponse>(ErrorCode.NONE);

        DBHelper.DecreaseGraveyardTool(gameData, tool, location.ToLowerInvariant());
        state.graveyard_total_tools_point = Amounts.Add(state.graveyard_total_tools_point, GraveyardEventUseTools.GetPoints(tool));

        // The first that is missing begins to come back now.
        if (before == (tool == Pickaxe ? 1 : CastleGraveyardUtils.GetMaxCount(tool)))
            CastleGraveyardUtils.SaveLastGraveyardActiveItemTime(tool, MyTimeManager.Now);

        if (BundleOf(answer.finds) is { } bundle) answer.data = Keep(bundle, gameData, location, Details(("level", board.level)));
        return answer;
    });

    static void Open(CastleGraveyardData board, int index, GraveyardToolResponse answer)
    {
        board.board_data[index].is_dig = true;
        answer.finds.Add(new GraveyardFind(index, board.board_data[index]));
        answer.reached.AddRange(board.UpdateNeighbor(index));
    }

    // He leaves something behind, which the player takes at once.
    static void GetRewardFromEnemy(CastleGraveyardData board, int index, GraveyardToolResponse answer)
    {
        var left = new CastleGraveyardItemData(TrainingSpecialMaterial, isDouble: false) { is_dig = true, is_connected = true };
        board.board_data[index] = left;
        board.enemyDefeatCount++;
        answer.finds.Add(new GraveyardFind(index, left));
    }

    static OfferData? BundleOf(List<GraveyardFind> finds)
    {
        OfferData? bundle = null;
        foreach (var (_, cell) in finds)
        {
            if (cell.reward_type is None or Grave or Enemy or Gate) continue;

            bundle ??= new OfferData();
            _ = cell.reward_type switch
            {
                TrainingMaterial1 or TrainingMaterial2 or TrainingMaterial3 => bundle.training_material += cell.reward_count,
                Ruby1 or Ruby2 => bundle.ruby += cell.reward_count,
                Sword => bundle.graveyard_sword += cell.reward_count,
                Pickaxe => bundle.graveyard_pickaxe += cell.reward_count,
                TNT => bundle.graveyard_TNT += cell.reward_count,
                _ => bundle.training_special_material += cell.reward_count,
            };
        }
        return bundle;
    }
}
