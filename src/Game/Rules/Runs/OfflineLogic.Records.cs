using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Rules;

// Results that live on the server: clan battles, arena matches and the season's ranking. They are sent at once, and queued only when no
// answer comes or the game closes.
public static partial class OfflineLogic
{
    const int LastClanStage = 5;
    const int NotInClan = 4;
    const float NoticeSeconds = 3;

    /// <summary>Done when the server has answered the last match, or has been given up. Rivals and ranking are old until then.</summary>
    public static Task ArenaMatchSent { get; private set; } = Task.CompletedTask;

    /// <summary>
    /// Whether the last fight for the clan counts for nothing, because its leader has removed the player meanwhile. The server says so a moment
    /// after the fight, which "OnClanError" tells.
    /// </summary>
    public static bool IsClanFightLost { get; private set; }

    public static void UpdateAddTotalSpinToken(int point) => SeasonRanking.Tokens.Add(point);

    public static void UpdateAddTotalSpinCoin(int point) => SeasonRanking.Coins.Add(point);

    public static void RecordWinBossRaid_ClanBattle(int clanID, int stage)
    {
        IsClanFightLost = false;
        if (clanID <= 0 || stage > LastClanStage) return;

        string record = Json.Write(new { stage = stage + 1, clan_id = clanID });
        WithServerTime(() => SendClanRecord(record), () => TaskCreator.AddLateWrite(new LateWrite { path = APIHelper.ClanFightPath, body = record }));
    }

    public static void RecordWinBossSlayer_ClanBattle(int clanID, int medal)
    {
        if (clanID > 0) WithServerTime(() => DoRecordWinBossSlayer_ClanBattle(clanID, medal).Forget(), () => TaskCreator.AddLateFight(clanID, medal));
    }

    /// <param name="data">The match, as JSON.</param>
    /// <param name="retry">How often it was sent before.</param>
    public static void RecordArenaMatch(string data, int retry = 0)
    {
        if (Platform.IsClosing)
        {
            TaskCreator.AddLateWrite(new LateWrite { path = APIHelper.ArenaMatchPath, body = data });
            return;
        }
        ArenaMatchSent = new ServerCall { Retry = Retry.Ask, Retried = retry, OutboxPath = APIHelper.ArenaMatchPath }
            .Write<BaseResponse>(data, APIHelper.ArenaSavePVPMatch);
        ArenaMatchSent.Forget();
    }

    public static void OnFailedInternetConnection() =>
        ErrorPresenter.Present(new ErrorNotice.Toast(ErrorMgr.Text("clan_battle_internet_fail_msg"), NoticeSeconds));

    [OnReset]
    static void ForgetRecords()
    {
        ArenaMatchSent = Task.CompletedTask;
        IsClanFightLost = false;
    }

    static async Task DoRecordWinBossSlayer_ClanBattle(int clanID, int medal)
    {
        var call = new ServerCall { Errors = ErrorTexts.Expedition, Refused = TellOfLostFight };
        int code = ErrorCode.NO_ANSWER;
        var standing = await call.Send<PlayerClanChallengeModeResponse>(answered =>
            APIHelper.GetCurrentPlayerClanChallengeMode(clanID, (ok, error, answer) =>
            {
                code = error;
                answered(ok, error, answer);
            }));
        if (standing is null)
        {
            if (code == ErrorCode.NO_ANSWER) TaskCreator.AddLateFight(clanID, medal);
            return;
        }

        if (standing.data is not { id: > 0, slot_remain_phase3: var slots }) ShowNoClanRecord();
        else SendClanRecord(Json.Write(new { clan_id = clanID, total_medal = medal, slot_remain_phase3 = slots + 1 }));
    }

    static void SendClanRecord(string data) =>
        new ServerCall { Retry = Retry.Ask, Errors = ErrorTexts.Expedition, OutboxPath = APIHelper.ClanFightPath, Refused = NoteLostFight }
            .Write<PlayerClanChallengeModeResponse>(data, APIHelper.UpdatePlayerClanChallengeMode).Forget();

    static bool NoteLostFight(BaseResponse? answer)
    {
        if (ErrorMgr.CodeOf(answer) != NotInClan) return false;

        IsClanFightLost = true;
        Messages.Post(NotificationKey.OnClanError);
        return true;
    }

    // The result has no line for it, since it shows the medals.
    static bool TellOfLostFight(BaseResponse? answer)
    {
        bool isLost = NoteLostFight(answer);
        if (isLost) ErrorPresenter.Present(new ErrorNotice.Message(Texts.Of("Clan/fight_in_vain"), "", null));
        return isLost;
    }

    /// <summary>Goes on once the server has told the time, asking the player to connect for as long as they want to try.</summary>
    /// <param name="keep">Puts it into the outbox, for a player who does not want to or has closed the game.</param>
    static void WithServerTime(Action send, Action keep)
    {
        var time = MyTimeManager.getInstance();
        if (Platform.IsClosing) keep();
        else if (time.GetTimeNow().isServerTime) send();
        else if (!MyUtils.CheckInternet()) AskToConnect(send, keep);
        else
        {
            var wait = PopupLoading.BeginWait();
            time.LoadServerTime((ok, _) =>
            {
                wait.Dispose();
                if (ok) send();
                else AskToConnect(send, keep);
            });
        }
    }

    static void AskToConnect(Action send, Action keep)
    {
        static Action Closing(Action next) => () =>
        {
            PopupMessage.HidePopup();
            next();
        };
        PopupMessage.ShowNoInternetWithRetry(Closing(() => WithServerTime(send, keep)), Closing(() =>
        {
            keep();
            OnFailedInternetConnection();
        }));
    }

    static void ShowNoClanRecord() => ErrorPresenter.Present(
        new ErrorNotice.Message(Texts.Of("Clan/invalid_player_clan_challenge"), "", null));
}
