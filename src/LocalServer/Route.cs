namespace Gildrun.LocalServer;

/// <summary>One path of the server: who may call it, and what answers.</summary>
sealed record Route(string Method, string Path, Access Access, Func<Call, Reply> Handle)
{
    public static Route Get(string path, Func<Call, Reply> handle, Access access = Access.Player) => new("GET", path, access, handle);

    public static Route Post(string path, Func<Call, Reply> handle, Access access = Access.Player) => new("POST", path, access, handle);
}
