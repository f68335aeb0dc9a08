using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer;

/// <summary>One request being served: what it says, who sent it, and the store to work on.</summary>
sealed class Call(Request request, Store store, Switches switches)
{
    JsonObject? m_Body;

    public Request Request => request;

    /// <summary>The result of the route's preparation, if it has one.</summary>
    public object? Prepared => request.Prepared;

    public Store Store => store;
    public Switches Switches => switches;
    public DateTime Now => request.Time;

    /// <summary>The same moment by the clock on the sender's wall.</summary>
    public DateTime LocalNow => request.Time + request.FromUtc;

    /// <summary>The last part of the path, on a route that ends in <see cref="Route.Id"/>.</summary>
    public string Id => request.Path[(request.Path.LastIndexOf('/') + 1)..];

    public string Token => request.Query("token") is { Length: > 0 } token ? token : request.Header("token");

    /// <summary>The session that the token proves, or null.</summary>
    public Session? Session => field ??= store.Accounts.Recognise(Token, Now);

    /// <summary>The sender's account, on a route that asks for a token.</summary>
    public Account Account => field ??= store.Accounts.Find(Session?.Uid ?? "") ?? throw new BadRequestException("No player");

    /// <summary>The sender's own records; a route cannot reach anybody else's by accident.</summary>
    public Shelf Records => store.ShelfOf(Account.Uid);

    /// <summary>What was sent. Only what can be served again passes.</summary>
    public JsonObject Body => m_Body ??= Parse(request.Body);

    /// <summary>By how many letters the sender's progress may still grow, once that has been reckoned.</summary>
    public long? Room { get; set; }

    /// <summary>Goes on with one of several changes that came in this request, as if it had come by itself.</summary>
    public void TurnTo(string body)
    {
        request = request with { Body = body };
        m_Body = null;
    }

    public static JsonObject Parse(string text)
    {
        // Half of what clients read, which leaves room for an answer's envelope.
        const int Deepest = 32;
        try
        {
            var body = JsonNode.Parse(text, documentOptions: new() { AllowDuplicateProperties = false, MaxDepth = Deepest });

            // Half of a surrogate pair is read without complaint, and fails only when it is written.
            _ = body?.ToJsonString();
            return body as JsonObject ?? throw new BadRequestException("No JSON object");
        }
        catch (Exception failure) when (failure is InvalidOperationException or ArgumentException)
        {
            throw new BadRequestException("No valid text");
        }
    }
}
