/*
 * Turns a tape into the bytes of a RIFF file, built in memory from the inside out because each
 * chunk states its length before its body. Plain writes 16-bit samples, with one side only when
 * both are equal. Packed has PackedSide reduce each side to blocks of 4-bit steps, always in
 * stereo, and stores the guesses a player needs to undo it.
 */
namespace Gildrun.ContentBuilder.Synth;

/// <summary>Makes WAV files: plain, or packed to a quarter of the size (MS-ADPCM), which suits music.</summary>
public static class WaveFile
{
    /// <summary>Samples in a packed block. A loop must fill its last block, or it would stumble at the seam.</summary>
    public const int BlockSamples = (BlockBytes / Stereo - BlockHeadBytes) * 2 + 2;

    /// <summary>
    /// A block gives each side 1024 bytes: 7 of head, then 1017 with two steps each. With the two
    /// samples in the head that makes 2036.
    /// </summary>
    const int BlockBytes = 2048;
    const int BlockHeadBytes = 7;
    const int Stereo = 2;
    const short PlainFormat = 1;
    const short PackedFormat = 2;

    public static byte[] Plain(Tape tape)
    {
        float[][] sides = tape.IsMono ? [tape.Left] : [tape.Left, tape.Right];
        int frameBytes = sides.Length * sizeof(short);
        byte[] format = Format(PlainFormat, sides.Length, Tape.Rate * frameBytes, frameBytes, bits: 16);
        byte[] data = Written(writer =>
        {
            for (int i = 0; i < tape.Length; i++)
                foreach (float[] side in sides) writer.Write(Sample(side[i]));
        });
        return Chunk("RIFF"u8, [.. "WAVE"u8, .. Chunk("fmt "u8, format), .. Chunk("data"u8, data)]);
    }

    public static byte[] Packed(Tape tape)
    {
        byte[] format = Format(PackedFormat, Stereo, Tape.Rate * BlockBytes / BlockSamples, BlockBytes, bits: 4);
        // The last block may reach past the tape, so the true count of samples per side is stored
        // too.
        byte[] length = Written(writer => writer.Write(tape.Length));
        byte[] data = Written(writer =>
        {
            var (left, right) = (new PackedSide(tape.Left), new PackedSide(tape.Right));
            for (int start = 0; start < tape.Length; start += BlockSamples) WriteBlock(writer, left.Pack(start), right.Pack(start));
        });
        byte[] head = [.. Chunk("fmt "u8, [.. format, .. Written(WriteGuesses)]), .. Chunk("fact"u8, length)];
        return Chunk("RIFF"u8, [.. "WAVE"u8, .. head, .. Chunk("data"u8, data)]);
    }

    /// <summary>
    /// Louder values are clipped, not wrapped; -1 becomes -32767.
    /// </summary>
    internal static short Sample(float value) => (short)MathF.Round(Math.Clamp(value, -1, 1) * short.MaxValue);

    static byte[] Format(short kind, int sides, int bytesASecond, int blockBytes, short bits) => Written(writer =>
    {
        WriteShorts(writer, kind, sides);
        writer.Write(Tape.Rate);
        writer.Write(bytesASecond);
        WriteShorts(writer, blockBytes, bits);
    });

    static void WriteGuesses(BinaryWriter writer)
    {
        int count = PackedSide.Guesses.Length;
        // Counts the bytes after this number itself: two shorts, then two for each pair, so 3
        // pairs would give 16.
        int followingBytes = (2 + 2 * count) * sizeof(short);
        WriteShorts(writer, followingBytes, BlockSamples, count);
        foreach (var (newer, older) in PackedSide.Guesses) WriteShorts(writer, newer, older);
    }

    static void WriteBlock(BinaryWriter writer, PackedSide.Block left, PackedSide.Block right)
    {
        writer.Write([(byte)left.Guess, (byte)right.Guess]);
        // The format wants the sides interleaved and the second sample ahead of the first.
        WriteShorts(writer, left.Delta, right.Delta, left.Second, right.Second, left.First, right.First);
        // Left takes the upper half of the byte, so a step must stay within 0 to 15 or it would
        // spill into the other side's.
        for (int i = 0; i < left.Steps.Length; i++) writer.Write((byte)(left.Steps[i] << 4 | right.Steps[i]));
    }

    static void WriteShorts(BinaryWriter writer, params ReadOnlySpan<int> numbers)
    {
        foreach (int number in numbers) writer.Write((short)number);
    }

    /// <summary>
    /// No padding is added, so a body must have an even length, as RIFF aligns chunks to two bytes.
    /// </summary>
    static byte[] Chunk(ReadOnlySpan<byte> name, byte[] body) => [.. name, .. Written(writer => writer.Write(body.Length)), .. body];

    static byte[] Written(Action<BinaryWriter> write)
    {
        var bytes = new MemoryStream();
        write(new BinaryWriter(bytes));
        return bytes.ToArray();
    }
}
