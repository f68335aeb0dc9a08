using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Meta.Offers;

/// <summary>Twice a price in money, struck out; hidden for any other price.</summary>
[Requires(typeof(Label))]
public sealed class OldPrice : Component
{
    public void Show(Price price)
    {
        Object.SetActive(price.Kind == PriceKind.Money);
        Object.GetOrAdd<Label>().Text = PopupDemoStore.PriceText(price.Dollars * 2);
    }
}
