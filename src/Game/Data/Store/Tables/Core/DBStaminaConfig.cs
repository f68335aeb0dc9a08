namespace Gildrun.Data;

/// <summary>One way to buy stamina.</summary>
[RefreshedAs("stamina")]
public sealed class DBStaminaConfig : ConfigRow
{
    public int staminaId;
    public int type;
    public int value;

    /// <summary>"ruby", "ad" or "usd".</summary>
    public string price_unit = "";

    public int price;

    /// <summary>Purchases allowed in one period.</summary>
    public int count;

    public string iap_id = "";

    public override string getId() => $"{staminaId}";
}
