/*
 * Shows clan and expedition failures through ErrorPresenter, with texts looked up under the clan's
 * own keys. Explain picks the text, and ErrorMgr builds the box around it. Codes are not sorted
 * into shortages or sign-outs here, so the caller's callbacks are passed on whatever the code.
 */
using Gildrun.Core;

namespace Gildrun.Net;

/// <summary>Shows the failed answers of clans and expeditions, whose codes have meanings of their own.</summary>
public static class ClanErrorMgr
{
    public static void ShowError(BaseResponse? response, Action? callback = null) =>
        ErrorPresenter.Present(ErrorMgr.Message(Explain(response, getErrorCodeString), callback));

    public static void ShowChallengeError(BaseResponse? response, Action? callback = null) =>
        ErrorPresenter.Present(ErrorMgr.Message(Explain(response, getChallengeErrorCodeString), callback));

    public static void ShowWithRetry(BaseResponse? response, Action? retry, Action? ok = null) =>
        ErrorPresenter.Present(ErrorMgr.Question(Explain(response, getErrorCodeString), LanguageCategory.Default, retry, ok));

    /// <summary>
    /// Code 5, for example, is looked up as "Clan_5", apart from the general text under "5".
    /// </summary>
    public static string getErrorCodeString(int code) => ErrorMgr.Text($"Clan_{code}");

    public static string getChallengeErrorCodeString(int code) => ErrorMgr.Text($"Clan_Challenge_{code}");

    /// <summary>
    /// A missing response becomes NO_ANSWER, which means the same everywhere and so takes the
    /// general text; other codes go to ownText.
    /// </summary>
    static string Explain(BaseResponse? response, Func<int, string> ownText)
    {
        int code = ErrorMgr.CodeOf(response);
        return code == ErrorCode.NO_ANSWER ? ErrorMgr.getErrorCodeString(code) : ownText(code);
    }
}
