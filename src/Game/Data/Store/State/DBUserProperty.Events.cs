/*
 * Keeps the state of the season event and the mini events, and carries the digging board from one
 * run to the next. GetGraveyardRun takes a snapshot, BeginGraveyard starts afresh, and
 * GoOnWithGraveyard puts a snapshot back. The snapshot has to be taken before BeginGraveyard,
 * which overwrites all that it holds. A new field that belongs to a run must be added to all three
 * methods.
 */
namespace Gildrun.Data;

public sealed partial class DBUserProperty
{
    public SeasonEventData season_event_data = new();
    public Dictionary<string, MiniEventData> mini_event_data = [];
    public Dictionary<string, (DateTime Start, TimeSpan Length)> mini_event_time = [];
    public Dictionary<string, EarlierRun> mini_event_earlier = [];
    public MonopolyData mini_event_monopoly_data = new();
    public WhackAMoleData mini_event_whackamole_data = new();
    public BounceWickData mini_event_bouncewick_data = new();
    public int first_load_graveyard = 1;
    public int graveyard_current_level = 1;
    public int graveyard_pickaxe;
    public int graveyard_sword;
    public int graveyard_TNT;
    public int graveyard_total_mined;
    /// <summary>
    /// Null until a run begins; a snapshot taken before that carries the null along.
    /// </summary>
    public CastleGraveyardData? graveyard_data;
    public Dictionary<string, int> graveyard_ads_watch = [];
    public Dictionary<string, int> graveyard_purchase_count = [];
    public int graveyard_event_usetools_reward_index;
    public int graveyard_total_tools_point;

    /// <summary>A new run of the digging board begins on the first floor, without tools. What was dug in all counts on.</summary>
    public void BeginGraveyard()
    {
        // A new object, not the old one reset: a snapshot refers to the old board itself, which
        // would otherwise be wiped with it.
        graveyard_data = new CastleGraveyardData();
        graveyard_current_level = 1;
        graveyard_pickaxe = graveyard_sword = graveyard_TNT = 0;
        // This and the next call empty the maps in place, which a snapshot survives only because
        // GetGraveyardRun copied both.
        ResetGraveyardAdsTime();
        ResetGraveyardPurchaseCount();
        graveyard_event_usetools_reward_index = 0;
        graveyard_total_tools_point = 0;
    }

    /// <summary>All that <see cref="BeginGraveyard"/> ends.</summary>
    public GraveyardRun GetGraveyardRun() => new()
    {
        data = graveyard_data,
        level = graveyard_current_level,
        pickaxe = graveyard_pickaxe,
        sword = graveyard_sword,
        tnt = graveyard_TNT,
        reward_index = graveyard_event_usetools_reward_index,
        tools_point = graveyard_total_tools_point,
        ads_watch = new(graveyard_ads_watch),
        purchase_count = new(graveyard_purchase_count),
    };

    /// <summary>
    /// Takes over the board and both maps without copying, so the run and the player share them
    /// from here on, and a later reset empties the run's maps too.
    /// </summary>
    public void GoOnWithGraveyard(GraveyardRun run)
    {
        graveyard_data = run.data;
        graveyard_current_level = run.level;
        graveyard_pickaxe = run.pickaxe;
        graveyard_sword = run.sword;
        graveyard_TNT = run.tnt;
        graveyard_event_usetools_reward_index = run.reward_index;
        graveyard_total_tools_point = run.tools_point;
        graveyard_ads_watch = run.ads_watch;
        graveyard_purchase_count = run.purchase_count;
    }

    public int GetGraveyardAdsTime(string item) => graveyard_ads_watch.GetValueOrDefault(item);

    /// <summary>
    /// Stores the count as given and adds nothing: to count one more after 2, pass 3.
    /// </summary>
    public void SetGraveyardAdsTime(string item, int count) => graveyard_ads_watch[item] = count;

    public void ResetGraveyardAdsTime() => graveyard_ads_watch.Clear();

    public int GetGraveyardPurchaseCount(string item) => graveyard_purchase_count.GetValueOrDefault(item);

    public void SetGraveyardPurchaseCount(string item, int count) => graveyard_purchase_count[item] = count;

    public void ResetGraveyardPurchaseCount() => graveyard_purchase_count.Clear();
}
