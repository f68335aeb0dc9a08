using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Meta.Equipment;

// Whether a piece or a stone would be better than what its slot holds.
public static partial class EquipmentUtils
{
    static readonly EquipmentSlot[] s_AttackSlots = [EquipmentSlot.atk_alchemy_1, EquipmentSlot.atk_alchemy_2, EquipmentSlot.atk_alchemy_3];
    static readonly EquipmentSlot[] s_HealthSlots = [EquipmentSlot.hp_alchemy_1, EquipmentSlot.hp_alchemy_2, EquipmentSlot.hp_alchemy_3];

    /// <summary>Merge material has a slot's type, but cannot be worn.</summary>
    public static bool IsWearable(EquipmentModel gear) =>
        !IsMergeMaterial(gear.m_NameCode) && gear.m_Type is >= EquipmentType.weapon and <= EquipmentType.boots;

    /// <summary>The slot of a piece of gear.</summary>
    public static EquipmentSlot SlotOf(EquipmentType type) => (EquipmentSlot)type;

    public static EquipmentSlot SlotOf(AlchemySlotType socket) => EquipmentSlot.atk_alchemy_1 + (int)socket;

    /// <summary>Whether it is of a better grade than the worn one. Such a piece may have to grow before it makes the hero stronger.</summary>
    public static bool CanEquipEquipment(EquipmentModel gear) => CanEquipEquipment(gear, DBHelper.GetPlayerEquipment());

    public static bool CanEquipEquipment(EquipmentModel gear, DBPlayerEquipment slots) =>
        IsWearable(gear) && checkCanEquip(gear, SlotOf(gear.m_Type), slots);

    /// <summary>A slot that names a lost piece is empty.</summary>
    public static bool checkCanEquip(EquipmentModel gear, EquipmentSlot slot, DBPlayerEquipment slots) =>
        DBHelper.GetPlayerEquipmentFromDB(DBHelper.GetDBPlayerEquipmentFromDB(slots.GetItem(slot)), getPerkStat: false) is not { } worn
        || worn.m_Type == gear.m_Type && Beats(gear, worn);

    /// <summary>Whether something in the bag makes the hero stronger.</summary>
    public static bool CanEquipSome() => HasStronger(GetBestOfEachKind());

    /// <summary>
    /// For the badges, which look through the whole bag: of each name and grade the piece with the most levels, unless it is worn. No other can
    /// be better than what is worn, and none of them becomes a model.
    /// </summary>
    public static IEnumerable<EquipmentModel> GetBestOfEachKind()
    {
        var slots = DBHelper.GetPlayerEquipment();
        return DBHelper.GetList<DBPlayerEquipmentItem>()
            .GroupBy(item => (item.e_name_code, item.rarity), (_, alike) => alike.MaxBy(item => item.level)!)
            .Where(item => !HeroUtils.IsEquipped(item.uid, slots))
            .Select(item => DBHelper.GetPlayerEquipmentFromDB(item, getPerkStat: false))
            .OfType<EquipmentModel>();
    }

    /// <summary>Whether the hero would have more power with one of these pieces. All that tells of a better one goes by this.</summary>
    public static bool HasStronger(IEnumerable<EquipmentModel> pieces) => Improve(pieces).Any();

    /// <summary>For each slot the piece with which the hero has the most power, if that is more than he has now.</summary>
    public static List<EquipmentModel> FindStronger(IEnumerable<EquipmentModel> bag)
    {
        Dictionary<EquipmentType, EquipmentModel> stronger = [];
        foreach (var piece in Improve(bag)) stronger[piece.m_Type] = piece;
        return [.. stronger.Values];
    }

    /// <summary>
    /// The new piece that the player should look at next. It is of a better grade than the worn one, but fights differently, or has to grow
    /// first. Only the best of each slot counts: whoever has that needs none of those behind it.
    /// </summary>
    public static EquipmentModel? FindUnseen(IEnumerable<EquipmentModel> bag) => bag
        .Where(IsWearable)
        .GroupBy(gear => gear.m_Type, (_, pieces) => pieces.MaxBy(piece => (piece.m_Rarity, piece.CalcMainStat()))!)
        .Where(gear => CanShowNew(gear) && CanEquipEquipment(gear))
        .MaxBy(gear => (gear.m_Rarity, gear.m_Level));

    /// <summary>How much more power the hero would have with it on, also after so many more levels. Its perks count, too.</summary>
    public static float PowerGain(EquipmentModel gear, int levels = 0) => DBHelper.GetCurrentHero()?.CalcStats() is { } hero
        ? GameUtils.CalcHeroPower(hero.With(gear, levels)) - GameUtils.CalcHeroPower(hero)
        : 0;

    public static bool CanEquipSomeAlchemy()
    {
        var slots = DBHelper.GetPlayerEquipment();
        var stones = DBHelper.GetList<DBPlayerAlchemyStoneItem>()
            .Where(stone => !HeroUtils.IsEquippedAlchemy(stone.uid, slots))
            .DistinctBy(stone => (stone.e_name_code, stone.rarity))
            .Select(stone => DBHelper.GetPlayerAlchemyStoneFromDB(stone))
            .OfType<AlchemyStoneModel>()
            .ToList();
        var worn = DBHelper.GetListEquippedAlchemyStonesWithoutNull();
        return new[] { EquipmentType.atk_alchemy_stone, EquipmentType.hp_alchemy_stone }.Any(kind => SlotsOf(kind).Any(slot =>
            CheckCanEquipAlchemy(slots.GetItem(slot), stones.Where(stone => stone.m_EquipType == kind), worn)));
    }

    /// <summary>Whether the player has a stone of that kind for the socket that holds <paramref name="slotUid"/>.</summary>
    public static bool CheckCanEquipAlchemy(string slotUid, EquipmentType kind) => CheckCanEquipAlchemy(
        slotUid,
        DBHelper.GetListPlayerAlchemyItems().Where(stone => stone.m_EquipType == kind),
        DBHelper.GetListEquippedAlchemyStonesWithoutNull());

    /// <summary>Only one stone of a name is worn, so another of that name can only take its place.</summary>
    public static bool CheckCanEquipAlchemy(string slotUid, IEnumerable<AlchemyStoneModel> candidates, List<AlchemyStoneModel> worn)
    {
        var held = DBHelper.GetDBPlayerAlchemyFromDB(slotUid);
        return candidates.Any(stone => stone.m_Rarity <= (int)ItemRarity.Mythical
            && (held is null || held.rarity < stone.m_Rarity)
            && !worn.Exists(other => other.m_Uid == stone.m_Uid)
            && (held?.e_name_code == stone.m_NameCode || !worn.Exists(other => other.m_NameCode == stone.m_NameCode)));
    }

    public static bool CanEquipEquipment(AlchemyStoneModel stone)
    {
        var slots = DBHelper.GetPlayerEquipment();
        return SlotsOf(stone.m_EquipType).Any(slot => checkCanEquip(stone, slot, slots));
    }

    /// <summary>While a stone of its name is worn, only that socket counts.</summary>
    public static bool CanEquipEquipment(AlchemyStoneModel stone, DBPlayerEquipment slots)
    {
        int namesake = DBHelper.CheckAlchemyNamecodeEquipped(stone.m_NameCode);
        return SlotsOf(stone.m_EquipType).Any(slot => (namesake < 0 || namesake == (int)slot) && checkCanEquip(stone, slot, slots));
    }

    public static bool checkCanEquip(AlchemyStoneModel stone, EquipmentSlot slot, DBPlayerEquipment slots) =>
        DBHelper.GetPlayerAlchemyItemByUid(slots.GetItem(slot)) is not { } worn || worn.m_Type == stone.m_Type && Beats(stone, worn);

    public static bool CanShowNew(OwnedItemModel item) => item.m_OnNew;

    // Step by step what adds the most power, until nothing does: one piece can make another worth more or less. Another kind of weapon
    // fights differently, so it is only offered to a bare hand.
    static IEnumerable<EquipmentModel> Improve(IEnumerable<EquipmentModel> bag)
    {
        if (DBHelper.GetCurrentHero()?.CalcStats() is not { } hero) yield break;

        string? weapon = DBHelper.GetDBPlayerEquipmentFromDB(DBHelper.GetPlayerEquipment().weapon)?.e_name_code;
        var pieces = bag
            .Where(gear => IsWearable(gear) && (gear.m_Type != EquipmentType.weapon || weapon is null || gear.m_NameCode == weapon))
            .GroupBy(gear => gear.m_NameCode)
            .SelectMany(Foremost)
            .ToList();
        while (pieces.Count > 0)
        {
            var (best, dressed) = pieces.Select(gear => (gear, hero.With(gear))).MaxBy(choice => GameUtils.CalcHeroPower(choice.Item2));
            if (GameUtils.CalcHeroPower(dressed) <= GameUtils.CalcHeroPower(hero)) yield break;

            yield return best;
            hero = dressed;
        }
    }

    // Of one name, a piece of a lower grade can only be better at a higher level.
    static IEnumerable<EquipmentModel> Foremost(IEnumerable<EquipmentModel> alike)
    {
        int level = 0;
        foreach (var piece in alike.OrderByDescending(piece => (piece.m_Rarity, piece.m_Level)))
        {
            if (piece.m_Level <= level) continue;

            level = piece.m_Level;
            yield return piece;
        }
    }

    static bool Beats(OwnedItemModel item, OwnedItemModel worn) => item.m_Uid != worn.m_Uid && item.m_Rarity > worn.m_Rarity;

    static EquipmentSlot[] SlotsOf(EquipmentType kind) => kind switch
    {
        EquipmentType.atk_alchemy_stone => s_AttackSlots,
        EquipmentType.hp_alchemy_stone => s_HealthSlots,
        _ => [],
    };
}
