namespace Gildrun.LocalServer;

/// <summary>One path of the server: who may call it, and what answers. Its last part may be <see cref="Id"/>.</summary>
sealed record Route(string Method, string Path, Access Access, Func<Call, Reply> Handle)
{
    /// <summary>Stands for any last part of a path, which is then the call's id.</summary>
    public const string Id = "{id}";

    public static Route Get(string path, Func<Call, Reply> handle, Access access = Access.Player) => new("GET", path, access, handle);

    public static Route Post(string path, Func<Call, Reply> handle, Access access = Access.Player) => new("POST", path, access, handle);
}
