namespace Gildrun.LocalServer;

/// <summary>The body of a reply that is a file. Whoever carries it reads it piece by piece.</summary>
public sealed record Content(string File, long Length)
{
    /// <summary>How many bytes of it come; a broken line brings fewer than were promised.</summary>
    public long End { get; init; } = Length;

    /// <summary>After so many bytes nothing more comes, and the line stays open.</summary>
    public long StallsAt { get; init; } = long.MaxValue;

    /// <summary>The place of a byte that arrives wrong.</summary>
    public long? SpoiltAt { get; init; }

    public Stream Open() => new Reading(this, System.IO.File.OpenRead(File));

    /// <summary>The file with what goes wrong on its way.</summary>
    sealed class Reading(Content content, FileStream file) : Stream
    {
        public override bool CanRead => true;
        public override bool CanSeek => false;
        public override bool CanWrite => false;
        public override long Length => content.Length;

        public override long Position
        {
            get => file.Position;
            set => throw new NotSupportedException();
        }

        public override int Read(byte[] buffer, int offset, int count) => Read(buffer.AsSpan(offset, count));

        public override int Read(Span<byte> buffer)
        {
            long start = file.Position;
            int length = file.Read(buffer[..(int)Math.Clamp(content.End - start, 0, buffer.Length)]);
            if (content.SpoiltAt is { } place && place >= start && place < start + length) buffer[(int)(place - start)] ^= 1;
            return length;
        }

        public override void Flush() { }
        public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();
        public override void SetLength(long value) => throw new NotSupportedException();
        public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();

        protected override void Dispose(bool disposing)
        {
            if (disposing) file.Dispose();
            base.Dispose(disposing);
        }
    }
}
