using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>Sells any number of one thing for rubies.</summary>
public abstract class RubySale<T> : SingletonPopup<T> where T : RubySale<T>
{
    [Child] AmountPicker m_Picker = null!;
    [Child] PriceButton m_BtnBuy = null!;

    /// <summary>Rubies for one.</summary>
    protected abstract int PriceOfOne { get; }

    protected abstract int Most { get; }

    /// <summary>The term for one.</summary>
    protected abstract string Ware { get; }

    /// <summary>Begins with so many, which the player lacks.</summary>
    public void Show(int missing)
    {
        Show();
        m_Picker.Begin(Most, missing);
    }

    public override void Show()
    {
        base.Show();
        m_Picker.Begin(Most);
        m_BtnBuy.Sell(new Sale(() => Price.Ruby(PriceOfOne).Times(m_Picker.Amount), _ => Buy(m_Picker.Amount, PriceOfOne))
        {
            Name = Ware,
            Amount = () => m_Picker.Amount,
            Changed = OnBought,
        });
    }

    protected abstract BaseResponse Buy(int count, int price);

    protected virtual void OnBought() => m_Picker.Begin(Most);
}
