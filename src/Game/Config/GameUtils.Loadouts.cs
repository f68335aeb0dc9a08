using Gildrun.Data;

namespace Gildrun.Config;

// These read what another player's game has written, so a broken text is an empty list and an unknown name is left out.
public static partial class GameUtils
{
    public static List<DBPlayerHero> GetListPlayerHeroFromString(string? heroData) =>
        ReadLoadout(heroData, entry => DBHelper.GetHeroConfigByNameCode(entry.name_code) is { } hero
            ? new DBPlayerHero { hero_name_code = hero.hero_name_code, level = entry.level, evolve = entry.rarity }
            : null);

    public static List<EquipmentModel> GetListEquipmentFromEquipString(string? equipmentData) =>
        ReadLoadout(equipmentData, entry =>
            DBHelper.GetFakeEquipment(DBHelper.GetEquipmentByNameCode(entry.name_code), entry.rarity, entry.level));

    public static List<AlchemyStoneModel> GetListAlchemyStoneFromEquipString(string? alchemyData) =>
        ReadLoadout(alchemyData, entry =>
            DBHelper.GetPlayerAlchemyStoneFromDB(new DBPlayerAlchemyStoneItem { e_name_code = entry.name_code, rarity = entry.rarity }));

    public static List<PlayerPetEquipData> GetListPetFromEquipString(string? petData) => ReadList<PlayerPetEquipData>(petData);

    public static List<DBPlayerUpgrade> GetListDBPlayerUpgradesFromString(string? upgradeData) => ReadList<DBPlayerUpgrade>(upgradeData);

    static List<T> ReadLoadout<T>(string? text, Func<PlayerEquipData, T?> build) where T : class =>
        [.. ReadList<PlayerEquipData>(text).Select(build).OfType<T>()];

    static List<T> ReadList<T>(string? text) where T : class => [.. (Json.Read<List<T?>>(text) ?? []).OfType<T>()];
}
