/*
 * Keeps the run's loot figures: what gems and coins are worth, the rate tables for boxes, traps
 * and EXP gems, and the blessings. ResetDrops loads the worths and the box table from the game
 * config, zeroes the counters and leaves the EXP table null until SetExpDropRate supplies one, as
 * SetRoundStatScale does for a round. AddAtRate only merges or appends, so a table must pass
 * through SortByRate after its last entry for its thresholds to rise. Blessing stats are read from
 * the config on first demand and then kept.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

// What drops are worth and how likely they are, and the run's blessings.
public sealed partial class GameDataManager
{
    public const int FullMagnetBlessing = 3;

    /// <summary>
    /// ResetDrops looks up each key in the game config and hands the rate beside it along as the
    /// usual one.
    /// </summary>
    static readonly (BoxItem Item, string Key, float Rate)[] s_BoxRates =
    [
        (BoxItem.Gold, "drop_item_ingame_gold", 20),
        (BoxItem.Meat, "drop_item_ingame_hp", 1),
        (BoxItem.Magnet, "drop_item_ingame_magnet", 1),
        (BoxItem.Bomb, "drop_item_ingame_boom", 1),
        (BoxItem.Gold2, "drop_item_ingame_gold2", 20),
        (BoxItem.Gold3, "drop_item_ingame_gold3", 20),
    ];

    public float m_GreenExpValue, m_BigGreenExpValue, m_BlueExpValue, m_YellowExpValue;
    public float m_GoldValue, m_PileOfGoldValue, m_BagOfGoldValue;

    /// <summary>The rates of this table and of the next two are rising thresholds.</summary>
    public readonly List<GachaRate<BoxItem>> m_ListBoxItemChance = [];

    public List<GachaRate<TrapType>> m_ListTrapTypeChance = [];
    public List<GachaRate<EXPItem>>? expDropChance;
    public readonly List<BoxItem> m_ListPossibleItems = [];
    public BoxItem m_DefaultBoxItem = BoxItem.None;

    public int m_EliteChestDropped, m_BossChestDropped;
    public int santaEquipmentDropped, santaRubyDropped;
    public int m_EmergencyBomb, m_EmergencyHP, m_EmergencyMagnet;
    public bool m_CanSpawnEmergencyBomb = true, m_CanSpawnEmergencyHP = true, m_CanSpawnEmergencyMagnet = true;
    public bool m_TutBombCompleted, m_TutMagnetCompleted, m_TutPotionCompleted;
    public int m_PotionPickedUp;

    public Dictionary<BlessingType, int> m_Blessings = [];

    /// <summary>The round in which each emergency blessing was last offered.</summary>
    public Dictionary<BlessingType, int> m_EmergencyBlessingData = [];

    public bool m_SpeedUpAdWatched;

    readonly Dictionary<BlessingType, BlessingStat> m_BlessingCache = [];

    public List<GachaRate<EXPItem>>? ExpDropChance => expDropChance;

    public bool AllowsEmergencyBlessings => Rules.AllowsEmergencyBlessings;

    static bool OwnsMagnetBlessing => DBHelper.State.unlimited_blessing_magnet > 0;

    public float GetEXPValue(EXPItem expItem) => expItem switch
    {
        EXPItem.BigGreen => m_BigGreenExpValue,
        EXPItem.Blue => m_BlueExpValue,
        EXPItem.Yellow => m_YellowExpValue,
        _ => m_GreenExpValue,
    };

    /// <summary>
    /// The switch binds tighter than the multiplication, so the scale applies to every kind: a bag
    /// worth 10 at a scale of 1.5 gives 15. Kinds without a case count as plain gold.
    /// </summary>
    public float GetGoldValue(GoldDropType goldItem) => m_GoldScale * goldItem switch
    {
        GoldDropType.Gold3 => m_BagOfGoldValue,
        GoldDropType.Gold2 => m_PileOfGoldValue,
        _ => m_GoldValue,
    };

    public void ConfigDropBoxRate(float dropRate, BoxItem boxItem)
    {
        // Leaves the table unsorted; whoever adds an item must call SortByRate afterwards, as
        // ResetDrops does after its loop.
        AddAtRate(m_ListBoxItemChance, dropRate, boxItem);
        m_ListPossibleItems.AddOnce(boxItem);
    }

    public void SetExpDropRate(List<GachaRate<EXPItem>> dropConfig)
    {
        // Sorts the caller's own list in place and then keeps that same list, so a later change to
        // it on either side shows on the other.
        SortByRate(dropConfig);
        expDropChance = dropConfig;
    }

    public void SetupTrapChance(List<TrapRateConfig>? rows)
    {
        // Empties the present list instead of replacing it, so null rows leave an empty table.
        // Rows whose trap name is unknown or None are skipped.
        m_ListTrapTypeChance.Clear();
        foreach (var row in rows ?? [])
            if (Enums.TryNamed(row.trap_type, out TrapType trap) && trap != TrapType.None) AddAtRate(m_ListTrapTypeChance, row.rate, trap);
        SortByRate(m_ListTrapTypeChance);
    }

    public void SetupTrapChance(List<GachaRate<TrapType>>? table)
    {
        // Sorts a new list, so the given table keeps its order; the lines in it are still shared
        // with the caller.
        m_ListTrapTypeChance = [.. table ?? []];
        SortByRate(m_ListTrapTypeChance);
    }

    /// <summary>Things of the same rate share one line of a table.</summary>
    public static void AddAtRate<T>(List<GachaRate<T>> table, float rate, T thing)
    {
        // The rates must be exactly equal to share a line. With the usual box rates, Gold, Gold2
        // and Gold3 end up on one line at 20, and Meat, Magnet and Bomb on another at 1, which
        // sorting then puts first.
        if (table.Find(line => line.rate == rate) is { } shared) shared.rewards.AddOnce(thing);
        else table.Add(new() { rate = rate, rewards = [thing] });
    }

    public static void SortByRate<T>(List<GachaRate<T>> table) => table.Sort((a, b) => a.rate.CompareTo(b.rate));

    public BlessingStat? GetBlessingStat(BlessingType blessingType)
    {
        if (blessingType == BlessingType.None) return null;
        if (m_BlessingCache.TryGetValue(blessingType, out var known)) return known;

        // The config key ends in the enum member's name, so renaming a member breaks its lookup. A
        // missing stat is not remembered and is looked up again at the next call, while a found
        // one is handed to all callers as the same object.
        var stat = Json.Read<BlessingStat>(DBHelper.GetConfigString($"cf_blessing_{blessingType}"));
        return stat is null ? null : m_BlessingCache[blessingType] = stat;
    }

    /// <summary>
    /// Either the permanent unlock or the ad is enough; the ad counts only until ResetBlessings
    /// clears its flag.
    /// </summary>
    public bool CanUseBlessing_SpeedUp() => DBHelper.State.unlimited_speed_up >= 1 || m_SpeedUpAdWatched;

    void ResetDrops()
    {
        m_GreenExpValue = Configured("base_green_exp_drop", 1);
        m_BigGreenExpValue = Configured("base_biggreen_exp_drop", 2);
        m_BlueExpValue = Configured("base_blue_exp_drop", 5);
        m_YellowExpValue = Configured("base_yellow_exp_drop", 10);
        m_GoldValue = Configured("base_gold_drop", 1);
        m_PileOfGoldValue = Configured("base_goldpile_drop", 5);
        m_BagOfGoldValue = Configured("base_goldbag_drop", 10);

        foreach (var (item, key, rate) in s_BoxRates) ConfigDropBoxRate(Configured(key, rate), item);
        SortByRate(m_ListBoxItemChance);
        m_DefaultBoxItem = BoxItem.Magnet;
        // Until SetExpDropRate is called again, readers of ExpDropChance get null.
        expDropChance = null;

        m_EliteChestDropped = m_BossChestDropped = santaEquipmentDropped = santaRubyDropped = m_PotionPickedUp = 0;
        m_EmergencyBomb = m_EmergencyHP = m_EmergencyMagnet = 0;
        m_CanSpawnEmergencyBomb = m_CanSpawnEmergencyHP = m_CanSpawnEmergencyMagnet = true;
        m_TutBombCompleted = IsKnown(TutorialItem.Bomb);
        m_TutMagnetCompleted = IsKnown(TutorialItem.Magnet);
        m_TutPotionCompleted = IsKnown(TutorialItem.HealingPotion);

        static float Configured(string key, float usual) => DBHelper.GetGameConfigFloat(key, usual).value;
        // Outside a first play each item counts as known without a look at the user's data, so
        // m_IsFirstTimePlay must be set before ResetDrops runs.
        bool IsKnown(TutorialItem item) => !m_IsFirstTimePlay || UserData.GetIsFinishTutItem(item);
    }

    void ResetBlessings()
    {
        m_SpeedUpAdWatched = false;
        if (OwnsMagnetBlessing) m_Blessings[BlessingType.Magnet] = FullMagnetBlessing;
    }
}
