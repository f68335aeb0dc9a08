using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;

namespace Gildrun.DevTools;

/// <summary>Trials that were won behind him, with a prize left in the last, and a first try at the challenge of the day.</summary>
public sealed class ChallengeShare : ReachShare
{
    const int WorldsBehind = 2;

    public override void Give(Reach reach)
    {
        for (int world = 1; world <= reach.World - WorldsBehind; world++)
        {
            bool isLast = world == reach.World - WorldsBehind;
            foreach (var trial in DBHelper.GetlistChallengeByChapter(world))
                if (!isLast || trial.number < 2) Win(trial, isClaimed: !isLast);
        }
    }

    public override Task Finish(Reach reach)
    {
        DailyChallengeUtils.CheckDailyChallengeTime();
        DBHelper.State.GetDailyChallengeData().roundCleared = 1;
        return Task.CompletedTask;
    }

    static void Win(DBChallengeMode trial, bool isClaimed) => DBHelper.State.UpdateChallengeMissions(new()
    {
        m_MissionData = DBHelper.GetChallengeMissionModelByIndex(trial.index),
        m_IsComplete = 1,
        m_IsClaimed = isClaimed ? 1 : 0,
        m_IsClaimedAd = isClaimed ? 1 : 0,
    });
}
