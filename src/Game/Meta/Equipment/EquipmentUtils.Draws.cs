using Gildrun.Data;

namespace Gildrun.Meta.Equipment;

// Finding and drawing rows of equipment and stones.
public static partial class EquipmentUtils
{
    /// <summary>The row with exactly that name code, if any.</summary>
    public static DBEquipment? IsEquipment(string nameCode) => DBHelper.GetListEquipment().Find(row => row.name_code == nameCode);

    /// <summary>Draws among the rows of a grade, and of a slot type when one is named; null when there is none.</summary>
    public static DBEquipment? GetRandomEquipment(int special, string? slotType = null)
    {
        var rows = DBHelper.GetListEquipment().FindAll(row => row.special == special && row.data is not { exclude_get_random: > 0 });
        return Draw(rows.FindAll(row => row.type == slotType)) ?? Draw(rows);
    }

    public static DBAlchemyStone? GetRandomAlchemyStone(string? type) => Draw(GetAlchemyStonesOfType(type));

    /// <summary>The stones of "alchemy_atk" or "alchemy_hp"; all of them for any other text.</summary>
    public static List<DBAlchemyStone> GetAlchemyStonesOfType(string? type) => GetAlchemyStatType(type) is { } stat
        ? DBHelper.GetListAlchemyStones().FindAll(stone => stone.type == stat)
        : DBHelper.GetListAlchemyStones();

    /// <summary>The number by which the table knows "alchemy_atk" and "alchemy_hp".</summary>
    public static int? GetAlchemyStatType(string? type) => type?.ToLowerInvariant() switch
    {
        "alchemy_atk" => 0,
        "alchemy_hp" => 1,
        _ => null,
    };

    static T? Draw<T>(List<T> rows) where T : class => rows.Count > 0 ? Dice.Pick(rows) : null;
}
