using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Meta.Home;

/// <summary>Something of which the two games of one player have not equally many, or not equally far raised.</summary>
/// <param name="Lead">Above 0 where the other game has more of it, below 0 where this device's has.</param>
public sealed record GameDifference(string Name, string Own, string Theirs, int Lead)
{
    /// <summary>All in which this device's game and another differ, but for gold and rubies. What took longest comes first.</summary>
    public static List<GameDifference> From(GearsData theirs) =>
    [
        .. Compare(DBHelper.GetListPlayerHeros(), theirs.player_heros, hero => Named(RewardType.hero, hero.hero_name_code, hero.level)),
        .. Compare(DBHelper.GetListPlayerHeros(), theirs.player_heros, hero => new(Texts.Of("Hero/tab_evolve"), hero.evolve)),
        .. Compare(DBHelper.GetListPlayerUpgrades(), theirs.player_upgrades, talent => new(Texts.Of("Home/menu_talent"), talent.level)),
        .. Compare(DBHelper.GetList<DBPlayerEquipmentItem>(), theirs.equipment_items,
            gear => Named(RewardType.equipment, gear.e_name_code, gear.level, gear.rarity)),
        .. Compare(DBHelper.GetList<DBPlayerPetItem>(), theirs.player_pet_items, pet => Named(RewardType.pet, pet.name_code, pet.level, pet.rarity)),
        .. Compare(DBHelper.GetList<DBPlayerAlchemyStoneItem>(), theirs.player_alchemy_stone_item,
            stone => Named(RewardType.alchemy_stone, stone.e_name_code, level: 0, stone.rarity)),
        .. Compare(ItemsOf(DBHelper.CurrentGameData), ItemsOf(theirs.game_data), item => new(item.GetFullName(), item.count)),
    ];

    static IEnumerable<GameDifference> Compare<T>(IEnumerable<T> own, IEnumerable<T>? theirs, Func<T, Holding> describe)
    {
        var (here, there) = (Sum(own), Sum(theirs ?? []));
        return here.Keys.Union(there.Keys)
            .Where(name => name != "" && Held(here, name) != Held(there, name))
            .OrderByDescending(name => Math.Max(Held(here, name).Level, Held(there, name).Level))
            .Select(name => Between(Held(here, name), Held(there, name)));

        Dictionary<string, Holding> Sum(IEnumerable<T> things) => things.Select(describe).GroupBy(thing => thing.Name)
            .ToDictionary(alike => alike.Key, alike => new Holding(alike.Key, alike.Sum(thing => thing.Count), alike.Max(thing => thing.Level)));

        static Holding Held(Dictionary<string, Holding> things, string name) => things.GetValueOrDefault(name) ?? new(name, 0);
    }

    static GameDifference Between(Holding own, Holding theirs) => own.Count != theirs.Count
        ? new(own.Name, $"{own.Count}", $"{theirs.Count}", theirs.Count.CompareTo(own.Count))
        : new(own.Name, LevelOf(own), LevelOf(theirs), theirs.Level.CompareTo(own.Level));

    static string LevelOf(Holding thing) => Texts.Of("Common/level_number", thing.Level);

    static Holding Named(RewardType type, string code, int level, int? rarity = null)
    {
        string name = new ItemRewardData { type = type, e_name_code = code }.GetRewardName();
        return new(rarity is null ? name : $"{name} · {Texts.Of($"ItemRarity/{(ItemRarity)rarity}")}", 1, level);
    }

    /// <summary>The inventory, and what is counted elsewhere, such as an event's coins.</summary>
    static IEnumerable<ItemRewardData> ItemsOf(DBGameData? game)
    {
        if (game is null) return [];

        var items = game.GetListInventoryItems();
        var others = Enum.GetValues<RewardType>().Except([RewardType.gold, RewardType.ruby, RewardType.stamina, .. items.Select(item => item.type)]);
        return items.Concat(others.Select(type => new ItemRewardData
        {
            type = type,
            count = Amounts.Clamp(PlayerResourcesUtils.GetResourceAmount(game, type)),
        }).Where(item => item.count > 0));
    }

    /// <summary>How many of something a game has, and the level of the best.</summary>
    sealed record Holding(string Name, long Count, int Level = 0);
}
