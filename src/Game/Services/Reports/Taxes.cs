namespace Gildrun.Services;

/// <summary>One country's tax on a purchase.</summary>
public sealed class TaxInfo
{
    public string tax_name = "";

    /// <summary>In percent.</summary>
    public float tax_rate;

    /// <summary>Its code, such as "DE".</summary>
    public string country = "";

    public int deduction_order;
}

/// <summary>The taxes that the game knows.</summary>
public sealed class TaxInfoList
{
    /// <summary>For a country that is not listed.</summary>
    public const float DEFAULT_TAX_RATE = 0;

    public List<TaxInfo> taxes = [];

    public float GetTaxRate(string countryCode) => taxes.Find(tax => tax.country == countryCode)?.tax_rate ?? DEFAULT_TAX_RATE;
}
