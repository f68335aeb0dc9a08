using System.Numerics;
using Gildrun.Core;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>
/// For a device whose account was opened on another one: as soon as somebody is here again, it comes back to the account. He hears of the other
/// device only if more was done there than to look. Until then his presses wait, for what they began might become a second game.
/// </summary>
public sealed class AccountReturn : Component
{
    const float SecondsToAsk = 5;

    static AccountReturn? s_Instance;

    /// <summary>Whether it waits for somebody, or for the server.</summary>
    public static bool IsUnderWay => s_Instance is { IsLive: true };

    static bool IsSomebodyHere => Controls.AnyKeyPressed || Controls.PointerPressed || Controls.PointerDelta != Vector2.Zero;

    /// <summary>Whether it is under way, or begins now.</summary>
    public static bool IsDue()
    {
        if (IsUnderWay) return true;
        if (UpdateTaskMgr.getInstance().WhySentAway != ErrorCode.ALREADY_LOGIN_ANOTHER_DEVICE || LoginManager.GetLoginData() is null) return false;

        s_Instance = Template.Load(nameof(AccountReturn))?.Instantiate<AccountReturn>();
        return s_Instance is not null;
    }

    protected override void OnEnable() => ComeBack().Forget("Coming back to the account");

    async Task ComeBack()
    {
        var outbox = UpdateTaskMgr.getInstance();
        await Later.Until(() => !IsLive || IsSomebodyHere);
        if (!IsLive) return;

        bool isBack;
        using (PopupLoading.BeginWait())
        {
            // A refusal that is still on its way would be taken for one of the new sign-in.
            await Later.Until(() => !outbox.hasTaskRunning);
            isBack = await LoginManager.ComeBack();

            // What the server has refused meanwhile may have no tries left.
            if (isBack && !await outbox.IsOvertaken(SecondsToAsk)) outbox.SendAll().Forget("Sending on after the return to the account");
        }
        if (!IsLive) return;

        Object.Destroy();
        SaveNews.BeginVisit();
        if (isBack) Messages.Post(GameEvent.EVENT_SENT_AWAY);
        else AccountExit.TellOfOtherDevice();
    }

    [OnReset]
    static void Reset() => s_Instance = null;
}
