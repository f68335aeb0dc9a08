using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>Gives the player heroes and gear as real rows, without his having to earn them.</summary>
public static class Outfit
{
    public const string Options = "[--hero NAME[:STARS]] [--weapon NAME[:RARITY]] [--wear PIECE:RARITY,...]";

    static readonly string[] s_PlainPieces =
        ["Crossbow", "TravelerHelmet", "TravelerGloves", "TravelerArmor", "TravelerBelt", "TravelerBoots"];

    /// <summary>Puts a common piece of that level into every slot. At level 1 that is what world 2 is made for.</summary>
    public static List<DBPlayerEquipmentItem> Wear(int level) =>
        [.. s_PlainPieces.Select(piece => Wear(DBHelper.GetEquipmentByNameCode(piece)!, rarity: 0, level))];

    /// <summary>What the command line names takes the place of what the player has.</summary>
    public static void Give(Arguments arguments)
    {
        foreach (var hero in arguments.Picks("hero"))
        {
            var config = hero.Among(DBHelper.GetListHeroConfigs(), row => row.hero_name_code, "hero");
            Select(config.hero_name_code, hero.Number(1, DBHelper.HighestEvolve));
        }

        var gear = DBHelper.GetListEquipment();
        var weapons = gear.FindAll(row => row.type == nameof(EquipmentType.weapon));
        foreach (var weapon in arguments.Picks("weapon")) Wear(weapon, weapons, "weapon");
        foreach (var piece in arguments.Picks("wear")) Wear(piece, gear, "piece");
        GameDataManager.getInstance().LoadHeroData(calcPower: true);
    }

    /// <summary>The player's row of a hero, which is made when he does not own him yet.</summary>
    public static DBPlayerHero Own(string nameCode)
    {
        if (DBHelper.GetDBPlayerHeroByNameCode(nameCode) is { } owned) return owned;

        var hero = DBPlayerHero.New(DBHelper.GetPlayerId(), nameCode);
        DBHelper.SavePlayerHero(hero);
        return hero;
    }

    /// <summary>Puts a new piece into its slot. Without a rarity or a level it has that of the piece that it replaces.</summary>
    public static DBPlayerEquipmentItem Wear(DBEquipment piece, int? rarity, int? level = null)
    {
        var slot = Enum.Parse<EquipmentSlot>(piece.type);
        var loadout = DBHelper.GetPlayerEquipment();
        var worn = DBHelper.GetDBPlayerEquipmentFromDB(loadout.GetItem(slot));
        var item = new DBPlayerEquipmentItem
        {
            uid = PlayerRow.NewUid(),
            playerUid = DBHelper.GetPlayerId(),
            e_name_code = piece.name_code,
            rarity = rarity ?? worn?.rarity ?? 0,
            level = level ?? worn?.level ?? 1,
        };
        loadout.SetItem(slot, item.uid);
        DBHelper.Together(() =>
        {
            DBHelper.AddNewItem(item);
            DBHelper.AddNewItem(loadout);
        });
        return item;
    }

    static void Wear(Pick piece, List<DBEquipment> known, string what) =>
        Wear(piece.Among(known, row => row.name_code, what), piece.Number(0, Rarities.Count - 1));

    // He comes at the level of the hero whom he relieves.
    static void Select(string nameCode, int? stars)
    {
        int level = DBHelper.GetCurrentHero()?.m_Level ?? 1;
        var hero = Own(nameCode);
        hero.level = level;
        hero.evolve = stars ?? hero.evolve;
        DBHelper.SavePlayerHero(hero);
        GamePlayerPrefs.SaveCurHeroID(hero.uid);
    }
}
