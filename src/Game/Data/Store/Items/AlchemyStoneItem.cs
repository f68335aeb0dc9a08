namespace Gildrun.Data;

/// <summary>An alchemy stone inside a reward bundle.</summary>
public sealed class AlchemyStoneItem : BundleItem
{
    public string? e_name_code;
    public bool custom_random;
    public string? type;
    public Dictionary<string, string>? data;
}
