using Gildrun.Data.Store.Items;

namespace Gildrun.Net.Account;

/// <summary>A gift code and the bundle that it is worth.</summary>
public sealed class GetGiftCodeData
{
    public int id;
    public string giftcode = "";
    public string event_code = "";
    public int max_users;
    public OfferData? reward;
    public int status;
    public DateTime time_from;
    public DateTime time_to;
    public string gift_type = "";
    public int gift_code_type;
}
