using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>What the ways to more tickets give, cost and allow today.</summary>
public static class ArenaTicketUtils
{
    public const string AdPlace = "watch_ad_get_arena_ticket";

    const string UsualFormula = "base_price + base_price * time";

    public static int Held => DBHelper.State.arena_ticket;

    public static int PerAd => DBHelper.GetConfigInt("arena_ticket_by_ads_count", 1);

    public static int PerPurchase => DBHelper.GetConfigInt("arena_ticket_by_ruby_count", 1);

    public static int PerPack => DBHelper.GetConfigInt("arena_ticket_by_iap_count", 5);

    public static int AdsLeft => DBHelper.GetDailyMaxArenaTicketAdsWatch() - DBHelper.State.arena_ticket_ads_time;

    /// <summary>The rubies for one ticket, which rise with each purchase of the day.</summary>
    public static int RubyPrice
    {
        get
        {
            int price = Evaluate(DBHelper.GetConfigString("arena_ticket_ruby_func", UsualFormula));
            return price >= 1 ? price : Evaluate(UsualFormula);
        }
    }

    /// <summary>0 for a formula that cannot be read.</summary>
    static int Evaluate(string text) => Formula.TryParse(text, ["base_price", "time"], out var formula)
        ? int.CreateSaturating((float)formula.Invoke(DBHelper.GetArenaRubyTicket(), DBHelper.State.arena_ticket_ruby_time))
        : 0;
}
