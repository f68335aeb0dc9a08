using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>What the player held before a purchase, so that a tour can tell what it took and what came.</summary>
public sealed class Till
{
    static readonly RewardType[] s_Counted =
    [
        RewardType.gold, RewardType.ruby, RewardType.skip_ads_token, RewardType.rune, RewardType.hero_material, RewardType.revive,
        RewardType.pet_material, RewardType.season_event_coin,
    ];

    readonly Dictionary<string, long> m_Before = Holdings();

    /// <summary>Writes the purchase's line, and fails the tour unless goods came for exactly the price.</summary>
    public void Report(Tour tour, string row, Price price)
    {
        var taken = Change().Where(entry => entry.Value < 0).ToDictionary(entry => entry.Key, entry => -entry.Value);
        var came = Gains();
        Console.WriteLine(Json.Write(new { row, unit = price.Unit, price = price.Amount + price.Dollars, taken, came }));
        tour.Expect(taken.Values.Sum() == price.Amount && came.Count > 0, $"goods for exactly the price of {row}");
    }

    /// <summary>What has come since, less what of the same was spent.</summary>
    public Dictionary<string, long> Gains() => Change().Where(entry => entry.Value > 0).ToDictionary();

    public bool IsUnchanged() => Holdings().All(held => held.Value == m_Before.GetValueOrDefault(held.Key));

    Dictionary<string, long> Change() =>
        Holdings().ToDictionary(held => held.Key, held => held.Value - m_Before.GetValueOrDefault(held.Key));

    static Dictionary<string, long> Holdings()
    {
        var state = DBHelper.State;
        var held = s_Counted.ToDictionary(type => $"{type}", type => PlayerResourcesUtils.GetCurrentResourceAmount(type));
        foreach (var (key, count) in state.keys) held[$"key_{key}"] = count;
        held["material"] = state.material.Values.Sum();
        held["shards"] = state.shards.Values.Sum();
        held["gear"] = DBHelper.GetList<DBPlayerEquipmentItem>().Count;
        held["stones"] = DBHelper.GetList<DBPlayerAlchemyStoneItem>().Count;
        held["heroes"] = DBHelper.GetAllPlayersHeroModels().Count(hero => hero.m_IsUnlock);
        return held;
    }
}
