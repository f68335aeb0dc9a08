/*
 * Answers the economy's calls from OfflineLogic, in the callback shape of the server's answers.
 * Where Tell is used, the rule has finished and the callback runs before the method returns, so
 * callers must be ready for it at once. Gift codes, renaming with a token and buying stamina hand
 * the callback to the rules instead. The methods that start a run differ in their stamina cost and
 * meet in StartRun.
 */
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Net;

// The economy, which the rules on the device answer.
public static partial class APIHelper
{
    /// <summary>
    /// Stands in when the configuration lacks the cost of a story mission or of a daily challenge.
    /// </summary>
    const int UsualStamina = 5;
    const int UnknownDifficultyStamina = 10;

    /// <summary>
    /// Read anew at each use, so a later change of the configuration counts from the next call.
    /// </summary>
    static int MissionStamina => DBHelper.GetConfigInt("stamina_mission", UsualStamina);

    /// <summary>
    /// The rule runs before Tell looks at the callback, so a null callback loses the answer but not
    /// the reward.
    /// </summary>
    public static void WatchAdReward(string location, OfferData? offer, Answered<WatchAdRewardResponse>? callback) =>
        Tell(OfflineLogic.WatchAdReward(location, offer), callback);

    /// <summary>
    /// AtOnce runs the rule before the task is returned. An exception from it comes out when the
    /// task is awaited, not at the call.
    /// </summary>
    public static Task<BaseRewardResponse> ReceiveAchievement(DBAchievement achievement, int? multiplier = null) =>
        AtOnce(() => OfflineLogic.ReceiveAchievement(achievement, multiplier));

    public static void RedeemGiftCode(string code, Answered<RedeemGiftCodeResponse>? callback) =>
        OfflineLogic.RedeemGiftCode(code, callback);

    /// <summary>Grants a mail's gift on the device; the mailbox then tells the server with <c>ClaimMail</c>.</summary>
    public static void ReceiveMailReward(DBMail mail, Answered<V2_MailReceiveRewardResponse>? callback) =>
        Tell(OfflineLogic.ReceiveMailReward(mail), callback);

    /// <summary>Needs the server, so a player whom it does not know yet hears that there was no answer.</summary>
    public static void ChangeName(string name, Answered<ChangeNameResponse>? callback)
    {
        // The pattern turns away null as well as an empty token. Without one the callback runs at
        // once; otherwise CheckName decides when.
        if (GetPlayerToken() is { Length: > 0 } token) OfflineLogic.CheckName(token, name, callback);
        else Tell(new ChangeNameResponse { error_code = ErrorCode.NO_ANSWER }, callback);
    }

    public static void GainStamina(int amount, Answered<GainStaminaResponse>? callback) => Tell(OfflineLogic.GainStamina(amount), callback);

    public static void BuyStamina(int staminaId, PurchaseItemData? purchase, Answered<BuyStaminaResponse>? callback) =>
        OfflineLogic.BuyStamina(staminaId, purchase, callback);

    public static void UsingRevive(string location, Answered<UsingReviveResponse>? callback) =>
        Tell(OfflineLogic.UsingRevive(location), callback);

    public static void UsingReviveRuby(int ruby, int reviveCount, Answered<UsingReviveResponse>? callback) =>
        Tell(OfflineLogic.UsingReviveRuby(ruby, reviveCount), callback);

    /// <summary>Whether the stamina would do for a story mission; spends nothing.</summary>
    public static void CheckStaminaStartStoryMission(Answered<BaseResponse>? callback) =>
        Tell(OfflineLogic.CheckStaminaStory(MissionStamina), callback);

    /// <summary>
    /// Costs the same MissionStamina that CheckStaminaStartStoryMission tests, so the check and the
    /// start agree while the configuration stays the same.
    /// </summary>
    public static void StartMission(Answered<BaseResponse>? callback) => StartRun(MissionStamina, callback);

    /// <param name="staminaCode">"event_story_stamina" for the story of an event; anything else costs as a story mission.</param>
    public static void StartMission(string staminaCode, Answered<BaseResponse>? callback) =>
        StartRun(staminaCode == "event_story_stamina" ? GameConfigManager.CF_STORY_EVENT_STAMINA : MissionStamina, callback);

    public static void StartDailyChallenge(Answered<BaseResponse>? callback) =>
        StartRun(DBHelper.GetConfigInt("stamina_daily_challenge", UsualStamina), callback);

    public static void StartEventMission(Answered<BaseResponse>? callback) =>
        StartRun(GameConfigManager.instance.CF_EVENT_STAMINA, callback);

    /// <summary>
    /// The cast accepts any number. One that matches none of the three difficulties reaches the
    /// last arm of EventStamina and costs 10.
    /// </summary>
    public static void StartEventMissionWithDifficulty(int difficulty, Answered<BaseResponse>? callback) =>
        StartRun(EventStamina((EventDifficult)difficulty), callback);

    /// <summary>
    /// A cost of 0 still goes through OfflineLogic.StartMission, so the start is handled by the
    /// same rule as a paid one.
    /// </summary>
    public static void StartEventMissionFreeWithDifficulty(Answered<BaseResponse>? callback) => StartRun(0, callback);

    public static void StartEndlessMode(Answered<BaseResponse>? callback) =>
        StartRun(GameConfigManager.instance.CF_ENDLESS_STAMINA, callback);

    /// <summary>
    /// The runs started here are charged at this one point, so a change to how a start is paid or
    /// answered belongs here.
    /// </summary>
    static void StartRun(int stamina, Answered<BaseResponse>? callback) => Tell(OfflineLogic.StartMission(stamina), callback);

    static int EventStamina(EventDifficult difficulty) => difficulty switch
    {
        EventDifficult.Easy => GameConfigManager.instance.CF_EVENT_STAMINA_EASY,
        EventDifficult.Normal => GameConfigManager.instance.CF_EVENT_STAMINA_NORMAL,
        EventDifficult.Hard => GameConfigManager.instance.CF_EVENT_STAMINA_HARD,
        _ => UnknownDifficultyStamina,
    };
}
