namespace Gildrun.Data;

/// <summary>A line of the log of bought offers.</summary>
public sealed class DBPlayerOffer : PlayerRow
{
    public int offer_ref_id;
    public string status = "";
    public string msg = "";
    public string iap_id = "";
    public string receipt = "";

    public override string getId() => $"{offer_ref_id}";
}
