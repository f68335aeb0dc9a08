/*
 * Turns tagged text into a flat list of letters, each carrying the look in force where it stands.
 * Read walks the text once and hands each possible tag to ReadTag; what that refuses is read on as
 * ordinary letters. The open colours and sizes lie on two static stacks which Read clears first,
 * so two reads must not run at once.
 */
using System.Globalization;
using System.Text;

namespace Gildrun.Engine;

/// <summary>The tags in a text: color, size, b and i. Anything else shows as it was typed.</summary>
public static class Markup
{
    const char Invisible = '\u200b';
    const float LargestSize = 400;

    static readonly Stack<Color> s_Colors = [];
    static readonly Stack<float> s_Sizes = [];

    /// <summary>Makes a stranger's text show as typed, tags and all.</summary>
    public static string Neutral(string? text) => text?.Replace("<", "<" + Invisible) ?? "";

    /// <summary>The text as it is read, without its tags.</summary>
    public static string Plain(string text)
    {
        List<StyledLetter> letters = [];
        Read(text, letters);
        return string.Concat(letters.Select(letter => char.ConvertFromUtf32(letter.Code)));
    }

    internal static void Read(ReadOnlySpan<char> text, List<StyledLetter> letters)
    {
        letters.Clear();
        s_Colors.Clear();
        s_Sizes.Clear();
        StyledLetter look = default;
        while (!text.IsEmpty)
        {
            int end = text[0] == '<' ? text.IndexOf('>') : -1;
            if (end > 0 && ReadTag(text[1..end], ref look))
            {
                text = text[(end + 1)..];
                continue;
            }
            Rune.DecodeFromUtf16(text, out var letter, out int length);
            text = text[length..];
            // Dropping the invisible character here lets the result of Neutral show as typed,
            // since by now it has kept the tag from being recognised.
            if (letter.Value is not (Invisible or '\r')) letters.Add(look with { Code = letter.Value == '\t' ? ' ' : letter.Value });
        }
    }

    static bool ReadTag(ReadOnlySpan<char> tag, ref StyledLetter look)
    {
        if (tag is "b" or "/b") look = look with { Bold = tag is "b" };
        else if (tag is "i" or "/i") look = look with { Italic = tag is "i" };
        else if (!(tag is "/color" ? s_Colors.TryPop(out _) : tag is "/size" ? s_Sizes.TryPop(out _) : Open(tag))) return false;

        // Closing a tag brings back the one around it: after size=30 and size=50, one /size leaves
        // 30. Bold and italic have no stack, so a single closing tag ends them.
        look = look with { Color = s_Colors.Count > 0 ? s_Colors.Peek() : null, Size = s_Sizes.Count > 0 ? s_Sizes.Peek() : 0 };
        return true;
    }

    static bool Open(ReadOnlySpan<char> tag)
    {
        var value = tag[(tag.IndexOf('=') + 1)..].Trim("\"'");
        if (tag.StartsWith("color=") && Color.TryParse(value, out var color))
        {
            s_Colors.Push(color);
            return true;
        }
        if (!tag.StartsWith("size=") || !float.TryParse(value, CultureInfo.InvariantCulture, out float size)) return false;
        // Zero is refused because in a letter it means the style's own size; NaN fails this range
        // too.
        if (size is not (> 0 and <= LargestSize)) return false;
        s_Sizes.Push(size);
        return true;
    }
}
