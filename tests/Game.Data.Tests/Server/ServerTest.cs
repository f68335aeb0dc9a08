using System.Text.Json.Nodes;
using Gildrun.Core;
using Gildrun.LocalServer;

namespace Gildrun.Tests;

/// <summary>A server of its own, spoken to as any client might, at any time.</summary>
public abstract class ServerTest : GameTest
{
    protected ServerTest() => Server = Open();

    protected GameServer Server { get; private set; }
    protected DateTime Now { get; set; } = Noon;
    protected static string ServerFile => Path.Combine(Folders.Data, "alone.db");

    protected override void Leave()
    {
        Server.Dispose();
        base.Leave();
    }

    protected void RestartServer()
    {
        Server.Dispose();
        Server = Open();
    }

    protected string Register(string uid) => $"{Data("/v2/player/create_player", "", new { uid, name = "Guest" })["token"]}";

    protected int Code(string path, string token, object? body = null) => (int?)Envelope(path, token, body)?["error_code"] ?? -1;

    protected JsonNode Data(string path, string token, object? body = null) => Envelope(path, token, body)?["data"] ?? new JsonObject();

    protected Reply Send(string path, string token, string? body, string? hash = null) => Server.Answer(new Request(
        body is null ? "GET" : "POST", new Uri($"http://server{path}"), [("token", token), ("hash", hash ?? MyUtils.Md5Sum(body ?? ""))],
        body ?? "", Now));

    JsonNode? Envelope(string path, string token, object? body) =>
        JsonNode.Parse(Send(path, token, body is null ? null : Json.Write(body)).Body);

    static GameServer Open()
    {
        var server = new GameServer(ServerFile);
        server.Failed += Log.Error;
        return server;
    }
}
