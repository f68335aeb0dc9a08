namespace Gildrun.LocalServer;

/// <summary>Ends a request that no sound client would send: its work is undone and it is answered with status 400.</summary>
sealed class BadRequestException(string what) : Exception(what);
