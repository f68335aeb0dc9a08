using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Net;

// The stamina that starts a run.
public static partial class APIHelper
{
    const int UsualStamina = 5;
    const int UnknownDifficultyStamina = 10;

    public static int MissionStamina => DBHelper.GetConfigInt("stamina_mission", UsualStamina);

    public static int DailyChallengeStamina => DBHelper.GetConfigInt("stamina_daily_challenge", UsualStamina);

    /// <summary>Whether the stamina would do for a story mission; spends nothing.</summary>
    public static void CheckStaminaStartStoryMission(Answered<BaseResponse>? callback) =>
        Tell(OfflineLogic.CheckStaminaStory(MissionStamina), callback);

    public static void StartMission(Answered<BaseResponse>? callback) => StartRun(MissionStamina, callback);

    /// <param name="staminaCode">"event_story_stamina" for the story of an event; anything else costs as a story mission.</param>
    public static void StartMission(string staminaCode, Answered<BaseResponse>? callback) => StartRun(PriceOf(staminaCode), callback);

    public static int PriceOf(string staminaCode) =>
        staminaCode == "event_story_stamina" ? GameConfigManager.CF_STORY_EVENT_STAMINA : MissionStamina;

    public static void StartDailyChallenge(Answered<BaseResponse>? callback) => StartRun(DailyChallengeStamina, callback);

    public static void StartEventMission(Answered<BaseResponse>? callback) =>
        StartRun(GameConfigManager.instance.CF_EVENT_STAMINA, callback);

    public static void StartEventMissionWithDifficulty(int difficulty, Answered<BaseResponse>? callback) =>
        StartRun(EventStamina((EventDifficult)difficulty), callback);

    public static void StartEventMissionFreeWithDifficulty(Answered<BaseResponse>? callback) => StartRun(0, callback);

    public static void StartEndlessMode(Answered<BaseResponse>? callback) =>
        StartRun(GameConfigManager.instance.CF_ENDLESS_STAMINA, callback);

    static void StartRun(int stamina, Answered<BaseResponse>? callback) => Tell(OfflineLogic.StartMission(stamina), callback);

    static int EventStamina(EventDifficult difficulty) => difficulty switch
    {
        EventDifficult.Easy => GameConfigManager.instance.CF_EVENT_STAMINA_EASY,
        EventDifficult.Normal => GameConfigManager.instance.CF_EVENT_STAMINA_NORMAL,
        EventDifficult.Hard => GameConfigManager.instance.CF_EVENT_STAMINA_HARD,
        _ => UnknownDifficultyStamina,
    };
}
