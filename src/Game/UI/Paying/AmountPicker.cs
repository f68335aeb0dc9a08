namespace Gildrun.UI;

/// <summary>Picks how many, from 1 to a limit or among a few amounts, by a slider or by minus and plus.</summary>
public sealed class AmountPicker : Component
{
    [Child] Slider? m_Slider = null;
    [Child] Label m_Amount = null!;
    [Child] Button m_BtnLess = null!;
    [Child] Button m_BtnMore = null!;

    int[] m_Amounts = [];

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

    /// <summary>Offers only these amounts, in rising order, and begins with the first.</summary>
    public void Offer(int[] amounts)
    {
        m_Amounts = amounts;
        Begin(most: amounts[^1], amount: amounts[0]);
    }

    public void Step(int by)
    {
        int place = Array.IndexOf(m_Amounts, Amount);
        Pick(place < 0 ? Amount + by : m_Amounts[Math.Clamp(place + by, 0, m_Amounts.Length - 1)]);
    }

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
