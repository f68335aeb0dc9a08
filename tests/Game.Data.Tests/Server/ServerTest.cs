/*
 * Lets tests talk to a GameServer directly through Server.Answer, without a socket. Compose builds
 * a request, Send has it answered, and Envelope parses the JSON body from which Code and Data take
 * their parts. The server is opened in the constructor and closed in Leave. Its data is in
 * ServerFile, so RestartServer and AddPlayers can close it and open another on the same data.
 */
using System.Net;
using System.Net.Sockets;
using System.Text.Json.Nodes;
using Gildrun.Core;
using Gildrun.LocalServer;
using Gildrun.LocalServer.Storage;

namespace Gildrun.Tests;

/// <summary>A server of its own, spoken to as any client might, at any time.</summary>
public abstract class ServerTest : GameTest
{
    protected ServerTest() => Server = Open();

    protected GameServer Server { get; private set; }
    /// <summary>
    /// Every composed request carries this time, so a test moves the server's requests through days
    /// by setting it.
    /// </summary>
    protected DateTime Now { get; set; } = Noon;
    protected static string ServerFile => Path.Combine(Folders.Data, "alone.db");

    protected static int FreePort()
    {
        // Port 0 lets the system choose, and the number is known only after Start. The probe is
        // released on return so that the caller can bind the port itself.
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }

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

    /// <summary>
    /// An answer without an error_code gives -1, which keeps it apart from a code of 0.
    /// </summary>
    protected int Code(string path, string token, object? body = null) => (int?)Envelope(path, token, body)?["error_code"] ?? -1;

    /// <summary>
    /// Without data the result is an empty object, so looking up a name in it gives null instead of
    /// throwing.
    /// </summary>
    protected JsonNode Data(string path, string token, object? body = null) => Envelope(path, token, body)?["data"] ?? new JsonObject();

    protected Reply Send(string path, string token, string? body, string? hash = null) => Server.Answer(Compose(path, token, body, hash));

    /// <summary>
    /// A null body makes a GET, any other text a POST. The hash is taken over the body unless a
    /// test supplies a different one.
    /// </summary>
    protected Request Compose(string path, string token, string? body, string? hash = null) => new(
        body is null ? "GET" : "POST", new Uri($"http://server{path}"), [("token", token), ("hash", hash ?? MyUtils.Md5Sum(body ?? ""))],
        body ?? "", Now);

    /// <summary>Players with a game of ordinary size, and with whatever else they have.</summary>
    private protected void AddPlayers(int count, Action<Store, Account, int> complete)
    {
        // The server is closed while the store writes to the same file directly, and a new server
        // then opens on the result.
        Server.Dispose();
        using (var store = Store.Open(ServerFile))
        {
            // ToList runs the lazy Select inside the transaction; without it no player would be
            // added.
            store.InTransaction(() => Enumerable.Range(0, count).Select(number => AddPlayer(store, number, complete)).ToList(), commit: true);
        }
        Server = Open();
    }

    /// <summary>The processor's time of the least disturbed turn: other work on the machine must not fail a test.</summary>
    protected static double Milliseconds(Action work) => Enumerable.Range(0, 50).Min(_ =>
    {
        // This is the processor time of the whole process, so waiting costs nothing but its other
        // threads count. The work runs fifty times and must bear repetition.
        var before = Environment.CpuUsage.TotalTime;
        work();
        return (Environment.CpuUsage.TotalTime - before).TotalMilliseconds;
    });

    Account AddPlayer(Store store, int number, Action<Store, Account, int> complete)
    {
        var account = store.Accounts.Create($"player{number}", Now);
        account.Merge(new JsonObject { ["avatar"] = "fox", ["email"] = "somebody@home" });
        // The callback runs before Save, so what it changes on the account is stored too.
        complete(store, account, number);
        store.Accounts.Save(account);
        store.ShelfOf(account.Uid).Put("game_data", "", new JsonObject { ["filling"] = new string('x', 20_000) });
        return account;
    }

    JsonNode? Envelope(string path, string token, object? body) =>
        JsonNode.Parse(Send(path, token, body is null ? null : Json.Write(body)).Body);

    static GameServer Open()
    {
        var server = new GameServer(ServerFile);
        server.Failed += Log.Error;
        return server;
    }
}
