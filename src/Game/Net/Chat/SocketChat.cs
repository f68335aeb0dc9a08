namespace Gildrun.Net;

/// <summary>The way to a server elsewhere: Socket.IO over a WebSocket.</summary>
sealed class SocketChat(string address, string token) : ChatCarrier
{
    public override bool IsOpen => false;

    public override void Open() => Log.Warning($"No chat with {address} yet, {token.Length}");

    public override void Close() { }

    public override void Emit(string name, string? argument) { }
}
