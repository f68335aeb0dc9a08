using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Heroes;
using Gildrun.Meta.Home;
using Gildrun.Meta.Quests;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Meta.Shop;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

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
