/*
 * Holds the start time, tokens, points and claim marks of the challenge in fields and
 * dictionaries. The setters overwrite one entry by its key and check nothing. A missing point
 * entry reads as 0 through GetChallengeQuestPoint.
 */
using Gildrun.Core;

namespace Gildrun.Data;

/// <summary>The player's progress in the 7-day challenge.</summary>
public sealed class Challenge7Days
{
    public DateTime active_time = Clock.Now;
    public int challenge_token;
    public bool activated;
    public Dictionary<int, int> challenge_point = [];
    public Dictionary<string, bool> challenge_quest_claimed = [];
    public Dictionary<string, bool> challenge_quest_reclaimed = [];
    public Dictionary<int, bool> challenge_progress_claimed = [];
    public Dictionary<int, bool> login_day = [];

    /// <summary>
    /// Each call restarts the time, even when the challenge is already activated.
    /// </summary>
    public void SetActiveTime()
    {
        active_time = MyTimeManager.Now;
        activated = true;
    }

    public int GetChallengeQuestPoint(ChallengeQuestType quest_type) => challenge_point.GetValueOrDefault((int)quest_type);

    /// <summary>
    /// Replaces the points and does not add: 3 and then 2 leaves 2.
    /// </summary>
    public void SetChallengePoint(ChallengeQuestType quest_type, int point) => challenge_point[(int)quest_type] = point;

    public void SetChallengeQuestClaim(string uid, bool is_claimed) => challenge_quest_claimed[uid] = is_claimed;

    public void SetChallengeQuestReClaim(string uid, bool is_claimed) => challenge_quest_reclaimed[uid] = is_claimed;

    public void SetChallengeProgressClaim(int index, bool is_claimed) => challenge_progress_claimed[index] = is_claimed;

    public void SetLoginChallenge(int day, bool is_login) => login_day[day] = is_login;
}
