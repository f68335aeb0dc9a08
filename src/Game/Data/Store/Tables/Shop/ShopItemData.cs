namespace Gildrun.Data;

/// <summary>The price, limits, look and time window of a shop item; the alt_ members are a second price and pity counter.</summary>
public sealed class ShopItemData
{
    public string price_unit = "";
    public float price;
    public string iap_id = "";
    public string icon = "";
    public string alt_price_unit = "";
    public float alt_price;
    public int alt_max_buy;

    /// <summary>Minutes until a chest is free again.</summary>
    public int sale_time;

    public int pity_count;
    public string pity_box = "";
    public int alt_pity_count;
    public string alt_pity_box = "";
    public string first_box = "";

    /// <summary>0: no limit.</summary>
    public int max_buy;

    public string key_type = "";
    public int key_need;
    public int alt_key_need;
    public string bg_color = "";

    /// <summary>The value badge: "x3", or "HOT" up to 1.</summary>
    public float multiple;

    /// <summary>Without one, the window opens when the player first qualifies.</summary>
    public DateTime? start_time;

    public string repeat = "";
    public string duration = "";

    /// <summary>The sort key among offers.</summary>
    public int mmp;

    public int smm;

    /// <summary>How long until the offer may pop up by itself again; empty: never.</summary>
    public string ao = "";

    public string menu_icon = "";
    public string bg_img = "";
    public int strike_price;
    public string user_segment = "";
    public string trigger = "";
    public string condition = "";
    public string offer_reward_type = "";
}
