namespace Gildrun.Engine;

/// <summary>One of a few options, chosen from a list that opens over everything else.</summary>
public sealed class Dropdown : Pressable
{
    // Over every dialog.
    const int ListOrder = 10_000;

    [Child("Caption")] Label m_Caption = null!;
    [Child("List")] Canvas m_List = null!;
    [Child("Option")] Button m_Option = null!;

    int m_Value;

    /// <summary>Told of every real change, also of one made by code.</summary>
    public event Action<int>? Changed;

    /// <summary>Texts, or their terms.</summary>
    public string[] Options
    {
        get;
        set
        {
            field = value;
            SetSilently(m_Value);
        }
    } = [];

    /// <summary>The number of the chosen option.</summary>
    public int Value
    {
        get => m_Value;
        set
        {
            int before = m_Value;
            SetSilently(value);
            if (IsLive && m_Value != before) Changed?.Invoke(m_Value);
        }
    }

    public bool IsOpen => m_List.IsLive;

    public void SetSilently(int value)
    {
        m_Value = Math.Clamp(value, 0, Math.Max(0, Options.Length - 1));
        if (IsLive) m_Caption.Term = Options.ElementAtOrDefault(m_Value) ?? "";
    }

    public void Close() => m_List.Hide();

    protected override void OnEnable()
    {
        Close();
        SetSilently(m_Value);
    }

    private protected override void Use()
    {
        if (m_Option.Object.Parent is not { } holder) return;

        holder.DestroyChildren();
        foreach (var (index, text) in Options.Index())
        {
            var option = m_Option.Object.Copy(holder).GetOrAdd<Button>();
            option.Caption?.Term = text;
            option.Click = () => Choose(index);
            option.Show();
        }
        m_List.Order = ListOrder;
        m_List.Role = CanvasRole.Dialog;
        m_List.OnBack = Close;
        m_List.Show();
        KeepInView(holder.GetOrAdd<Rect>());
    }

    static void KeepInView(Rect list)
    {
        list.Y = 0;
        Layouts.Rebuild();
        list.Y = MathF.Max(0, -Canvas.ViewSize.Y / 2 - list.CanvasArea.Min.Y);
    }

    void Choose(int index)
    {
        Close();
        Value = index;
    }
}
