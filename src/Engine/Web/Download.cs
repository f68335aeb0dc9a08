using System.Security.Cryptography;

namespace Gildrun.Engine;

/// <summary>One body of any length on its way into a file. Only parts of it are ever in memory, and a worker reads them.</summary>
public sealed class Download(string url, string file) : IDisposable
{
    const int PieceSize = 64 << 10, PartSize = 1 << 20;

    readonly CancellationTokenSource m_Abort = new();
    readonly byte[] m_Piece = new byte[PieceSize];
    long m_Received;

    public string Url => url;

    /// <summary>The longest body that is taken.</summary>
    public long Most { get; init; } = long.MaxValue;

    /// <summary>Real seconds until the server must have begun to answer.</summary>
    public float TimeOut { get; init; } = 20;

    /// <summary>The bytes that have come so far.</summary>
    public long Received => Interlocked.Read(ref m_Received);

    /// <summary>The length that the server promised; 0 before its answer, or when it promised none.</summary>
    public long Length { get; private set; }

    /// <summary>The status of the server's answer; 0 when none came.</summary>
    public int Status { get; private set; }

    /// <summary>What went wrong; empty while nothing has.</summary>
    public string Failure { get; private set; } = "";

    /// <summary>The SHA-256 of what came, in lower-case hexadecimal digits, once all is there.</summary>
    public string Digest { get; private set; } = "";

    /// <summary>Whether no server was reached, or the line broke.</summary>
    public bool IsNetworkError { get; private set; }

    /// <summary>Ends it as a failure; the half file stays for the caller to remove.</summary>
    public void Abort(string reason)
    {
        if (Failure == "") Failure = reason;
        m_Abort.Cancel();
    }

    /// <summary>Answers whether the whole body lies in the file.</summary>
    public async Task<bool> Run()
    {
        var response = await Http.Send(new HttpRequest(url) { Streams = true, TimeOut = TimeOut });
        using var body = response?.Stream ?? new MemoryStream(response?.Bytes ?? []);
        Status = response?.Status ?? 0;
        Length = response?.Length ?? 0;
        if (response is null) return Fail("nobody answered", isNetworkError: true);
        if (Status != 200) return Fail($"the server answered {Status}");
        if (Length > Most) return Fail($"{Length} bytes are too many");

        try
        {
            await Take(body, response.StallsAt);
        }
        catch (OperationCanceledException)
        {
            return Fail("it was ended");
        }
        catch (Exception failure) when (failure is IOException or HttpRequestException or UnauthorizedAccessException)
        {
            return Fail(failure.Message);
        }
        return Failure == "" && (Length == 0 || Received == Length
            || Fail($"it broke off after {Received} of {Length} bytes", isNetworkError: true));
    }

    public void Dispose() => m_Abort.Dispose();

    // Part by part, so that runs that do their work in order also see it come.
    async Task Take(Stream body, long stallsAt)
    {
        using var sum = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        await using var target = await Workers.Run(() => Create(file));
        while (await Workers.Run(() => TakePart(body, target, sum, stallsAt)))
        {
            if (Received >= stallsAt) await Later.Until(() => m_Abort.IsCancellationRequested);
            m_Abort.Token.ThrowIfCancellationRequested();
        }
        await Workers.Run(() => target.Flush(flushToDisk: true));
        Digest = Convert.ToHexStringLower(sum.GetHashAndReset());
    }

    bool TakePart(Stream body, FileStream target, IncrementalHash sum, long stallsAt)
    {
        for (long end = Math.Min(Received + PartSize, stallsAt); Received < end;)
        {
            var room = m_Piece.AsMemory(0, (int)Math.Min(PieceSize, end - Received));
            int length = body.ReadAsync(room, m_Abort.Token).AsTask().GetAwaiter().GetResult();
            if (length == 0) return false;

            var piece = m_Piece.AsSpan(0, length);
            target.Write(piece);
            sum.AppendData(piece);
            if (Interlocked.Add(ref m_Received, length) > Most) throw new IOException($"more than {Most} bytes came");
        }
        return true;
    }

    static FileStream Create(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file) ?? ".");
        return new FileStream(file, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
    }

    bool Fail(string reason, bool isNetworkError = false)
    {
        if (Failure == "") Failure = reason;
        IsNetworkError |= isNetworkError;
        return false;
    }
}
