/*
 * Turns each game request into a reply by finding its route and running that route's handler in a
 * transaction on the store. A request goes through AnswerInTime: Prepare does slow work first and
 * without the gate, then Serve picks the route, checks size and hash, and lets Admit check the
 * token before the handler runs. The gate guards the store, the closed flag and the chat, so
 * requests take effect one after another. When a fault is set for a request, Misbehave wraps or
 * replaces that normal course.
 */
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Gildrun.LocalServer.Groups;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer;

/// <summary>A function from request to reply over one file. Each request is one transaction; any thread may call.</summary>
public sealed partial class GameServer(string file) : IDisposable
{
    /// <summary>The most characters that a request's body may have.</summary>
    public const int LargestBody = 1 << 20;

    static readonly IEnumerable<Route>[] s_Groups =
    [
        Arena.Routes,
        BundlePaths.Routes,
        ClanPaths.Routes,
        Endless.Routes,
        ExpeditionPaths.Routes,
        FriendPaths.Routes,
        GiftCodes.Routes,
        IdentityPaths.Routes,
        Mailbox.Routes,
        Players.Routes,
        Rankings.Routes,
        Referrals.Routes,
        SignIn.Routes,
        SyncWrites.Routes,
        TimeAndTables.Routes,
    ];

    /// <summary>
    /// Two routes with the same method and path make ToDictionary throw while the type is
    /// initialised, so no server could be created.
    /// </summary>
    static readonly Dictionary<(string Method, string Path), Route> s_Routes =
        s_Groups.SelectMany(group => group).ToDictionary(route => (route.Method, route.Path));

    /// <summary>Slow work has few places, or a crowd that guesses passwords would take the whole machine.</summary>
    readonly SemaphoreSlim m_SlowWork = new(2);

    /// <summary>
    /// Held for whatever touches the store or the chat. The same thread may enter it again, which
    /// the chat's methods rely on when they call one another.
    /// </summary>
    readonly Lock m_Gate = new();
    /// <summary>
    /// Null until first needed, and again after damage, so that the Store property opens the file
    /// anew.
    /// </summary>
    Store? m_Store;
    bool m_Closed;

    /// <summary>Told when the server itself failed: what it was doing, and why.</summary>
    public event Action<string, Exception>? Failed;

    public Switches Switches { get; } = new();

    Store Store => m_Store ??= Store.Open(file);

    public Reply Answer(Request request) => AnswerInTime(request).GetAwaiter().GetResult();

    /// <summary>The same for whoever carries many requests: one that waits for its slow work holds no thread.</summary>
    public async Task<Reply> AnswerInTime(Request request)
    {
        // Done before the gate is taken, so others are served while this one computes. Time has
        // passed since, hence the two checks that follow.
        request = await Prepare(request).ConfigureAwait(false);
        lock (m_Gate)
        {
            if (m_Closed) return Reply.Fail(HttpStatusCode.ServiceUnavailable);
            if (request.IsGivenUp()) return Reply.Fail(HttpStatusCode.RequestTimeout);
            return Switches.Fault?.Invoke(request) is { } fault ? Misbehave(fault, request) : Serve(request);
        }
    }

    /// <summary>Offers a configuration table, given as a JSON array of rows, to every client that holds another version of it.</summary>
    public void Publish(string table, int version, string rows)
    {
        lock (m_Gate) TimeAndTables.Publish(Store, table, version, rows);
    }

    /// <summary>Offers a file as a version of a bundle. Older versions stay.</summary>
    public void PublishBundle(string name, int version, string bundle)
    {
        lock (m_Gate) Store.Bundles.Publish(name, version, bundle);
    }

    public void Dispose()
    {
        lock (m_Gate)
        {
            // Stays set, because the Store property would otherwise open the file again for a
            // request that comes late.
            m_Closed = true;
            m_Store?.Dispose();
        }
    }

    async Task<Request> Prepare(Request request)
    {
        // A body that is too large passes through unparsed; Serve refuses it.
        if (request.Body.Length > LargestBody || FindRoute(request)?.Prepare is not { } prepare) return request;
        try
        {
            var work = prepare(Call.Parse(request.Body));
            await m_SlowWork.WaitAsync().ConfigureAwait(false);
            try
            {
                return request with { Prepared = await Do(work, request.Time).ConfigureAwait(false) };
            }
            finally
            {
                m_SlowWork.Release();
            }
        }
        catch (Exception failure) when (failure is JsonException or BadRequestException)
        {
            // Its turn ends in the same refusal.
            return request;
        }
    }

    /// <summary>
    /// Reads under the gate but computes outside it, so the store may have changed before Serve
    /// uses the result. Null means that the server is closed or that Read found nothing to work on.
    /// </summary>
    async Task<object?> Do(Preparation work, DateTime now)
    {
        byte[]? known;
        lock (m_Gate)
        {
            known = m_Closed ? null : work.Read(Store, now);
        }
        if (known is null) return null;

        // On a thread of its own, since a small machine's pool has hardly more of them.
        return await Task.Factory.StartNew(() => work.Work(known), TaskCreationOptions.LongRunning).ConfigureAwait(false);
    }

    Reply Misbehave(Fault fault, Request request)
    {
        // These three answer without running the handler, so nothing is stored.
        switch (fault.Kind)
        {
            case FaultKind.Silence: return Reply.Silence;
            case FaultKind.Status500: return Reply.Fail(HttpStatusCode.InternalServerError);
            case FaultKind.ErrorCode: return Reply.Refuse((Refusal)fault.Amount);
        }

        // A crash runs the handler too but commits nothing; like a lost reply, it then ends in
        // silence below.
        var reply = Serve(request, commit: fault.Kind != FaultKind.Crash);
        // The arms for a file come before those for a plain body. A file of 1001 bytes breaks off
        // or stalls after 500, or has the byte at index 500 spoilt; a body of 9 characters keeps
        // 4. Twice drops the first reply and returns the second.
        return fault.Kind switch
        {
            FaultKind.Delay => reply with { Delay = fault.Amount },
            FaultKind.BrokenBody when reply.Content is { } content => reply with { Content = content with { End = content.Length / 2 } },
            FaultKind.Stall when reply.Content is { } content => reply with { Content = content with { StallsAt = content.Length / 2 } },
            FaultKind.Spoil when reply.Content is { } content => reply with { Content = content with { SpoiltAt = content.Length / 2 } },
            FaultKind.Stall or FaultKind.Spoil => reply,
            FaultKind.BrokenBody => reply with { Body = reply.Body[..(reply.Body.Length / 2)] },
            FaultKind.Twice => Serve(request),
            _ => Reply.Silence,
        };
    }

    Reply Serve(Request request, bool commit = true)
    {
        if (FindRoute(request) is not { } route) return Reply.Fail(HttpStatusCode.NotFound);
        if (request.Body.Length > LargestBody) return Reply.Fail(HttpStatusCode.RequestEntityTooLarge);
        if (!HashFits(request, route)) return TurnAway(route, Refusal.WrongHash);

        try
        {
            var reply = Store.InTransaction(() => Admit(route, request), commit);
            SpreadNews();
            return reply;
        }
        catch (Exception failure) when (failure is JsonException or BadRequestException)
        {
            return Reply.Fail(HttpStatusCode.BadRequest);
        }
        catch (Exception failure)
        {
            Report($"Answering {request.Path}", failure);
            return Reply.Fail(HttpStatusCode.InternalServerError);
        }
    }

    /// <summary>
    /// Tries the exact path, then the last segment as an id, then the first segment with anything
    /// after it. For /a/b/c these are /a/b/c, /a/b/ plus Route.Id, and /a plus Route.Rest.
    /// </summary>
    static Route? FindRoute(Request request) =>
        s_Routes.GetValueOrDefault((request.Method, request.Path))
        ?? s_Routes.GetValueOrDefault((request.Method, request.Path[..(request.Path.LastIndexOf('/') + 1)] + Route.Id))
        ?? s_Routes.GetValueOrDefault((request.Method, "/" + request.Path.TrimStart('/').Split('/')[0] + Route.Rest));

    // After damage, the next request opens the file again, which checks it.
    void Report(string doing, Exception failure)
    {
        Failed?.Invoke(doing, failure);
        if (!Store.IsDamage(failure)) return;

        m_Store?.Dispose();
        m_Store = null;
    }

    /// <summary>
    /// The order matters: the account is looked at only once the token has led to a session. Only
    /// Anybody skips the token, so a Hashed route needs both.
    /// </summary>
    Reply Admit(Route route, Request request)
    {
        var call = new Call(request, Store, Switches);
        if (route.Access == Access.Anybody) return route.Handle(call);
        if (call.Token.Length == 0) return TurnAway(route, Refusal.NoToken);
        if (call.Session is null) return TurnAway(route, Refusal.WrongToken, Store.Accounts.PlaysOn(call.Token));
        if (call.Account.IsReplaced || call.Account.Uid != Accounts.IdOf(call.Token)) return TurnAway(route, Refusal.OtherGameHasAccount);
        return call.Session.IsSentAway ? TurnAway(route, Refusal.OnAnotherDevice, playsOn: true) : Repeats.ServeOnce(route, call);
    }

    static Reply TurnAway(Route route, Refusal why, bool playsOn = false) => route.HasOwnCodes
        ? Reply.Refuse(why) with { Status = (int)HttpStatusCode.Unauthorized }
        : Reply.Refuse(why, new JsonObject { ["plays_on"] = playsOn });

    /// <summary>
    /// A missing hash passes unless the route demands one, but a hash that is sent must match on
    /// any route. The comparison is exact, so upper-case hex digits fail.
    /// </summary>
    static bool HashFits(Request request, Route route)
    {
        string hash = request.Header("hash");
        if (hash.Length == 0) return route.Access != Access.Hashed;
        return hash == Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(request.Body)));
    }
}
