using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The challenge of the day: its tries, its chests and its midnight.</summary>
public static class DailyChallengeUtils
{
    public const string daily_challenge_time = "daily_challenge_time";

    public const int Chests = 3;

    static IEnumerable<int> ReadyChests => Enumerable.Range(1, Chests).Where(number => StepOf(number) == PrizeStep.Ready);

    static GameConfigManager Tuning => GameConfigManager.getInstance();

    /// <summary>The first time in a day, draws its challenge and renews its tries; true when it did.</summary>
    public static bool CheckDailyChallengeTime() => DBHelper.BeginNewDay(daily_challenge_time, state =>
    {
        OfflineLogic.Leave("GameFeatures/DailyChallenge", ReadyChests.Select(number => GachaManager.OpenGachaBox(BoxOf(number))));
        state.ResetDailyChallenge();
    });

    /// <summary>The day for which the player's challenge was drawn.</summary>
    public static DateTime GetDailyChallengeTime() => DBHelper.GetDayStamp(daily_challenge_time, 5);

    public static int CountPlaysLeft() => Math.Max(0, Tuning.CF_DAILY_CHALLENGE_MAX_PLAY - DBHelper.State.daily_challenge_play_time);

    public static bool CanPlayDailyChallenge() => CountPlaysLeft() > 0;

    public static bool IsDailyChallengeCleared() => DBHelper.State.daily_challenge_cleared > 0;

    /// <summary>Whether it can still be won for the first time today.</summary>
    public static bool IsUnwon() => !IsDailyChallengeCleared() && CanPlayDailyChallenge();

    /// <summary>It calls while it is unwon with tries left, and while a chest can be had for nothing.</summary>
    public static bool CheckNotiDailyChallenge() => IsUnwon() || ReadyChests.Any();

    public static string BoxOf(int chestNumber) => $"DailyChallengeReward{chestNumber}";

    /// <summary>What can be done with a chest; whether it is won is worked out anew.</summary>
    public static PrizeStep StepOf(int chestNumber) => ChestOf(chestNumber).StepOf(Tuning.CF_DAILY_CHALLENGE_RECLAIM_AD);

    /// <summary>The chest's record. Once won it stays so for the day, also when a later run gets less far.</summary>
    public static PlayerDailyChallengeChestData ChestOf(int number)
    {
        var chest = DBHelper.State.GetDailyChallengeData().GetDailyChallengeChestData(number);
        if (IsWon(number)) chest.m_IsComplete = 1;
        return chest;
    }

    /// <summary>How many chests a run with so many rounds beaten wins at its end, beside those that are won already.</summary>
    public static int CountNewChests(int rounds) => Tuning.CF_DAILY_CHALLENGE_CHEST_RULE == DailyChallengeChestRule.Round
        ? Enumerable.Range(1, Math.Min(rounds, Chests)).Count(number => ChestOf(number).m_IsComplete == 0)
        : 0;

    static bool IsWon(int chestNumber) => Tuning.CF_DAILY_CHALLENGE_CHEST_RULE switch
    {
        DailyChallengeChestRule.Round => DBHelper.State.GetDailyChallengeData().roundCleared >= chestNumber || IsDailyChallengeCleared(),
        DailyChallengeChestRule.ClearMap => DBHelper.State.daily_challenge_cleared >= chestNumber,
        _ => false,
    };
}
