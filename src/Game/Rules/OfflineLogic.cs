using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

/// <summary>The economy: each operation checks, pays, grants and saves on the device, and answers as the server would.</summary>
public static partial class OfflineLogic
{
    /// <summary>Stands in a bundle for a hero, shard or material that is drawn when it is granted.</summary>
    public const string AnyOne = "random";

    /// <summary>Spends experience on as many levels as it pays for. Above the table's last level it only piles up.</summary>
    public static LevelUpData CheckLevelUp(int level, long exp)
    {
        var rewards = new OfferData();
        int reached = level;
        for (; DBHelper.GetPlayerLevel(reached) is { } row && exp >= row.xp; reached++)
        {
            exp -= row.xp;
            rewards.AddOffer(ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards));
        }
        return new LevelUpData(reached > level, reached, exp, rewards);
    }

    /// <summary>What the way from the first level to that one pays in runes.</summary>
    internal static int GetRunesOfLevels(int reached) => DBHelper.GetList<DBPlayerLevel>().Where(row => row.level < reached)
        .Sum(row => ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards).rune);

    /// <summary>
    /// The frame of every operation. Its steps check first and change after; unless they refuse, the rows that they wrote,
    /// the game data and the queued changes reach the disk as one transaction before the answer returns. A disk that fails is a refusal.
    /// </summary>
    static T Operation<T>(Func<DBGameData, T> steps, bool isDeed = true) where T : BaseResponse, new() => DBHelper.TryTogether(() =>
    {
        if (DBHelper.GetGameData() is not { } gameData) return Refuse<T>(ErrorCode.PLAYER_NOT_FOUND);

        bool wasFull = IsStaminaFull(gameData);
        var answer = steps(gameData);
        if (answer.success <= 0) return answer;

        // Nothing comes back to a full bar: the wait for the next point begins as it falls, or as its maximum rises.
        if (wasFull && !IsStaminaFull(gameData)) gameData.stamina.start_time = MyTimeManager.Now;
        if (isDeed) gameData.data.CountDeed();
        DBHelper.SaveGameData(gameData);
        TaskCreator.AddTaskUpdateGameData();
        return answer;
    }) ?? Refuse<T>(ErrorCode.NOT_SAVED);

    /// <summary>An operation that the calendar sets off on each of the player's devices, and no deed of his.</summary>
    static T WhenDue<T>(Func<DBGameData, T> steps) where T : BaseResponse, new() => Operation(steps, isDeed: false);

    static T Done<T>() where T : BaseResponse, new() => new() { success = 1 };

    static T Refuse<T>(int errorCode) where T : BaseResponse, new() => new() { error_code = errorCode };

    /// <summary>The refusal for a price that the player's rubies do not cover, or null when they do.</summary>
    static T? LacksRuby<T>(DBGameData gameData, long price, int errorCode = ErrorCode.RUBY_NOT_ENOUGH) where T : BaseResponse, new() =>
        gameData.ruby < price ? new T { error_code = errorCode, ruby_need = Amounts.Clamp(price - gameData.ruby) } : null;

    /// <summary>Extra entries for the log of an operation.</summary>
    static Dictionary<string, string> Details(params ReadOnlySpan<(string Name, object? Value)> entries) => GameTracking.Details(entries);
}
