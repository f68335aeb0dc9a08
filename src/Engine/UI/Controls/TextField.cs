namespace Gildrun.Engine;

/// <summary>
/// A text that the player can write. Enter submits it, and ends the writing unless it is empty; Tab goes on to the next one. Escape or a
/// click elsewhere only ends the writing.
/// </summary>
public sealed class TextField : Pressable
{
    const float BlinkSeconds = 0.5f, CaretWidth = 2, MarkOpacity = 0.3f;

    [Child("Text")] Label m_Shown = null!;
    [Child("Sight")] Mask? m_Sight = null;
    [Child("Hint")] Label? m_Hint = null;

    string m_Text = "";
    int m_Caret, m_FirstFrame;
    float m_ChangedAt, m_Slid;

    /// <summary>The whole text goes with the next letter.</summary>
    bool m_IsMarked;

    public TextField() => Animated = false;

    /// <summary>Told of every real change, also of one made by code.</summary>
    public event Action<string>? Changed;

    public event Action<string>? Submitted;

    /// <summary>The field that takes the keyboard now.</summary>
    public static TextField? Editing { get => field is { IsLive: true } ? field : null; private set; }

    /// <summary>The most letters; 0 is no limit.</summary>
    public int Limit { get; set; }

    public bool NumbersOnly { get; set; }

    /// <summary>Shows dots in place of the letters.</summary>
    public bool Secret { get; set; }

    /// <summary>What code has put here is marked: the first letter takes its place, and an arrow keeps it.</summary>
    public bool Replaces { get; set; }

    public string Text
    {
        get => m_Text;
        set
        {
            Change(Allowed(value, Limit > 0 ? Limit : int.MaxValue), int.MaxValue);
            m_IsMarked = Replaces;
        }
    }

    /// <summary>Takes the keyboard.</summary>
    public void Edit()
    {
        EndEditingUnless(Object);
        Editing = this;
        m_Caret = m_Text.Length;
        m_ChangedAt = Clock.RealTime;

        // A key that began the writing is not part of it.
        m_FirstFrame = Controls.PointerReleased ? Clock.Frame : Clock.Frame + 1;
    }

    public override void BeforePaint(Painter painter)
    {
        base.BeforePaint(painter);
        if (m_Sight is not null) SlideIntoSight(m_Sight.Rect.Width);
    }

    public override void AfterPaint(Painter painter)
    {
        if (!ReferenceEquals(Editing, this)) return;

        var style = Lettering.Named(m_Shown.Lettering);
        var caret = Area.Around(m_Shown.PenAfter(m_Caret), new Vector2(CaretWidth, style.Size * 1.1f));
        if (m_IsMarked && m_Text != "")
            painter.Fill(
                caret with { Min = new Vector2(m_Shown.PenAfter(0).X, caret.Min.Y) }, m_Shown.Object.ToWorld, style.Top.WithAlpha(MarkOpacity));
        else if ((Clock.RealTime - m_ChangedAt) % (2 * BlinkSeconds) <= BlinkSeconds)
            painter.Fill(caret, m_Shown.Object.ToWorld, style.Top);
    }

    /// <summary>Takes the keyboard with what was typed in this frame.</summary>
    internal void Write(string letters)
    {
        Edit();
        m_FirstFrame = Clock.Frame + 1;
        Insert(letters);
    }

    /// <summary>Ends the writing, unless it happens on that object. Answers whether it did.</summary>
    internal static bool EndEditingUnless(SceneObject? kept)
    {
        if (Editing is not { } edited || ReferenceEquals(edited.Object, kept)) return false;
        Editing = null;
        return true;
    }

    protected override void OnEnable() => ShowText();

    protected override void OnFrame()
    {
        if (!ReferenceEquals(Editing, this) || Clock.Frame < m_FirstFrame) return;

        if (Controls.Held(Key.Control) && Controls.Struck(Key.V)) Insert(Platform.Clipboard);
        if (Controls.Held(Key.Control) && Controls.Struck(Key.C) && !Secret) Platform.Clipboard = m_Text;
        if (m_IsMarked && (Controls.Struck(Key.Backspace) || Controls.Struck(Key.Delete))) Change("", 0);
        if (Controls.Struck(Key.Backspace) && m_Caret > 0) Change(m_Text.Remove(m_Caret - 1, 1), m_Caret - 1);
        if (Controls.Struck(Key.Delete) && m_Caret < m_Text.Length) Change(m_Text.Remove(m_Caret, 1), m_Caret);
        if (Controls.Struck(Key.Left)) Change(m_Text, m_Caret - 1);
        if (Controls.Struck(Key.Right)) Change(m_Text, m_Caret + 1);
        if (Controls.Struck(Key.Home)) Change(m_Text, 0);
        if (Controls.Struck(Key.End)) Change(m_Text, int.MaxValue);
        if (Controls.Typed is { Length: > 0 } typed) Insert(typed);
        if (Controls.Pressed(Key.Tab)) EditNext();
        if (!Controls.Pressed(Key.Enter)) return;

        // Many press Enter to begin, though the caret is there already.
        if (m_Text != "") EndEditingUnless(null);
        Submitted?.Invoke(m_Text);
    }

    private protected override void Use() => Edit();

    string Allowed(string? letters, int most) => string.Concat((letters ?? "")
        .Where(letter => NumbersOnly ? char.IsAsciiDigit(letter) : !char.IsControl(letter) && !char.IsSurrogate(letter))
        .Take(most));

    /// <summary>A line that is longer than its field keeps its size: it shows the caret, and its beginning while nobody writes.</summary>
    void SlideIntoSight(float width)
    {
        var text = m_Shown.Rect;
        float edge = text.X + m_Slid, room = width - 2 * edge;
        float caret = ReferenceEquals(Editing, this) ? m_Shown.PenAfter(m_Caret).X - text.Area.Min.X : 0;
        m_Slid = Math.Clamp(Math.Clamp(m_Slid, caret - room, caret), 0, Math.Max(0, text.Width - room));
        text.X = edge - m_Slid;
    }

    void EditNext()
    {
        var fields = Object.GetInParent<Canvas>()?.Object.GetAllInChildren<TextField>().FindAll(field => field.IsUsable) ?? [];
        int place = fields.IndexOf(this);
        if (fields.Count > 1) fields[(place + 1) % fields.Count].Edit();
    }

    void Insert(string letters)
    {
        if (m_IsMarked && Allowed(letters, 1) != "") Change("", 0);
        letters = Allowed(letters, Limit > 0 ? Limit - m_Text.Length : int.MaxValue);
        Change(m_Text.Insert(m_Caret, letters), m_Caret + letters.Length);
    }

    void Change(string text, int caret)
    {
        bool changed = text != m_Text;
        m_IsMarked = false;
        m_Text = text;
        m_Caret = Math.Clamp(caret, 0, text.Length);
        m_ChangedAt = Clock.RealTime;
        if (!changed || !IsLive) return;
        ShowText();
        Changed?.Invoke(text);
    }

    void ShowText()
    {
        m_Shown.Text = Secret ? new string('•', m_Text.Length) : Markup.Neutral(m_Text);
        m_Hint?.SetActive(m_Text == "");
    }

    [OnReset]
    static void Reset() => Editing = null;
}
