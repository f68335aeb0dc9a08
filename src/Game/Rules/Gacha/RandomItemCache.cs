using System.Text;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Equipment;

namespace Gildrun.Rules;

/// <summary>Settles the items that a bundle leaves open: by what was rolled ahead under the item's key, or by a fresh draw.</summary>
public sealed class RandomItemCache
{
    const string FileName = "random_cache.json";
    const string LevelSuffix = "_level";
    const int HighestLevel = 10;

    static RandomItemCache? s_Instance;

    Dictionary<string, string> m_Outcomes = [];

    RandomItemCache() => LoadJson();

    /// <summary>What "max_level" means in a level formula.</summary>
    public int max_level { get; private set; }

    static string FilePath => Path.Combine(Folders.Data, FileName);

    public static RandomItemCache getInstance() => s_Instance ??= new RandomItemCache();

    public static int RandomLevel(int level, string? flevel, int max_level)
    {
        if (level > 0) return level;
        if (!Formula.TryParse(flevel, [nameof(max_level)], out var formula)) return DBHelper.randomLevel();
        return Math.Max(1, (int)Math.Floor(formula.Invoke(max_level)));
    }

    public void UpdateMaxLevel() => max_level = HighestLevel;

    public void LoadJson() => Log.Guard("Reading the items that were rolled ahead", () =>
        m_Outcomes = Json.Read<Dictionary<string, string>>(File.Exists(FilePath) ? File.ReadAllText(FilePath) : null) ?? []);

    /// <summary>Rolling ahead does not save by itself.</summary>
    public void SaveJson() =>
        Log.Guard("Saving the items that were rolled ahead", () => Files.Replace(FilePath, Encoding.UTF8.GetBytes(Json.Write(m_Outcomes))));

    public void RandomWeapons(List<EquipmentItem>? items) => items?.ForEach(RandomEquipment);

    /// <summary>Rolls name and level of a nameless item ahead, under its key.</summary>
    public void RandomEquipment(EquipmentItem item)
    {
        if (OpenKey(item.e_name_code, item.key) is not { } key) return;

        m_Outcomes[key] = RandomId(item) ?? "";
        m_Outcomes[key + LevelSuffix] = RandomLevel(item.level, item.flevel, max_level).ToString();
    }

    public void RandomAlchemyStone(AlchemyStoneItem item)
    {
        if (OpenKey(item.e_name_code, item.key) is { } key) m_Outcomes[key] = RandomIDAlchemyStone("") ?? "";
    }

    /// <summary>Of a bundle's first nameless item with a key: 1 when it was rolled ahead, 2 when not; 0 without such an item.</summary>
    public int IsExist(OfferData bundle) =>
        bundle.equipments.Find(item => OpenKey(item.e_name_code, item.key) is not null) is not { } open ? 0
        : Known(null, open.key) is null ? 2 : 1;

    /// <summary>The name code to grant; null when the tables hold nothing of the kind.</summary>
    public string? GetItemId(EquipmentItem item) => Known(item.e_name_code, item.key) ?? RandomId(item);

    /// <inheritdoc cref="GetItemId(EquipmentItem)"/>
    public string? GetItemId(PetItem item) => Known(item.name_code, item.key) ?? RandomId(item);

    /// <inheritdoc cref="GetItemId(EquipmentItem)"/>
    public string? GetItemId(AlchemyStoneItem item) => Known(item.e_name_code, item.key) ?? RandomIDAlchemyStone(item.type);

    /// <summary>With the given chance, a stone like the player's best, so that there is something to merge.</summary>
    public string? GetItemIdBySimilarAlchemyRate(AlchemyStoneItem item, double rate)
    {
        if (rate * 100 < Dice.Range(0, 101) || Known(item.e_name_code, item.key) is not null) return GetItemId(item);

        var best = DBHelper.GetHighestRarityPlayerAlchemyStones(EquipmentUtils.GetAlchemyStatType(item.type) ?? Dice.Range(0, 2));
        return best.Count > 0 ? Dice.Pick(best).m_NameCode : GetItemId(item);
    }

    /// <summary>The level to grant; 0 when none is known.</summary>
    public int GetItemLevel(EquipmentItem item) => KnownLevel(item.level, item.key);

    /// <inheritdoc cref="GetItemLevel(EquipmentItem)"/>
    public int GetItemLevel(PetItem item) => KnownLevel(item.level, item.key);

    static string? RandomId(EquipmentItem item) => EquipmentUtils.GetRandomEquipment(item.special, item.slot_type)?.name_code;

    static string? RandomId(PetItem item) => DBHelper.GetRandomPet(item.special)?.namecode;

    static string? RandomIDAlchemyStone(string? type) => EquipmentUtils.GetRandomAlchemyStone(type)?.name_code;

    static string? OpenKey(string? name, string? key) => string.IsNullOrEmpty(name) && !string.IsNullOrEmpty(key) ? key : null;

    string? Known(string? name, string? key) =>
        !string.IsNullOrEmpty(name) ? name : m_Outcomes.GetValueOrDefault(key ?? "") is { Length: > 0 } rolled ? rolled : null;

    int KnownLevel(int level, string? key) =>
        level > 0 ? level : int.TryParse(m_Outcomes.GetValueOrDefault(key + LevelSuffix), out int rolled) ? rolled : 0;

    [OnReset]
    static void Reset() => s_Instance = null;
}
