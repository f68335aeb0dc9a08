namespace Gildrun.UI;

/// <summary>Picks how many, from one limit to another or among a few amounts, by a slider or by minus and plus.</summary>
public sealed class AmountPicker : Component
{
    [Child] Slider? m_Slider = null;
    [Child] Label m_Amount = null!;
    [Child] Button m_BtnLess = null!;
    [Child] Button m_BtnMore = null!;

    int[] m_Amounts = [];
    int m_Least = 1, m_Step = 1, m_Wish = 1;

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
        m_Wish = amount;
        Set(amount);
    }

    /// <summary>Lets no more be picked until the next call. What the player picked comes back as soon as there is room for it.</summary>
    public void Limit(int most)
    {
        Most = Math.Clamp(most, m_Least, m_Amounts is [.., int last] ? last : Math.Max(m_Least, most));
        Set(m_Wish);
    }

    /// <summary>
    /// Goes down to what the player can pay, until he can pay what he picked. He may go up again, and is sold what he lacks.
    /// </summary>
    public void Afford(int most)
    {
        if (Amount > most) Set(most);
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

    void Step(int by) => Pick(
        m_Amounts.Length == 0 ? Amount + by * m_Step
        : by > 0 ? m_Amounts.FirstOrDefault(amount => amount > Amount, Most)
        : m_Amounts.LastOrDefault(amount => amount < Amount, m_Least));

    void Pick(int amount)
    {
        if (Math.Clamp(amount, m_Least, Most) == Amount) return;

        m_Wish = amount;
        Set(amount);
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
