/*
 * Lists the published bundles as JSON and serves the file of a single one, both looked up in the
 * store's bundles. GET and HEAD on a bundle's path share one handler, so they agree on what
 * exists.
 */
using System.Globalization;
using System.Net;

namespace Gildrun.LocalServer.Groups;

/// <summary>The list of published bundles, and their contents.</summary>
static class BundlePaths
{
    const string Contents = "/assets" + Route.Rest;

    public static Route[] Routes { get; } =
    [
        Route.Get("/bundles", List, Access.Anybody),
        Route.Get(Contents, Content, Access.Anybody),
        new("HEAD", Contents, Access.Anybody, Content),
    ];

    static Reply List(Call call) => Reply.Ok(call.Store.Bundles.All.Select(bundle => new JsonObject
    {
        ["name"] = bundle.Name,
        ["version"] = bundle.Version,
        ["size"] = bundle.Size,
        ["sha256"] = bundle.Sha256,
    }).ToJsonArray());

    /// <summary>"/assets/v_GAME/v_GAME_VERSION/PLATFORM/[GROUP/]NAME": a key, whose parts are never part of a file's name.</summary>
    static Reply Content(Call call)
    {
        string[] parts = call.Request.Path.Split('/', StringSplitOptions.RemoveEmptyEntries);
        // "/assets/v_7/v_7_12/P/a" gives five parts; "v_7_12" begins with "v_7_", which leaves 12,
        // so bundle "a" of version 12 is sought. The platform and the group are not compared.
        // NumberStyles.None takes digits only, without sign or space. A bundle whose file is gone
        // from the disk is answered as not found, like an unknown one.
        return parts is [_, var game, var version, _, .., var name] && parts.Length is 5 or 6
            && version.StartsWith(game + "_", StringComparison.Ordinal)
            && int.TryParse(version[(game.Length + 1)..], NumberStyles.None, CultureInfo.InvariantCulture, out int number)
            && call.Store.Bundles.Find(name, number) is { } bundle
            && call.Store.Bundles.FileOf(bundle) is var file && File.Exists(file)
                ? new Reply((int)HttpStatusCode.OK, "") { Content = new Content(file, bundle.Size) }
                : Reply.Fail(HttpStatusCode.NotFound);
    }
}
