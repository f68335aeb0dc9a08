/*
 * Plain mutable state for one deal; counts and sale start at zero.
 */
namespace Gildrun.Data;

/// <summary>One of today's deals.</summary>
public sealed class ShopDailyItem
{
    public string name_code = "";
    public OfferData reward_data = new();
    public int item_count;
    public int buy_count;
    public float sale;
}
