using System.Text;

namespace Gildrun.Engine;

/// <summary>What a server answered.</summary>
public sealed record HttpResponse(int Status, byte[] Bytes)
{
    public HttpResponse(int status, string text) : this(status, Encoding.UTF8.GetBytes(text)) { }

    /// <summary>Whether the status promises a body worth reading.</summary>
    public bool IsDelivered => Status is 200 or 201 or 304;

    /// <summary>Real seconds that pass, frame by frame, before it arrives; for handlers that play a slow server.</summary>
    public float Delay { get; init; }

    /// <summary>The length that the body has, or would have after a HEAD; 0 when the server does not say.</summary>
    public long Length { get; init; } = Bytes.Length;

    /// <summary>The body of a request that streams, unless it came in <see cref="Bytes"/>.</summary>
    public Stream? Stream { get; init; }

    /// <summary>After so many bytes of the stream nothing more comes; for handlers that play a broken line.</summary>
    public long StallsAt { get; init; } = long.MaxValue;

    public string ReadText() => Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');
}
