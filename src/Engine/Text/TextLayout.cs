/*
 * Breaks styled letters into lines, finds a scale at which they fit a box and gives each letter
 * its pen position, with y running upwards. SetText comes first, then Arrange, which chooses
 * Shrunk, lets Break fill m_Lines and Size, and has Place fill m_Placed from them. Measure breaks
 * the lines anew at full size but leaves Size, Shrunk and the placed letters as the last Arrange
 * set them.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Gildrun.Engine;

/// <summary>A text broken into lines and fitted to a box, ready to be drawn any number of times. 0,0 is the middle of its lines.</summary>
internal sealed partial class TextLayout
{
    const float SmallestOnOneLine = 0.75f, Smallest = 0.3f, ShrinkStep = 0.05f;
    const float PlainLineStep = 1.3f, DisplayLineStep = 1.1f;

    // From the middle of the capitals down to the base line, in parts of the size.
    const float PlainDrop = 0.36f, DisplayDrop = 0.335f;
    /// <summary>
    /// Bold is the same letter drawn again this far to the right, so Advance grows by as much.
    /// </summary>
    const float BoldGain = 0.04f;

    readonly List<StyledLetter> m_Letters = [];
    readonly List<Line> m_Lines = [];
    readonly List<Placed> m_Placed = [];
    Lettering m_Style = new(false, 1, Color.White, Color.White);
    float m_Size;

    /// <summary>
    /// Start and End index m_Letters; End is exclusive and leaves out the blank or line break that
    /// ended the line. Size is that of its largest letter, already scaled.
    /// </summary>
    readonly record struct Line(int Start, int End, float Width, float Size);

    readonly record struct Placed(Glyph Glyph, StyledLetter Letter, Vector2 Pen, float Size);

    /// <summary>What the lines cover.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>The share of its size at which the text was set.</summary>
    public float Shrunk { get; private set; } = 1;

    public int LineCount => m_Lines.Count;

    public float LineHeight => m_Size * LineStep * Shrunk;

    float LineStep => m_Style.Display ? DisplayLineStep : PlainLineStep;

    public void SetText(ReadOnlySpan<char> text, Lettering style, float size, bool capitals = false)
    {
        m_Style = style;
        m_Size = size > 0 ? size : style.Size;
        Markup.Read(text, m_Letters);
        if (!capitals) return;

        foreach (ref var letter in CollectionsMarshal.AsSpan(m_Letters))
            letter = letter with { Code = Rune.ToUpperInvariant(new Rune(letter.Code)).Value };
    }

    /// <summary>What the text covers at full size, wrapped to a width; 0 is no limit.</summary>
    public Vector2 Measure(float width) => Break(1, width > 0 ? width : float.MaxValue);

    /// <summary>Sets the letters. A side of the box that is 0 is no limit; the indent is kept free and shrinks along.</summary>
    public void Arrange(Vector2 box, TextFit fit, TextAlign align, float indent = 0)
    {
        float width = box.X > 0 ? box.X : float.MaxValue;
        float whole = Break(1, float.MaxValue).X + indent;
        // The scale at which the longest typed line fits: a width of 300 for 400 gives 0.75, which
        // may still stay on one line, while 300 for 500 gives 0.6 and leads to wrapping unless the
        // fit is Shrink.
        float oneLine = whole > width ? width / whole : 1;
        bool paragraph = fit == TextFit.Auto && box.Y >= 2 * m_Size * LineStep;

        if (fit == TextFit.Wrap) Size = Break(Shrunk = 1, width - indent);
        else if (fit == TextFit.Shrink || (!paragraph && oneLine >= SmallestOnOneLine)) Size = Break(Shrunk = oneLine, float.MaxValue);
        else if (paragraph) ShrinkInto(1, width, box.Y, indent);
        else ShrinkInto(SmallestOnOneLine, width, 2 * m_Size * SmallestOnOneLine * LineStep, indent);
        Place(align);
    }

    void ShrinkInto(float largest, float width, float height, float indent)
    {
        // A word is shrunk rather than broken, unless it is longer than any word should be.
        float word = WidestWord() + indent;
        // With a width of 120, a word of 200 starts the search at 0.6. At a width of 80 it would
        // need 0.4, so the search starts at the largest scale and the word may be broken.
        Shrunk = word * largest > width && width / word >= 0.5f ? width / word : largest;
        while (true)
        {
            Size = Break(Shrunk, width - indent * Shrunk);
            // The text may stay taller than the box once Smallest is reached. As the test comes
            // before the step, the last scale can lie a little below it.
            if (Size.Y <= height + 0.01f || Shrunk <= Smallest) return;
            Shrunk -= ShrinkStep;
        }
    }

    float WidestWord()
    {
        float widest = 0, word = 0;
        foreach (var letter in m_Letters)
        {
            word = letter.Code is ' ' or '\n' ? 0 : word + Advance(letter, 1);
            widest = MathF.Max(widest, word);
        }
        return widest;
    }

    Vector2 Break(float scale, float width)
    {
        m_Lines.Clear();
        Vector2 size = default;
        for (int start = 0; start < m_Letters.Count;)
        {
            // The small allowance keeps rounding from breaking a word that was shrunk to exactly
            // this width.
            int end = EndOfLine(start, scale, width + 0.01f);
            var line = MeasureLine(start, end, scale);
            m_Lines.Add(line);
            size = new Vector2(MathF.Max(size.X, line.Width), size.Y + line.Size * LineStep);
            // Swallows the one blank or line break that ended the line; a word broken in the
            // middle goes on with its next letter. A line break at the very end of the text
            // therefore adds no empty line.
            start = end < m_Letters.Count && m_Letters[end].Code is ' ' or '\n' ? end + 1 : end;
        }
        return size;
    }

    int EndOfLine(int start, float scale, float width)
    {
        int lastBlank = -1;
        for (int i = start; i < m_Letters.Count; i++)
        {
            if (m_Letters[i].Code == '\n') return i;
            if (m_Letters[i].Code == ' ') lastBlank = i;
            width -= Advance(m_Letters[i], scale);
            // At least one letter is taken even if it is too wide, or Break would never advance.
            // With letters and blanks 10 wide and a width of 35, "ab cd" overflows at the c and
            // ends at the blank, index 2.
            if (width < 0 && i > start) return lastBlank > start ? lastBlank : i;
        }
        return m_Letters.Count;
    }

    Line MeasureLine(int start, int end, float scale)
    {
        // An empty line has no letters to measure, so it takes the text's own size to keep its
        // height.
        float width = 0, size = start == end ? m_Size : 0;
        for (int i = start; i < end; i++)
        {
            width += Advance(m_Letters[i], scale);
            size = MathF.Max(size, SizeOf(m_Letters[i]));
        }
        return new Line(start, end, width, size * scale);
    }

    void Place(TextAlign align)
    {
        m_Placed.Clear();
        float top = Size.Y / 2;
        foreach (var line in m_Lines)
        {
            float x = align switch { TextAlign.Left => -Size.X / 2, TextAlign.Right => Size.X / 2 - line.Width, _ => -line.Width / 2 };
            // Goes down half a line to its middle, then by the drop to the base line. A single
            // plain line of size 20 has its top at 13 and its base line at 13 - 20 * (0.65 + 0.36)
            // = -7.2.
            float baseLine = top - line.Size * (LineStep / 2 + (m_Style.Display ? DisplayDrop : PlainDrop));
            for (int i = line.Start; i < line.End; i++)
            {
                var letter = m_Letters[i];
                m_Placed.Add(new Placed(GlyphOf(letter), letter, new Vector2(x, baseLine), SizeOf(letter) * Shrunk));
                x += Advance(letter, Shrunk);
            }
            top -= line.Size * LineStep;
        }
    }

    float SizeOf(in StyledLetter letter) => letter.Size > 0 ? letter.Size : m_Size;

    Glyph GlyphOf(in StyledLetter letter) => m_Style.Display ? DisplayFace.Glyph(letter.Code) : PlainFace.Glyph(letter.Code);

    float Advance(in StyledLetter letter, float scale) =>
        letter.Code == '\n' ? 0 : (GlyphOf(letter).Advance + (letter.Bold ? BoldGain : 0)) * SizeOf(letter) * scale;
}
