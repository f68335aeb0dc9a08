namespace Gildrun.UI;

/// <summary>Picks how many, from one limit to another or among a few amounts, by a slider or by minus and plus.</summary>
public sealed class AmountPicker : Component
{
    [Child] Slider? m_Slider = null;
    [Child] Label m_Amount = null!;
    [Child] Button m_BtnLess = null!;
    [Child] Button m_BtnMore = null!;

    int[] m_Amounts = [];
    int m_Least = 1, m_Step = 1;

    /// <summary>Told after <see cref="Begin"/> and after every change.</summary>
    public event Action? Changed;

    public int Amount { get; private set; } = 1;

    public int Most { get; private set; } = 1;

    /// <summary>Sets the limits and the amount to begin with. Where they contradict, the lower one counts.</summary>
    /// <param name="step">What a press on minus or plus changes.</param>
    public void Begin(int most, int amount = 1, int least = 1, int step = 1)
    {
        m_Least = Math.Max(1, least);
        m_Step = Math.Max(1, step);
        Most = Math.Max(m_Least, most);
        Set(amount);
    }

    /// <summary>Offers only these amounts, in rising order, and begins with the first.</summary>
    public void Offer(int[] amounts)
    {
        m_Amounts = amounts;
        Begin(most: amounts[^1], amount: amounts[0]);
    }

    public void OnClickIncrease() => Step(1);

    public void OnClickDescrease() => Step(-1);

    public void Slide(float value) => Pick((int)value);

    protected override void OnCreate() => Draw();

    void Step(int by)
    {
        int place = Array.IndexOf(m_Amounts, Amount);
        Pick(place < 0 ? Amount + by * m_Step : m_Amounts[Math.Clamp(place + by, 0, m_Amounts.Length - 1)]);
    }

    void Pick(int amount)
    {
        if (Math.Clamp(amount, m_Least, Most) != Amount) Set(amount);
    }

    void Set(int amount)
    {
        Amount = Math.Clamp(amount, m_Least, Most);
        Draw();
        Changed?.Invoke();
    }

    // At their ends the buttons only look asleep, so that the keys do not lose their place.
    void Draw()
    {
        m_Amount.Text = $"×{Amount}";
        m_BtnLess.Look = Amount > m_Least ? "calm" : "off";
        m_BtnMore.Look = Amount < Most ? "calm" : "off";
        if (m_Slider is null) return;

        m_Slider.Min = m_Least;
        m_Slider.Max = Most;
        m_Slider.SetSilently(Amount);
    }
}
