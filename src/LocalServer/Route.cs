namespace Gildrun.LocalServer;

/// <summary>One path of the server: who may call it, and what answers. Its last part may be <see cref="Id"/>.</summary>
sealed record Route(string Method, string Path, Access Access, Func<Call, Reply> Handle)
{
    /// <summary>Stands for any last part of a path, which is then the call's id.</summary>
    public const string Id = "{id}";

    /// <summary>Stands for all that lies below the first part of a path.</summary>
    public const string Rest = "/{rest}";

    /// <summary>
    /// Whether its codes have meanings of their own. The general ones of a bad token would then be misread, so they come with status 401.
    /// </summary>
    public bool HasOwnCodes { get; init; }

    /// <summary>Slow work that is done beforehand, while others are served.</summary>
    public Func<JsonObject, Preparation>? Prepare { get; init; }

    public static Route Get(string path, Func<Call, Reply> handle, Access access = Access.Player) => new("GET", path, access, handle);

    public static Route Post(string path, Func<Call, Reply> handle, Access access = Access.Player) => new("POST", path, access, handle);

    /// <summary>The same path, on which the rules refuse by a <see cref="RefusedException"/>.</summary>
    public Route Decided(bool hasOwnCodes) => this with { HasOwnCodes = hasOwnCodes, Handle = call => call.Store.Try(() => Handle(call)) };
}
