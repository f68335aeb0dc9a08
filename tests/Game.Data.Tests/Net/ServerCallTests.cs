using Gildrun.LocalServer;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class ServerCallTests : SyncTest
{
    readonly List<Answered<BaseResponse>> m_Asked = [];
    readonly List<ErrorNotice> m_Notices = [];
    int m_Failures;

    public ServerCallTests() => ErrorPresenter.Presented += m_Notices.Add;

    [Fact]
    public void TheIndicatorEndsWithTheLastWaitWhoeverHidesItMeanwhile()
    {
        Task<BaseResponse?>[] calls = [Ask(new ServerCall()), Ask(new ServerCall())];
        Reply(0);
        PopupLoading.Hide();
        Seconds(1);
        Assert.True(PopupLoading.IsBlocking);

        Reply(1);
        Seconds(0.3f);
        Assert.False(PopupLoading.IsBlocking);
        Assert.All(calls, call => Assert.NotNull(Await(call)));
    }

    [Theory]
    [InlineData(false, ErrorCode.NONE)]
    [InlineData(true, ErrorCode.NONE)]
    [InlineData(false, ErrorCode.SERVER_ERROR)]
    public void NothingGoesIntoAPopupThatHasClosedEvenIfItIsOpenAgain(bool reopens, int code)
    {
        var popup = PopupSmallInfo.Open();
        var call = Ask(new ServerCall(popup.Object.GetInChildren<Label>()!) { Failed = () => m_Failures++ });
        popup.Hide();
        if (reopens) popup.Show();
        Reply(0, code);
        Assert.Null(Await(call));
        Assert.Equal((0, 0), (m_Notices.Count, m_Failures));

        popup.Show();
        call = Ask(new ServerCall(popup));
        Reply(1);
        Assert.NotNull(Await(call));
    }

    [Theory]
    [InlineData(Retry.Never, false, ErrorCode.NO_ANSWER, 1, 1)]
    [InlineData(Retry.Ask, false, ErrorCode.NO_ANSWER, 3, 3)]
    [InlineData(Retry.Ask, false, ErrorCode.SERVER_ERROR, 1, 1)]
    [InlineData(Retry.AtOnce, true, ErrorCode.SERVER_ERROR, 3, 0)]
    public void AFailureIsTriedAgainAsTheCallSaysAndEndsOnce(Retry retry, bool isQuiet, int code, int tries, int notices)
    {
        var call = Ask(new ServerCall { Retry = retry, IsQuiet = isQuiet, Failed = () => m_Failures++ });
        Assert.Equal(!isQuiet, PopupLoading.IsBlocking);
        for (int index = 0; index < m_Asked.Count; index++)
        {
            Reply(index, code);
            if (m_Notices is [.., ErrorNotice.Question]) PopupMessage.getInstance().OnClickRight();
        }
        Assert.Null(Await(call));
        Assert.Equal((tries, notices, 1), (m_Asked.Count, m_Notices.Count, m_Failures));
    }

    [Fact]
    public void ACallEndsWhenAnotherMessageTakesItsQuestionOrTheNetworkIsOff()
    {
        var call = Ask(new ServerCall { Retry = Retry.Ask });
        Reply(0, ErrorCode.NO_ANSWER);
        PopupMessage.Show("Something else");
        PopupMessage.getInstance().OnClickMiddle();
        Assert.Null(Await(call));

        Platform.Reachable = false;
        Assert.Null(Await(Ask(new ServerCall())));
        Assert.Equal((1, true), (m_Asked.Count, PopupMessage.IsOpen));
    }

    [Fact]
    public void AWriteWhoseReplyWasLostIsNotDoneAgainByItsRetry()
    {
        Drain();
        Server.Switches.Fault = _ => new Fault(FaultKind.LostReply);
        var call = Rename(new ServerCall { Retry = Retry.Ask }, "First");
        PlayUntil(() => m_Notices.Count > 0, mostSeconds: 30);
        Server.Switches.Fault = null;
        Assert.Equal("First", Name());

        Assert.NotNull(Await(Rename(new ServerCall(), "Second")));
        PopupMessage.getInstance().OnClickRight();
        Assert.NotNull(Await(call));
        Assert.Equal("Second", Name());

        string? Name() => OnServer().player?.username;

        static Task<BaseResponse?> Rename(ServerCall call, string username) => call.Write<BaseResponse>(
            new { username }, (body, answered) => APIService.SendBasePost("/v2/player/update_player_data", body, answered));
    }

    Task<BaseResponse?> Ask(ServerCall call) => call.Send<BaseResponse>(m_Asked.Add);

    void Reply(int index, int code = ErrorCode.NONE) =>
        m_Asked[index](code == ErrorCode.NONE, code, code == ErrorCode.NO_ANSWER ? null : new BaseResponse { error_code = code });
}
