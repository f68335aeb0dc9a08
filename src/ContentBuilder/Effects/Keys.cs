/*
 * Finds the value of a run of keys at a time by mixing the two keys around it, for arrays of
 * numbers and for runs inside a line of text. Between picks the pair for both numbers and colours.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Effects;

/// <summary>Numbers and colours that are written 10>40>0, and change evenly from the time 0 to the time 1.</summary>
static partial class Keys
{
    public static float[] Read(string text) => [.. text.Split('>').Select(ArtReader.Number)];

    public static float At(float[] keys, float time)
    {
        var (index, share) = Between(keys.Length, time);
        return keys[index] + (keys[Math.Min(index + 1, keys.Length - 1)] - keys[index]) * share;
    }

    /// <summary>A line with all its keys replaced by their values at a time.</summary>
    public static string At(string line, float time)
    {
        // Colours go first, since the number pattern would also match a run of digits such as
        // 112233>445566.
        line = Colors().Replace(line, keys => ColorAt(keys.Value, time));
        return Numbers().Replace(line, keys => At(Read(keys.Value), time).ToString("0.##", CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Reading index + 1 is within bounds because the pattern matches at least two colours.
    /// </summary>
    static string ColorAt(string keys, float time)
    {
        SKColor[] colors = [.. keys.Split('>').Select(SKColor.Parse)];
        var (index, share) = Between(colors.Length, time);
        return Style.Hex(Style.Mix(colors[index], colors[index + 1], share)).ToUpperInvariant();
    }

    /// <summary>
    /// For 10&gt;40&gt;0 at 0.75, at is 1.5, so index 1 and share 0.5 give 20. At time 1 the index
    /// stays 1 with share 1, which gives the last key. A single key gives index 0 and share 0.
    /// </summary>
    static (int Index, float Share) Between(int count, float time)
    {
        float at = time * (count - 1);
        int index = Math.Min((int)at, Math.Max(0, count - 2));
        return (index, at - index);
    }

    [GeneratedRegex(@"-?[\d.]+(>-?[\d.]+)+")]
    private static partial Regex Numbers();

    [GeneratedRegex("[0-9A-F]{6}(>[0-9A-F]{6})+")]
    private static partial Regex Colors();
}
