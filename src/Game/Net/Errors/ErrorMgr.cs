/*
 * Turns a failed answer into an ErrorNotice and hands it to ErrorPresenter, which opens the popup.
 * CodeOf reduces the response to a number, the predicates sort that number, and Message and
 * Question build the boxes, which ClanErrorMgr uses too. ShowError can offer what is missing,
 * whereas ShowErrorToast and ShowErrorCode give just the text.
 */
using Gildrun.Core;
using Gildrun.Data;
using static Gildrun.Net.ErrorCode;

namespace Gildrun.Net;

/// <summary>Decides what the player sees of a failed answer: its message, or the popup that sells what is missing.</summary>
public static class ErrorMgr
{
    const float ToastSeconds = 3;

    public static void ShowError(
        BaseResponse? response, Action? callback = null, Action<BuyGoldResult>? buyGoldCallback = null, bool inGame = false)
    {
        // The order of the cases matters because 508 has two meanings: with resourceType key it
        // must be caught as a missing key before ShouldBuyGold takes it for missing gold. The null
        // checks let a missing response fall through to the message for NO_ANSWER. The callback
        // goes to the ruby offer and the message; the gold offer and NotEnough report to
        // buyGoldCallback, the latter with BuyGoldResult.Ads.
        int code = CodeOf(response);
        ErrorPresenter.Present(response switch
        {
            not null when ErrorNotEnoughResource(response.resourceType, code) => new ErrorNotice.NotEnough(
                response.resourceType, response.resourceNeed, () => buyGoldCallback?.Invoke(BuyGoldResult.Ads), response.resourceCode ?? ""),
            not null when ShouldBuyGold(code) => new ErrorNotice.BuyGold(response.gold_need, buyGoldCallback),
            not null when ShouldBuyRuby(code) => new ErrorNotice.BuyRuby(response.ruby_need, inGame, callback),
            _ => Message(getErrorCodeString(code), ShouldLogout(code) ? null : callback),
        });
    }

    /// <summary>Offers another try, unless the player has been signed out and no try can help.</summary>
    public static void ShowWithRetry(BaseResponse? response, Action? retry, Action? ok = null)
    {
        int code = CodeOf(response);
        // Neither retry nor ok is passed on here, so both are dropped after a sign-out.
        if (ShouldLogout(code)) ShowError(response);
        else ErrorPresenter.Present(Question(getErrorCodeString(code), LanguageCategory.Common, retry, ok));
    }

    public static void ShowErrorToast(BaseResponse? response) =>
        ErrorPresenter.Present(new ErrorNotice.Toast(getErrorCodeString(CodeOf(response)), ToastSeconds));

    /// <summary>The code's message, also where it tells of a shortage.</summary>
    public static void ShowErrorCode(int code) => ErrorPresenter.Present(Message(getErrorCodeString(code), null));

    /// <summary>The code's text, or its bare number when it has none.</summary>
    public static string getErrorCodeString(int code) => code == PURCHASE_FAIL
        ? LanguageUtils.GetPurchaseFailMsg()
        : LanguageUtils.GetLocalizeString($"{code}", defaultText: $"{code}", LanguageCategory.ErrorCode);

    /// <summary>
    /// Includes 508, which may also mean a missing key, so ask ErrorNotEnoughResource first.
    /// </summary>
    public static bool ShouldBuyGold(int code) => code is EQUIPMENT_NOT_ENOUGH_GOLD or HERO_LEVEL_UP_NOT_ENOUGH_GOLD or SHOP_NOT_ENOUGH_GOLD
        or MERCHANT_NOT_ENOUGH_GOLD or ROOM_NOT_ENOUGH_GOLD or ARENA_NOT_ENOUGH_GOLD or UPGRADE_NOT_ENOUGH_GOLD;

    public static bool ShouldBuyRuby(int code) => code is RUBY_NOT_ENOUGH or CHEST_NOT_ENOUGH_RUBY or SHOP_NOT_ENOUGH_RUBY
        or MERCHANT_NOT_ENOUGH_RUBY or ROOM_RUBY_NOT_ENABLE or ROOM_NOT_ENOUGH_RUBY or DAILY_MISSION_NOT_ENOUGH_RUBY
        or ASSIGNMENT_RUBY_NOT_ENOUGH or SURVIVAL_BOOST_NOT_ENOUGH_RUBY or STRIKE_BOOST_NOT_ENOUGH_RUBY or ARENA_NOT_ENOUGH_RUBY;

    /// <summary>
    /// Type and code must fit together: key with 508 is true, but rune with 508 is false.
    /// </summary>
    public static bool ErrorNotEnoughResource(RewardType type, int code) =>
        (type, code) is (RewardType.rune, UPGRADE_NOT_ENOUGH_RUNE) or (RewardType.key or RewardType.skip_ads_token, SHOP_NOT_ENOUGH_KEY);

    public static bool ShouldLogout(int code) =>
        code is AUTHENTICATION_ERROR or ALREADY_LOGIN_ANOTHER_DEVICE or OTHER_GAME_HAS_ACCOUNT or TOKEN_INVALID or PLAYER_NOT_FOUND;

    /// <summary>Why a request failed. An answer that lacks what was asked for is as good as none.</summary>
    internal static int FailureOf(int code) => code == NONE ? NO_ANSWER : code;

    /// <summary>
    /// A null response counts as NO_ANSWER, so callers can pass on whatever they got.
    /// </summary>
    internal static int CodeOf(BaseResponse? response) => response?.error_code ?? NO_ANSWER;

    internal static string Text(string key) => LanguageUtils.GetLocalizeShort(key, LanguageCategory.ErrorCode);

    internal static ErrorNotice Message(string text, Action? ok) =>
        new ErrorNotice.Message(text, Texts.Of("notice").ToUpperInvariant(), ok);

    /// <summary>
    /// Takes retry before cancel, but the record wants cancel first, for the left button. Both are
    /// Action?, so the compiler would not notice a swap.
    /// </summary>
    internal static ErrorNotice.Question Question(string text, LanguageCategory titleCategory, Action? retry, Action? cancel) => new(
        text, LanguageUtils.GetLocalizeShort("notice", titleCategory),
        Texts.Of("Common/exit_cancel"), cancel, Texts.Of("Common/retry"), retry);
}
