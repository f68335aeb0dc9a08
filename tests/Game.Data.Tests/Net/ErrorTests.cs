using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class ErrorTests : GuestTest
{
    readonly List<ErrorNotice> m_Shown = [];
    int m_Calls;

    public ErrorTests() => ErrorPresenter.Presented += m_Shown.Add;

    [Fact]
    public void AShortageAsksForThePopupThatSellsWhatIsMissing()
    {
        List<BuyGoldResult> results = [];
        ErrorMgr.ShowError(new BaseResponse { error_code = 32, gold_need = 150 }, Count, results.Add);
        ErrorMgr.ShowError(new BaseResponse { error_code = 26, ruby_need = 40 }, Count, inGame: true);
        ErrorMgr.ShowError(new BaseResponse { error_code = 3002, resourceType = RewardType.rune, resourceNeed = 2 }, Count, results.Add);
        ErrorMgr.ShowError(new BaseResponse { error_code = 3002 });
        ErrorMgr.ShowError(new BaseResponse { error_code = 1604 });
        ErrorMgr.ShowErrorCode(26);

        Assert.Equal(new ErrorNotice.BuyGold(150, results.Add), m_Shown[0]);
        Assert.Equal(new ErrorNotice.BuyRuby(40, true, Count), m_Shown[1]);
        Assert.IsType<ErrorNotice.NotEnough>(m_Shown[2]).Obtained();
        Assert.Equal([BuyGoldResult.Ads], results);
        Assert.All(m_Shown[3..], notice => Assert.IsType<ErrorNotice.Message>(notice));
    }

    [Theory]
    [InlineData(2, 4, 1)]
    [InlineData(4, 2, 0)]
    public void OKGoesOnUnlessThePlayerWasSignedOutWhateverIsShownAfterIt(int code, int toastCode, int calls)
    {
        ErrorMgr.ShowError(new BaseResponse { error_code = code }, Count);
        ErrorMgr.ShowErrorToast(new BaseResponse { error_code = toastCode });
        Seconds(1);
        Assert.Equal(ErrorMgr.getErrorCodeString(code), PopupMessage.getInstance().Message);
        Assert.Equal(ErrorMgr.getErrorCodeString(toastCode), Toast.getInstance().Text);

        PopupMessage.getInstance().OnClickMiddle();
        Assert.Equal(calls, m_Calls);
    }

    [Fact]
    public void AnotherTryIsOfferedWhereItCanHelp()
    {
        ErrorMgr.ShowWithRetry(null, Count);
        ErrorMgr.ShowWithRetry(new BaseResponse { error_code = 4 }, Count, Count);
        ClanErrorMgr.ShowWithRetry(new BaseResponse { error_code = 4 }, Count);
        ClanErrorMgr.ShowChallengeError(null);

        Assert.StartsWith("No answer", Assert.IsType<ErrorNotice.Question>(m_Shown[0]).Text);
        Assert.Null(Assert.IsType<ErrorNotice.Message>(m_Shown[1]).Ok);
        Assert.Equal(LanguageUtils.FindTerm("ErrorCode/Clan_4"), Assert.IsType<ErrorNotice.Question>(m_Shown[2]).Text);
        Assert.StartsWith("No answer", Assert.IsType<ErrorNotice.Message>(m_Shown[3]).Text);
    }

    [Fact]
    public void EveryCodeHasWords()
    {
        var codes = typeof(ErrorCode).GetFields().Select(field => field.GetValue(null)).OfType<int>();
        Assert.DoesNotContain(codes, code => code != ErrorCode.NONE && ErrorMgr.getErrorCodeString(code) == $"{code}");
        Assert.Equal("1234", ErrorMgr.getErrorCodeString(1234));
    }

    void Count() => m_Calls++;
}
