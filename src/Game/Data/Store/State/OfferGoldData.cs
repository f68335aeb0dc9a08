namespace Gildrun.Data.Store.State;

/// <summary>The gold pack on offer (0: none), and how many were bought.</summary>
public sealed class OfferGoldData
{
    public int offer_gold_pack;
    public int current_buy;
}
