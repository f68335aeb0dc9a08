using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Equipment;

/// <summary>What the player wears and what lies in his bag, and how strong a hero is with it.</summary>
public static class HeroUtils
{
    public static bool IsEquipped(string? uid, DBPlayerEquipment slots) => Holds(slots, uid, EquipmentSlot.weapon, EquipmentSlot.boots);

    public static bool IsEquippedAlchemy(string? uid, DBPlayerEquipment slots) =>
        Holds(slots, uid, EquipmentSlot.atk_alchemy_1, EquipmentSlot.hp_alchemy_3);

    /// <summary>Those of the pieces that no slot holds.</summary>
    public static List<EquipmentModel> GetListEquipments(List<EquipmentModel> gear)
    {
        var slots = DBHelper.GetPlayerEquipment();
        return gear.FindAll(piece => !IsEquipped(piece.m_Uid, slots));
    }

    /// <summary>The player's pieces and merge materials that no slot holds.</summary>
    public static List<EquipmentModel> GetListEquipments(bool getPerkStat = true) =>
        GetListEquipments(DBHelper.GetListPlayerEquipmentItems(getPerkStat));

    /// <summary>The player's stones that no socket holds.</summary>
    public static List<AlchemyStoneModel> GetListAlchemyStones()
    {
        var slots = DBHelper.GetPlayerEquipment();
        return DBHelper.GetListPlayerAlchemyItems().FindAll(stone => !IsEquippedAlchemy(stone.m_Uid, slots));
    }

    /// <summary>In the order in which the player got them.</summary>
    public static List<EquipmentModel> GetListEquipedEquipments()
    {
        var slots = DBHelper.GetPlayerEquipment();
        return DBHelper.GetListPlayerEquipmentItems(getPerkStat: false).FindAll(piece => IsEquipped(piece.m_Uid, slots));
    }

    public static List<EquipmentModel> GetListAlllEquipments() => DBHelper.GetListPlayerEquipmentItems();

    /// <summary>Whether the player goes to battle with this hero.</summary>
    public static bool Fights(HeroModel? hero) => hero?.m_IsUnlock == true && hero.m_NameCode == DBHelper.GetCurrentHero()?.m_NameCode;

    /// <summary>With what the player wears; 0 for a hero whom he does not own.</summary>
    public static float CalcCurrentPower(HeroModel hero)
    {
        if (!hero.m_IsUnlock) return 0;

        var dressed = hero.Clone();
        dressed.LoadEquipments();
        return dressed.CalcStats().m_BasePower;
    }

    /// <summary>Among equals the first; none when no hero has any power.</summary>
    public static (float Power, HeroModel? Hero) FindCurrentBestHero()
    {
        (float Power, HeroModel? Hero) best = default;
        foreach (var hero in DBHelper.GetListHero())
        {
            float power = CalcCurrentPower(hero);
            if (power > best.Power) best = (power, hero);
        }
        return best;
    }

    /// <summary>Has the screens show a hero anew after a rule has changed him.</summary>
    public static void PostChange(string? heroUid) =>
        Messages.Post(GameEvent.EVENT_RELOAD_HERO, table: new Dictionary<string, object?> { ["hero_uid"] = heroUid });

    static bool Holds(DBPlayerEquipment slots, string? uid, EquipmentSlot first, EquipmentSlot last)
    {
        for (var slot = first; slot <= last; slot++)
        {
            if (slots.GetItem(slot) == uid) return true;
        }
        return false;
    }
}
