/*
 * Lists the numbers that a tester can edit, each a TestValue with a label, a getter for the
 * current save and a setter. UpdateUI calls Values at every refresh, and Set runs the chosen
 * setter within OfflineLogic.ChangeForTest, so setters write to the save they are handed. Two rows
 * differ: best_chapter goes through UserData, and clan_token sends a request to the server. Adds
 * marks rows whose number is put on top of what is there, and Segments those after which the
 * player's segment is worked out again.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Meta.Testers;

// What can be set. Level and world keep to their tables: a save beyond them could not be played.
public sealed partial class UITestGameData
{
    // Each is drawn by itself, and the game waits for it.
    const int MostDraws = 100_000;

    /// <summary>
    /// Serves the getters of the shard rows; their setters change the save that is passed in.
    /// </summary>
    static DBUserProperty State => DBHelper.State;

    /// <summary>
    /// Rows appear in this order, each under the Group before it. With a last level of 80, entering
    /// 500 stores 80 and entering 0 stores 1. Getters give long and setters take int, and the cast
    /// for dollars drops any fraction, so 4.99 shows as 4. A request for 250,000 random shards is
    /// cut to 100,000 draws. Rows that add without a balance to show read 0. The last two rows use
    /// Of and not Feeding, so changing them starts no segment check.
    /// </summary>
    internal List<TestValue> Values() =>
    [
        Group("progress"),
        Of("level", data => data.level, (data, value) => data.level = Math.Clamp(value, 1, LastLevel)),
        Of("exp", data => data.exp, (data, value) => data.exp = value),
        Of("best_chapter", _ => UserData.GetBestWorld(), (_, value) => UserData.SetBestWorld(Math.Clamp(value, 1, LastWorld + 1))),

        Group("balances"),
        Of("gold", data => data.gold, (data, value) => data.gold = value),
        Of("ruby", data => data.ruby, (data, value) => data.ruby = value),
        Of("stamina", data => data.stamina.value, (data, value) => data.stamina.value = value),
        Of("rune", data => data.data.rune, (data, value) => data.data.rune = value),
        Of("revive", data => data.revive, (data, value) => data.revive = value),
        Of("skip_ads", data => data.data.skip_ads_token, (data, value) => data.data.skip_ads_token = value),
        Of("event_token", _ => DBHelper.GetUserEventToken(), (data, value) => data.data.season_event_data.season_event_token = value),
        Of("arena_ticket", data => data.data.arena_ticket, (data, value) => data.data.arena_ticket = value),
        Of("arena_token", data => data.data.arena_token, (data, value) => data.data.arena_token = value),
        Of("clan_token", _ => 0, (_, value) => AddClanToken(value).Forget("Adding clan coins")) with { Adds = true },

        Group("materials"),
        Of("hero_material", data => data.data.hero_material, (data, value) => data.data.hero_material = value),
        Of("pet_material", data => data.data.pet_material, (data, value) => data.data.pet_material = value),
        Of("pet_evolve_material", data => data.data.pet_evolve_material, (data, value) => data.data.pet_evolve_material = value),
        Of("training", data => data.data.training_material, (data, value) => data.data.training_material = value),
        Of("training_special", data => data.data.training_special_material, (data, value) => data.data.training_special_material = value),
        Of("pickaxe", data => data.data.graveyard_pickaxe, (data, value) => data.data.graveyard_pickaxe = value),
        Of("sword", data => data.data.graveyard_sword, (data, value) => data.data.graveyard_sword = value),
        Of("tnt", data => data.data.graveyard_TNT, (data, value) => data.data.graveyard_TNT = value),

        Group("keys"),
        Of("key_gold", data => data.data.GetKey_Gold(), (data, value) => data.data.SetKey_Gold(value)),
        Of("key_silver", data => data.data.GetKey_Silver(), (data, value) => data.data.SetKey_Silver(value)),
        Of("key_pet_gold", data => data.data.GetKey_PetGold(), (data, value) => data.data.SetKey_PetGold(value)),
        Of("key_pet_silver", data => data.data.GetKey_PetSilver(), (data, value) => data.data.SetKey_PetSilver(value)),
        Of("chest_s", data => data.data.GetChestSSelectByRarity(ItemRarity.Epic),
            (data, value) => data.data.SetChestSSelectByRarity(ItemRarity.Epic, value)),
        Of("chest", data => data.data.GetChestSelectByRarity(ChestSelectItemType.Equipment, ItemRarity.Epic),
            (data, value) => data.data.SetChestSelectByRarity(ChestSelectItemType.Equipment, ItemRarity.Epic, value)),
        Of("chest_pet_s", data => data.data.GetChestPetSSelectByRarity(ItemRarity.Epic),
            (data, value) => data.data.SetChestPetSSelectByRarity(ItemRarity.Epic, value)),
        Of("chest_pet", data => data.data.GetChestSelectByRarity(ChestSelectItemType.Pet, ItemRarity.Epic),
            (data, value) => data.data.SetChestSelectByRarity(ChestSelectItemType.Pet, ItemRarity.Epic, value)),

        Group("shards"),
        .. DBHelper.GetListHeroConfigs().Select(row => ShardsOf(row.hero_name_code)),
        Of("random_shard", _ => 0, (data, value) => AddShards(data, GachaManager.RandomShard(Math.Min(value, MostDraws), true))) with { Adds = true },

        Group("segment_title"),
        Feeding("ads", state => state.ad_watched, (state, value) => state.ad_watched = value),
        Feeding("purchases", state => state.purchase_count, (state, value) => state.purchase_count = value),
        Feeding("dollars", state => (long)state.usd_spent, (state, value) => state.usd_spent = value),
        Feeding("days", state => state.login_day_count, (state, value) => state.login_day_count = value),
        Feeding("sessions", state => state.session_count, (state, value) => state.session_count = value),
        Feeding("lost", state => state.count_seri_lose, SetSeriLose),
        Feeding("won", state => state.count_seri_win, SetSeriWin),
        Feeding("won_bought", state => state.count_win_after_purchase, (state, value) => state.count_win_after_purchase = value),
        Feeding("won_bought_10", state => state.count_win_after_purchase_10_usd, (state, value) => state.count_win_after_purchase_10_usd = value),
        Of("ads_today", data => data.data.GetAdRewards().ad_watched_today, (data, value) => data.data.GetAdRewards().ad_watched_today = value),
        Of("ads_gear", data => data.data.ad_equipment_s_watched, (data, value) => data.data.ad_equipment_s_watched = value),
    ];

    /// <summary>
    /// Takes the highest level and not the number of rows, so the table's order and gaps do not
    /// matter. It is read when a level is set; Max throws on an empty table.
    /// </summary>
    static int LastLevel => DBHelper.GetList<DBPlayerLevel>().Max(row => row.level);

    /// <summary>
    /// The best_chapter row allows one more than this: with 20 worlds it keeps to 1 through 21, and
    /// 25 becomes 21.
    /// </summary>
    static int LastWorld => GameUtils.GetMaxWorldConfig();

    /// <summary>
    /// A heading has neither getter nor setter, so Set would find nothing to invoke on it.
    /// </summary>
    static TestValue Group(string key) => new(Texts.Of($"Tester/{key}"));

    /// <summary>
    /// The getter looks up CurrentGameData each time it is asked, so a row does not hold on to a
    /// save that has since been replaced. The setter stays open for the save that the rules pass
    /// in.
    /// </summary>
    static TestValue Of(string key, Func<DBGameData, long> get, Action<DBGameData, int> set) =>
        new(Texts.Of($"Tester/{key}"), () => get(DBHelper.CurrentGameData), set);

    /// <summary>
    /// Narrows both functions to the user property inside the save, and sets Segments so that Set
    /// calls CheckMyUserSegment after the change.
    /// </summary>
    static TestValue Feeding(string key, Func<DBUserProperty, long> get, Action<DBUserProperty, int> set) =>
        Of(key, data => get(data.data), (data, value) => set(data.data, value)) with { Segments = true };

    /// <summary>
    /// Shows the shards held, or 0 for a hero without an entry, while the setter adds a bundle:
    /// with 30 held, a bundle of 20 makes 50. Hence Adds, since the number typed is not the number
    /// shown afterwards.
    /// </summary>
    static TestValue ShardsOf(string hero) => new(
        Texts.Of($"Hero/{hero}"), () => State.shards.GetValueOrDefault(hero), (data, value) => AddShards(data, GachaManager.GetShard(hero, value)))
    {
        Adds = true,
    };

    /// <summary>
    /// Goes through the whole bundle, as random draws can yield several heroes: 3 of one and 2 of
    /// another raise two separate counts.
    /// </summary>
    static void AddShards(DBGameData gameData, OfferData bundle)
    {
        foreach (var (hero, count) in bundle.shards) gameData.data.shards.Increase(hero, count);
    }

    // A streak ends the other one.
    static void SetSeriLose(DBUserProperty state, int value)
    {
        state.count_seri_lose = value;
        // Setting 3 losses over 5 wins leaves 3 and 0. Setting 0 losses leaves the 5 wins alone,
        // because no losing streak has begun.
        if (value > 0) state.count_seri_win = 0;
    }

    static void SetSeriWin(DBUserProperty state, int value)
    {
        state.count_seri_win = value;
        // The mirror of SetSeriLose: at most one streak is above zero after a positive value, and
        // a zero clears just its own.
        if (value > 0) state.count_seri_lose = 0;
    }
}
