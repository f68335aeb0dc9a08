using System.Text.Json.Nodes;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Net;

/// <summary>Whether a failed call is made again, at most "cf_max_retry_api" times.</summary>
public enum Retry
{
    Never,

    /// <summary>When no answer came, the player is offered another try.</summary>
    Ask,

    /// <summary>After any failure, without a word.</summary>
    AtOnce,
}

/// <summary>Whose meanings the codes of a failure have.</summary>
public enum ErrorTexts { Usual, Clan, Expedition }

/// <summary>
/// One awaitable call to the server, with its busy indicator, its retries and its error. It answers null when it failed, of which the
/// player has then been told, and when its screen has closed meanwhile.
/// </summary>
public sealed record ServerCall
{
    readonly Appearance? m_Screen;

    /// <summary>A call whose answer counts whatever closes meanwhile, as that of a payment must.</summary>
    public ServerCall() { }

    /// <summary>A call for a popup, page or tab that is shown now.</summary>
    public ServerCall(Component screen) => m_Screen = new Appearance(screen);

    public Retry Retry { get; init; }

    /// <summary>How many retries have been used up before.</summary>
    public int Retried { get; init; }

    public ErrorTexts Errors { get; init; }

    /// <summary>No busy indicator and no error, for what fills itself in the background.</summary>
    public bool IsQuiet { get; init; }

    /// <summary>Asked when the answer comes; false drops it, as for a tab that is no longer the chosen one.</summary>
    public Func<bool>? IsWanted { get; init; }

    /// <summary>Called when it has failed for good and the screen is still there: to close it, or to show an empty list.</summary>
    public Action? Failed { get; init; }

    /// <summary>Takes the server's refusal in place of the error box. It answers whether it has.</summary>
    public Func<BaseResponse?, bool>? Refused { get; init; }

    /// <summary>Called when the player was offered another try and declined.</summary>
    public Action? Declined { get; init; }

    /// <summary>Called when the last of its tries has failed, after the error.</summary>
    public Action? UsedUp { get; init; }

    /// <summary>
    /// The path of a <see cref="Write{T}"/> that must not be lost: when its tries have brought no answer, the outbox goes on with it.
    /// </summary>
    public string OutboxPath { get; init; } = "";

    bool IsDropped => m_Screen is { IsOver: true } || IsWanted?.Invoke() == false;

    /// <summary>For a request that calls back.</summary>
    public Task<T?> Send<T>(Action<Answered<T>> request) where T : BaseResponse => Send(() => APIService.Awaited(request));

    /// <summary>For a request that adds or pays. Every try carries the same "request_id", so the server counts it once.</summary>
    /// <param name="body">A record, or its JSON.</param>
    public Task<T?> Write<T>(object body, Action<string, Answered<T>> request) where T : BaseResponse
    {
        var members = JsonNode.Parse(body as string ?? Json.Write(body))!.AsObject();
        members.TryAdd("request_id", PlayerRow.NewUid());
        string stamped = members.ToJsonString();
        return OutboxPath.Length > 0 ? WriteSurely(stamped, request) : Send<T>(answered => request(stamped, answered));
    }

    async Task<T?> WriteSurely<T>(string body, Action<string, Answered<T>> request) where T : BaseResponse
    {
        bool hasLeft = false;
        int lastCode = ErrorCode.NO_ANSWER;
        var response = await Send<T>(answered =>
        {
            hasLeft |= Platform.Reachable;
            request(body, (ok, code, answer) =>
            {
                lastCode = code;
                answered(ok, code, answer);
            });
        });
        if (lastCode == ErrorCode.NO_ANSWER) TaskCreator.AddLateWrite(new LateWrite { path = OutboxPath, body = body, has_left = hasLeft });
        return response;
    }

    /// <summary>For a request that is awaited.</summary>
    public async Task<T?> Send<T>(Func<Task<(bool ok, int errorCode, T? response)>> request) where T : BaseResponse
    {
        if (!IsQuiet && Retry != Retry.Ask && !MyUtils.CheckInternet())
        {
            PopupMessage.ShowNoInternet();
            return Fail<T>();
        }
        for (int retries = Retried; ; retries++)
        {
            var (ok, errorCode, response) = await Try(request);
            if (IsDropped) return null;
            if (ok) return response;
            if (!await GoesOn(errorCode, response, retries) || IsDropped) return Fail<T>();
        }
    }

    async Task<T> Try<T>(Func<Task<T>> request)
    {
        using var wait = IsQuiet ? null : PopupLoading.BeginWait();
        return await request();
    }

    T? Fail<T>() where T : class
    {
        if (!IsDropped) Failed?.Invoke();
        return null;
    }

    async Task<bool> GoesOn(int errorCode, BaseResponse? response, int retries)
    {
        bool hasRetries = retries < GameConfigManager.instance.CF_MAX_RETRY_API;
        if (hasRetries && Retry == Retry.AtOnce) return true;

        // Where codes have meanings of their own, the transport has heard of it.
        var outbox = UpdateTaskMgr.getInstance();
        if (Errors == ErrorTexts.Usual) outbox.LearnFrom(errorCode);
        if (IsQuiet) return false;
        if (outbox.IsSentAway)
        {
            // No try can help before the device signs in again.
            ErrorPresenter.Present(new ErrorNotice.SentAway());
            Declined?.Invoke();
            return false;
        }
        if (hasRetries && errorCode != ErrorCode.NO_ANSWER && Refused?.Invoke(response) == true) return false;
        if (hasRetries && Retry == Retry.Ask && errorCode == ErrorCode.NO_ANSWER) return await AskToRetry(response);

        if (Errors == ErrorTexts.Clan) ClanErrorMgr.ShowError(response);
        else if (Errors == ErrorTexts.Expedition) ClanErrorMgr.ShowChallengeError(response);
        else ErrorMgr.ShowError(response);
        if (!hasRetries) UsedUp?.Invoke();
        return false;
    }

    async Task<bool> AskToRetry(BaseResponse? response)
    {
        var again = new Answer<bool>();
        if (Errors == ErrorTexts.Usual) ErrorMgr.ShowWithRetry(response, () => again.Give(true), () => again.Give(false));
        else ClanErrorMgr.ShowWithRetry(response, () => again.Give(true), () => again.Give(false));
        DeclineWhenClosed(again).Forget();
        if (await again) return true;
        if (!IsDropped) Declined?.Invoke();
        return false;
    }

    // Another message can take the box, and then neither button is ever pressed.
    static async Task DeclineWhenClosed(Answer<bool> again)
    {
        await Later.Until(() => again.IsGiven || !PopupMessage.IsOpen);
        again.Give(false);
    }
}
