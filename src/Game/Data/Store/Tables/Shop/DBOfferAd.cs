namespace Gildrun.Data;

/// <summary>A hero or a piece of gear to be earned by watching ads.</summary>
[RefreshedAs("offer_ads")]
public sealed class DBOfferAd : ConfigRow
{
    /// <summary>The type of a hero; the other is "equipment".</summary>
    public const string Hero = "hero";

    public string name_code = "";
    public string type = "";
    public string time_available = "";
    public int ad_count;
    public int chapter_require;
    public int level_require;
    public string box = "";
    public string offer_asset = "";
    public string reward_namecode = "";
    public Dictionary<string, string>? data;
}
