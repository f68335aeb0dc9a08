using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>Today's deals, with the time until the next ones.</summary>
public sealed class ShopDailyDeals() : ShopSection(ShopCategory.Daily)
{
    [Child] TimeLeft txtTimer = null!;

    public override void UpdateUI()
    {
        ShopUtils.CheckShopDaily();
        base.UpdateUI();
    }

    protected override void OnCreate()
    {
        txtTimer.Format = MyUtils.FormatTimeSecondsSimple;

        // No row has that name, so the whole shop begins its day.
        txtTimer.UntilNextDay(() => ShopHelper.UpdateItem(""));
    }
}
