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

    public string ReadText() => Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');
}
