using System.Globalization;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Services;

namespace Gildrun.Rules;

sealed partial class RewardGrant
{
    const string Voucher = "chest_select_item";
    const string SpecialVoucher = "chest_select_item_S";

    static RandomItemCache Draws => RandomItemCache.getInstance();

    void AddEquipment()
    {
        if (bundle.equipments.Count == 0) return;

        var owned = DBHelper.GetList<DBPlayerEquipmentItem>().CountBy(item => (item.e_name_code, item.rarity)).ToDictionary();
        foreach (var item in bundle.equipments)
        {
            int rarity = Math.Max(0, item.rarity);
            if (item.select_item) AddVoucher(ChestSelectItemType.Equipment, rarity, isSpecial: item.special > 0);
            else if (Draws.GetItemId(item) is { } name)
            {
                var row = Own(new DBPlayerEquipmentItem { e_name_code = name, rarity = rarity, onNew = 1 }, m_Result.equipments);
                row.level = LevelOr(Draws.GetItemLevel(item));
                ReportItem("equipment", owned, (name, rarity), row.uid, row.level);
            }
        }
        if (bundle.equipments.Exists(item => item.rarity >= (int)ItemRarity.Epic)) AskForRatingOnce(UserData.SHOW_RATE_FIRST_EPIC);
        GameTracking.TrackItemCollected(gameData, bundle.equipments.Count);
    }

    void AddStones()
    {
        int count = bundle.alchemy_stones.Count;
        if (count == 0) return;

        var owned = DBHelper.GetList<DBPlayerAlchemyStoneItem>().CountBy(stone => (stone.e_name_code, stone.rarity)).ToDictionary();
        foreach (var item in bundle.alchemy_stones)
        {
            int rarity = Math.Max(0, item.rarity);
            if (item.select_item) AddVoucher(ChestSelectItemType.AlchemyStone, rarity, isSpecial: false);
            else if (StoneName(item) is { } name)
            {
                var row = Own(new DBPlayerAlchemyStoneItem { e_name_code = name, rarity = rarity, onNew = 1 }, m_Result.alchemy_stones);
                ReportItem("alchemy", owned, (name, rarity), row.uid, level: null);
            }
        }
        GameTracking.TrackItemCollected(gameData, count);
        Deeds.Record(Deed.GetAlchemyStone, count);
    }

    void AddPets()
    {
        if (bundle.pets.Count == 0) return;

        var owned = DBHelper.GetList<DBPlayerPetItem>().CountBy(pet => (pet.name_code, pet.rarity)).ToDictionary();
        foreach (var item in bundle.pets)
        {
            int rarity = Math.Max(0, item.rarity);
            if (item.select_item) AddVoucher(ChestSelectItemType.Pet, rarity, isSpecial: item.special > 0);
            else if (Draws.GetItemId(item) is { } name)
            {
                var row = Own(new DBPlayerPetItem { name_code = name, rarity = rarity, onNew = 1 }, m_Result.pets);
                row.level = LevelOr(Draws.GetItemLevel(item));
                ReportItem("pet", owned, (name, rarity), row.uid, row.level);
            }
        }
    }

    void AddShards()
    {
        SettleRandomHero(bundle.shards);
        foreach (var (hero, count) in bundle.shards)
        {
            var (before, after) = AddShardsOf(hero, count);
            m_Result.shard_inc[hero] = count;
            Report("hero_shard", GameTracking.Change(count, before, after, ("item_name_code", hero), ("item_id", hero)));
        }
    }

    void AddHeroes()
    {
        if (bundle.heroes.Count == 0) return;

        SettleRandomHero(bundle.heroes);
        var owned = DBHelper.GetListPlayerHeros().Select(hero => hero.hero_name_code).ToHashSet();
        foreach (string name in bundle.heroes.Keys.ToList())
        {
            var config = DBHelper.GetHeroConfigByNameCode(name);
            if (config is null) Log.Warning($"A reward from {location} names the unknown hero \"{name}\"");
            else if (owned.Add(config.hero_name_code))
            {
                Unlock(config.hero_name_code);
                continue;
            }
            else TurnIntoShards(config);
            bundle.heroes.Remove(name);
        }
        AskForRatingOnce(UserData.SHOW_RATE_FIRST_HERO);
    }

    void Unlock(string name)
    {
        var hero = Own(new DBPlayerHero { hero_name_code = name, level = 1, evolve = 1 }, m_Result.unlock_heros);
        DBHelper.SavePlayerHero(hero);
        Report("hero", GameTracking.Details(("item_id", name), ("item_name_code", name), ("uid", hero.uid)));
    }

    void TurnIntoShards(DBHeroConfig config)
    {
        var name = config.hero_name_code;
        var count = DBHelper.GetHeroShardUnlock(config.rarity);
        var (before, after) = AddShardsOf(name, count);
        bundle.shards.Increase(name, count);
        GameTracking.TrackAssetIncrease(
            gameData, "hero_shard", location, count, after, before, GameTracking.Details(("item_name_code", name), ("item_id", name)));
    }

    /// <summary>Equipment and pets share one count of S vouchers, though the result lists them apart.</summary>
    void AddVoucher(ChestSelectItemType type, int rarity, bool isSpecial)
    {
        var grade = (ItemRarity)rarity;
        int before = isSpecial ? m_State.GetChestSSelectByRarity(grade) : m_State.GetChestSelectByRarity(type, grade);
        if (isSpecial) m_State.SetChestSSelectByRarity(grade, before + 1);
        else m_State.SetChestSelectByRarity(type, grade, before + 1);
        GrantedVouchers(type, isSpecial).Increase(grade.ToString(), 1);

        string asset = isSpecial ? SpecialVoucher : Voucher;
        int? level = type == ChestSelectItemType.AlchemyStone ? null : 1;
        Report(asset, GameTracking.Change(1, before, before + 1, ("item_namecode", asset), ("item_rarity", grade), ("item_level", level)));
    }

    Dictionary<string, int> GrantedVouchers(ChestSelectItemType type, bool isSpecial) => type switch
    {
        ChestSelectItemType.AlchemyStone => m_Result.chest_alchemy_select_rarity,
        ChestSelectItemType.Pet => isSpecial ? m_Result.chest_pet_S_select_rarity : m_Result.chest_pet_select_rarity,
        _ => isSpecial ? m_Result.chest_S_select_rarity : m_Result.chest_select_rarity,
    };

    void ReportItem(string asset, Dictionary<(string, int), int> owned, (string Name, int Rarity) kind, string uid, int? level)
    {
        int after = owned[kind] = owned.GetValueOrDefault(kind) + 1;
        Report(asset, GameTracking.Change(
            1, after - 1, after, ("item_namecode", kind.Name), ("item_id", uid), ("item_rarity", kind.Rarity), ("item_level", level)));
    }

    static (int Before, int After) AddShardsOf(string hero, int count)
    {
        int before = DBHelper.GetHeroShard(hero);
        DBHelper.SetHeroShard(hero, Amounts.Add(before, count));
        return (before, Amounts.Add(before, count));
    }

    static void SettleRandomHero(Dictionary<string, int> byHero)
    {
        if (byHero.Remove(OfflineLogic.AnyOne, out int count) && count > 0 && DBHelper.GetRandomHeroConfig() is { } hero)
            byHero.Increase(hero.hero_name_code, count);
    }

    static T Own<T>(T row, List<T> granted) where T : PlayerRow
    {
        row.uid = PlayerRow.NewUid();
        row.playerUid = DBHelper.GetPlayerId();
        granted.Add(row);
        return row;
    }

    static int LevelOr(int known) => known > 0 ? known : DBHelper.randomLevel();

    static string? StoneName(AlchemyStoneItem item) =>
        item.custom_random
        && double.TryParse(item.data?.GetValueOrDefault("random_similar_alchemy_rate"), CultureInfo.InvariantCulture, out double rate)
            ? Draws.GetItemIdBySimilarAlchemyRate(item, rate)
            : Draws.GetItemId(item);

    static void AskForRatingOnce(string askedKey)
    {
        if (UserData.GetDataInt(askedKey, 0) > 0) return;

        PopupRate.trigger = true;
        UserData.SetDataInt(askedKey, 1);
    }
}
