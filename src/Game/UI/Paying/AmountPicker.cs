namespace Gildrun.UI;

/// <summary>Picks how many, from 1 to a limit, by a slider or by minus and plus.</summary>
public sealed class AmountPicker : Component
{
    [Child] Slider? m_Slider = null;
    [Child] Label m_Amount = null!;
    [Child] Button m_BtnLess = null!;
    [Child] Button m_BtnMore = null!;

    /// <summary>Told after <see cref="Begin"/> and after every change.</summary>
    public event Action? Changed;

    public int Amount { get; private set; } = 1;

    public int Most { get; private set; } = 1;

    /// <summary>Sets the limit, which is 1 at least, and the amount to begin with.</summary>
    public void Begin(int most, int amount = 1)
    {
        Most = Math.Max(1, most);
        Set(amount);
    }

    public void Step(int by) => Pick(Amount + by);

    public void Slide(float value) => Pick((int)value);

    protected override void OnCreate() => Draw();

    void Pick(int amount)
    {
        if (Math.Clamp(amount, 1, Most) != Amount) Set(amount);
    }

    void Set(int amount)
    {
        Amount = Math.Clamp(amount, 1, Most);
        Draw();
        Changed?.Invoke();
    }

    // At their ends the buttons only look asleep, so that the keys do not lose their place.
    void Draw()
    {
        m_Amount.Text = $"×{Amount}";
        m_BtnLess.Look = Amount > 1 ? "calm" : "off";
        m_BtnMore.Look = Amount < Most ? "calm" : "off";
        if (m_Slider is null) return;

        m_Slider.Max = Most;
        m_Slider.SetSilently(Amount);
    }
}
