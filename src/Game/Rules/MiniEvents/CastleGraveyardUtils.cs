using System.Globalization;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using static Gildrun.Data.CastleGraveyardItemType;

namespace Gildrun.Rules;

/// <summary>Whether the gate lets the player down, and the reason why not.</summary>
public readonly record struct GraveyardOpenGateStatus(bool success, int error_code);

/// <summary>What holds on the digging board: its floors, its gate, and how the tools come back.</summary>
public static class CastleGraveyardUtils
{
    static readonly TimeSpan s_LongAgo = TimeSpan.FromDays(100);

    static CastleGraveyardData? Board => DBHelper.State.graveyard_data;

    public static string GetGraveyardEventName(GraveyardEventType type) => $"GraveyardEvent_{type}";

    /// <summary>The ladder of prizes that the use of tools climbs; the other kind has none.</summary>
    public static GraveyardEventUseTools? GetGraveyardEventStatus(GraveyardEventType type) =>
        type == GraveyardEventType.UseTools ? new GraveyardEventUseTools() : null;

    public static GraveyardEventType GetCurrentGraveyardEvent() => GraveyardEventType.UseTools;

    public static bool CanGetProgressReward() => new GraveyardEventUseTools().CanClaim();

    public static CastleGraveyardData GetNewGraveyardData(int level)
    {
        var board = new CastleGraveyardData { level = level };
        board.GenMap();
        return board;
    }

    /// <summary>The stored floor, mended where it can be; one that cannot be played is made anew.</summary>
    public static CastleGraveyardData LoadBoard()
    {
        var state = DBHelper.State;
        if (Board is not { } board || !board.CanBePlayed())
        {
            board = GetNewGraveyardData(state.graveyard_current_level);
            state.graveyard_data = board;
        }
        NormalizeGraveyardBoard();
        return board;
    }

    public static void NormalizeGraveyardBoard()
    {
        Board?.Normalize();
        DBHelper.SaveGameData();
    }

    /// <summary>The gate need not be dug: it only has to be within reach, and nobody may be left to guard it.</summary>
    public static GraveyardOpenGateStatus CanOpenGate(int gateIndex)
    {
        int refusal = Board is not { } board ? ErrorCode.GRAVEYARD_BOARD_DATA_NULL
            : board.board_data.ElementAtOrDefault(gateIndex) is not { reward_type: Gate } gate ? ErrorCode.GRAVEYARD_WRONG_GATE_SLOT
            : !gate.is_connected ? ErrorCode.GRAVEYARD_SLOT_NOT_CONNECTED
            : GameConfigManager.instance.CF_GRAVEYARD_KILL_ALL_ENEMY && board.enemyDefeatCount < board.enemyCount
                ? ErrorCode.GRAVEYARD_NOT_KILL_ALL_ENEMY
            : ErrorCode.NONE;
        return new GraveyardOpenGateStatus(refusal == ErrorCode.NONE, refusal);
    }

    /// <summary>Of the floor's enemies, how many have fallen; empty where there are none.</summary>
    public static string GetEnemyKillInString() =>
        Board is { enemyCount: > 0 } board ? $"{board.enemyDefeatCount}/{board.enemyCount}" : "";

    /// <summary>How many of a tool the player holds.</summary>
    public static ref int HeldOf(DBUserProperty state, CastleGraveyardItemType tool)
    {
        if (tool == Sword) return ref state.graveyard_sword;
        if (tool == TNT) return ref state.graveyard_TNT;
        return ref state.graveyard_pickaxe;
    }

    /// <summary>Up to how many of a tool come back by themselves. Found and bought ones may be more.</summary>
    public static int GetMaxCount(CastleGraveyardItemType tool) => tool switch
    {
        Sword => GameConfigManager.instance.CF_GRAVEYARD_MAX_GENERATED_SWORD,
        TNT => GameConfigManager.instance.CF_GRAVEYARD_MAX_GENERATED_TNT,
        Pickaxe => GameConfigManager.instance.CF_GRAVEYARD_BASE_MAX_SHOVEL,
        _ => int.MaxValue,
    };

    /// <summary>The seconds in which one of a tool comes back.</summary>
    public static int GetRechargeTime(CastleGraveyardItemType tool) => tool switch
    {
        Sword => Math.Max(1, GameConfigManager.instance.CF_GRAVEYARD_SWORD_RECHARGE_TIME),
        TNT => Math.Max(1, GameConfigManager.instance.CF_GRAVEYARD_TNT_RECHARGE_TIME),
        Pickaxe => Math.Max(1, GameConfigManager.instance.CF_GRAVEYARD_PICKAXE_RECHARGE_TIME),
        _ => int.MaxValue,
    };

    /// <summary>Since when a tool has been coming back. One without a stamp has had all the time that it needs.</summary>
    public static DateTime GetLastGraveyardActiveItemTime(CastleGraveyardItemType tool)
    {
        if (!IsTool(tool)) return MyTimeManager.Now;
        if (DateTime.TryParse(DBHelper.GetUserProperty(StampOf(tool)), CultureInfo.InvariantCulture, out var stamp))
            return DBHelper.Begun(stamp, time => SaveLastGraveyardActiveItemTime(tool, time));

        var longAgo = MyTimeManager.Now - s_LongAgo;
        SaveLastGraveyardActiveItemTime(tool, longAgo);
        return longAgo;
    }

    public static void SaveLastGraveyardActiveItemTime(CastleGraveyardItemType tool, DateTime time)
    {
        if (IsTool(tool)) DBHelper.SetUserProperty(StampOf(tool), time.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>A new run begins with every sword and TNT that comes back by itself; the pickaxes have to be earned.</summary>
    public static void ReadyTools()
    {
        foreach (var tool in new[] { Sword, TNT }) SaveLastGraveyardActiveItemTime(tool, MyTimeManager.Now.AddDays(-10));
    }

    /// <summary>Gives what has come back of a tool since its stamp. Answers whether there was room for any.</summary>
    public static bool CheckLoadGraveyardActiveItem(CastleGraveyardItemType tool)
    {
        var now = MyTimeManager.Now;
        var last = GetLastGraveyardActiveItemTime(tool);
        int period = GetRechargeTime(tool);
        long periods = (long)((now - last).TotalSeconds / period);
        if (periods < 1) return false;

        ref int held = ref HeldOf(DBHelper.State, tool);
        int most = GetMaxCount(tool);
        bool hasRoom = held < most;
        if (hasRoom) held = (int)Math.Min(held + periods, most);
        SaveLastGraveyardActiveItemTime(tool, hasRoom ? last.AddSeconds(periods * period) : now);
        return hasRoom;
    }

    /// <summary>The minutes until as many of a tool are there as come back by themselves.</summary>
    public static int GetActiveItemFullTimeInMinutes(CastleGraveyardItemType tool)
    {
        int missing = GetMaxCount(tool) - HeldOf(DBHelper.State, tool);
        return missing <= 0 ? 0 : (int)((GetRechargeTime(tool) * (long)missing - GetSecondsSince(tool)) / 60);
    }

    /// <summary>The seconds until the next of a tool comes back; 0 while none does.</summary>
    public static double GetSecondsToNext(CastleGraveyardItemType tool) => HeldOf(DBHelper.State, tool) >= GetMaxCount(tool)
        ? 0
        : GetRechargeTime(tool) - GetSecondsSince(tool) % GetRechargeTime(tool);

    static long GetSecondsSince(CastleGraveyardItemType tool) =>
        (long)(MyTimeManager.Now - GetLastGraveyardActiveItemTime(tool)).TotalSeconds;

    static bool IsTool(CastleGraveyardItemType type) => type is Sword or TNT or Pickaxe;

    static string StampOf(CastleGraveyardItemType tool) => $"last_graveyard_{tool}_time".ToLowerInvariant();
}
