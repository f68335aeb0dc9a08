using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The trials of the worlds: which are open, and which owe a prize.</summary>
public static class TrialUtils
{
    const int Levels = 3;

    /// <summary>The first world behind the best in which a trial was won and its free prize not taken.</summary>
    public static int? FirstUnclaimed()
    {
        int end = Math.Min(UserData.GetBestWorld(), Constants.MAX_WORLD + 1);
        for (int world = 1; world < end; world++)
            if (IsUnclaimedTrial(world)) return world;
        return null;
    }

    /// <summary>The first world that was reached and has a trial that was not won.</summary>
    public static int? FirstUnfinished() => DBHelper.GetList<DBChallengeMode>()
        .Where(trial => trial.world <= UserData.GetBestWorld() && !IsWon(trial.world, trial.number))
        .Min(trial => (int?)trial.world);

    public static bool IsUnclaimedTrial(int world) =>
        Enumerable.Range(1, Levels).Any(level => DBHelper.State.GetChallengeMission(world, level)?.StepOf(hasSecond: false) == PrizeStep.Ready);

    /// <summary>The easy one is always open, and each other when the one before it is won.</summary>
    public static bool IsOpen(DBChallengeMode trial) =>
        trial.number <= 1 || IsWon(trial.world, trial.number) || IsWon(trial.world, trial.number - 1);

    public static PrizeStep StepOf(DBChallengeMode trial) =>
        DBHelper.State.GetChallengeMission(trial.world, trial.number)?.StepOf(GameConfigManager.getInstance().CF_CHALLENGE_RECLAIM_AD)
        ?? PrizeStep.NotWon;

    static bool IsWon(int world, int number) => DBHelper.State.GetChallengeMission(world, number)?.m_IsComplete > 0;
}
