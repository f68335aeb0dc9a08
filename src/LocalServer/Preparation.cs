using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer;

/// <summary>Slow work of a request, such as stretching a password, that is done before the server gives it its turn.</summary>
/// <param name="Read">What the work needs from the store, read in a turn of its own; null when the request will be refused anyway.</param>
/// <param name="Work">Its result is the call's <see cref="Call.Prepared"/>.</param>
sealed record Preparation(Func<Store, DateTime, byte[]?> Read, Func<byte[], object> Work);
