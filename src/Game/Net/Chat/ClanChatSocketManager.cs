using System.Runtime.CompilerServices;
using Gildrun.Core;

namespace Gildrun.Net;

/// <summary>
/// The game's one live line to the server: the clan's chat and the gifts in it. Screens add themselves to its events when they are
/// created, and take themselves off when destroyed.
/// </summary>
public sealed class ClanChatSocketManager : SingletonObject<ClanChatSocketManager>
{
    const float ToastSeconds = 3;

    readonly Dictionary<string, Action<string>> m_Replies = [];

    /// <summary>On every connect, also when a lost connection is back.</summary>
    public event Action? OnConnectSuccess;

    /// <summary>New lines, the own ones too.</summary>
    public event Action<ClanChatMessageResponse>? OnChatToClanRoom;

    /// <summary>A notice about somebody's role.</summary>
    public event Action<ClanChatMessageResponse>? OnReceiveRoleNotice;

    /// <summary>The history, the newest line first.</summary>
    public event Action<ClanChatMessageResponse>? OnGetChatClanRoom;

    /// <summary>Somebody took a gift.</summary>
    public event Action<ClanChatMessageResponse>? OnReceiveChatGift;

    /// <summary>The gifts that the player may take.</summary>
    public event Action<ClanChatGetListGiftResponse>? OnGetListGift;

    /// <summary>The connection, also while it is broken and tries again.</summary>
    public ChatCarrier? Manager { get; private set; }

    /// <summary>Connects, in place of a connection that there was.</summary>
    public void Init()
    {
        Disconnect();
        var link = ServerLink.Current;
        string token = APIHelper.GetPlayerToken();
        Manager = link.Local is { } server ? new LocalChat(server, token) : Elsewhere(link.Address, token);
        Manager.Connected = () => Tell("OnConnectSocket", () => OnConnectSuccess?.Invoke());
        Manager.Replied = (name, argument) => m_Replies.GetValueOrDefault(name)?.Invoke(argument);
        Manager.Open();
    }

    /// <summary>From now on the replies reach the screens; each once, however often this was called.</summary>
    public void EnterClanChat()
    {
        Listen<ClanChatMessageResponse>("chat_to_clan_room_result", "ChatToClanRoomResult", reply => OnChatToClanRoom?.Invoke(reply));
        Listen<ClanChatMessageResponse>("admin_set_role", "ReceiveRoleNotice", reply => OnReceiveRoleNotice?.Invoke(reply));
        Listen<ClanChatMessageResponse>("get_chat_clan_room_result", "GetChatClanRoomResult", reply => OnGetChatClanRoom?.Invoke(reply));
        Listen<ClanChatMessageResponse>("gift_received_result", "GiftReceivedResult", reply => OnReceiveChatGift?.Invoke(reply));
        Listen<ClanChatGetListGiftResponse>("get_list_gift_result", "GetListGiftResult", reply => OnGetListGift?.Invoke(reply));
    }

    public void ExitClanChat() => m_Replies.Clear();

    /// <summary>Whether the event went out. While the connection is broken it does not, and the player is told.</summary>
    public bool EmitSocket(string eventName, object? argument = null)
    {
        if (Manager is null) return false;
        if (!Manager.IsOpen)
        {
            TellWhyItIsBroken().Forget("Asking why the chat is broken");
            return false;
        }
        Manager.Emit(eventName, argument is null ? null : Json.Write(argument));
        return true;
    }

    public void Disconnect()
    {
        ExitClanChat();
        Manager?.Close();
        Manager = null;
    }

    protected override void OnFrame() => Manager?.Step();

    protected override void OnDestroy()
    {
        if (Manager is not null) Disconnect();
    }

    // The line itself does not know whether the network is gone, this device was sent away, or it will be back in a moment.
    static async Task TellWhyItIsBroken()
    {
        var call = new ServerCall { Errors = ErrorTexts.Clan };
        if (await call.Send<CheckClanInfoResponse>(APIHelper.CheckClanInfo) is null) return;

        ErrorPresenter.Present(new ErrorNotice.Toast(Texts.Of("Clan/chat_connecting"), ToastSeconds));
    }

    // Apart, so that its library is loaded only for a player who has another server.
    [MethodImpl(MethodImplOptions.NoInlining)]
    static SocketChat Elsewhere(string address, string token) => new(address, token);

    void Listen<T>(string name, string logged, Action<T> handle) where T : BaseResponse => m_Replies[name] = argument =>
    {
        if (Json.Read<T>(argument) is { } reply) Tell(logged, () => handle(reply));
    };

    static void Tell(string logged, Action handle)
    {
        SimpleLog.Log(logged);
        handle();
    }
}
