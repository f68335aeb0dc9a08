using Gildrun.Config;

namespace Gildrun.Data;

// What the hero wears.
public sealed partial class HeroModel
{
    /// <summary>The items were lent for a trial, and are not to be read from the player's rows again.</summary>
    public bool m_ForceEquipment;
    public DBPlayerEquipment? m_PlayerEquipment;
    public EquipmentModel? m_Helmet, m_Gloves, m_Armor, m_Belt, m_Boots;
    public AlchemyStoneModel? m_ATKAlchemyStone1, m_ATKAlchemyStone2, m_ATKAlchemyStone3;
    public AlchemyStoneModel? m_HPAlchemyStone1, m_HPAlchemyStone2, m_HPAlchemyStone3;

    WeaponModel? m_WornWeapon;

    /// <summary>The weapon that is worn, or else the default one.</summary>
    public WeaponModel m_Weapon
    {
        get => m_WornWeapon ??= WeaponOf(FindWeapon()) ?? GameUtils.LoadDefaultWeapon();
        set => m_WornWeapon = value;
    }

    public List<EquipmentModel> m_ListGear => [.. new[] { m_Helmet, m_Gloves, m_Armor, m_Belt, m_Boots }.OfType<EquipmentModel>()];

    public List<AlchemyStoneModel> m_ListAlchemyStones =>
    [
        .. new[] { m_ATKAlchemyStone1, m_ATKAlchemyStone2, m_ATKAlchemyStone3, m_HPAlchemyStone1, m_HPAlchemyStone2, m_HPAlchemyStone3 }
            .OfType<AlchemyStoneModel>(),
    ];

    public void ReloadHeroEquipment() => m_PlayerEquipment = DBHelper.GetPlayerEquipment();

    public void LoadEquipments() =>
        Wear(DBHelper.GetPlayerEquipment(), DBHelper.GetPlayerEquipmentItemByUid, DBHelper.GetPlayerAlchemyItemByUid);

    public void LoadEquipments(
        DBPlayerEquipment playerEquipment, List<DBPlayerEquipmentItem> listEquipments, List<DBPlayerAlchemyStoneItem> listStones) =>
        Wear(
            playerEquipment,
            uid => DBHelper.GetPlayerEquipmentItemByUid(uid, listEquipments),
            uid => DBHelper.GetPlayerAlchemyItemByUid(uid, listStones));

    /// <summary>Wears the first item of each kind, and the first three stones of each.</summary>
    public void LoadEquipments(List<EquipmentModel> listEquipment, List<AlchemyStoneModel> listAlchemy)
    {
        WearGear(type => listEquipment.Find(item => item.m_Type == type));
        WearStones((type, place) => listAlchemy.Where(stone => stone.m_EquipType == type).ElementAtOrDefault(place));
    }

    /// <summary>Lends items in place of the worn ones, at no lower a level than the best that the player owns.</summary>
    public void LoadTrialEquipment(OfferTrialEquipment equipments, string playerUID)
    {
        m_ForceEquipment = true;
        LoadEquipments();
        int best = Math.Max(DBHelper.GetHighestLevelEquipment(), 1);
        m_WornWeapon = WeaponOf(Lend(equipments.weapon)) ?? m_WornWeapon;
        m_Helmet = Lend(equipments.helmet) ?? m_Helmet;
        m_Gloves = Lend(equipments.gloves) ?? m_Gloves;
        m_Armor = Lend(equipments.armor) ?? m_Armor;
        m_Belt = Lend(equipments.belt) ?? m_Belt;
        m_Boots = Lend(equipments.boots) ?? m_Boots;

        EquipmentModel? Lend(OfferTrialEquipmentDetails? item) =>
            item is null ? null : DBHelper.GetFakeEquipment(item.equip_name_code, item.rarity, Math.Max(item.min_level, best), playerUID);
    }

    /// <summary>His stats if he wore that piece as well, which the player owns.</summary>
    /// <param name="levels">So many more than it has.</param>
    public HeroModel With(EquipmentModel gear, int levels = 0)
    {
        var copy = Clone();
        copy.m_ForceEquipment = true;
        var piece = DBHelper.GetPlayerEquipmentItemByUid(gear.m_Uid);
        piece?.m_Level += levels;
        switch (gear.m_Type)
        {
            case EquipmentType.weapon: copy.m_WornWeapon = WeaponOf(piece); break;
            case EquipmentType.helmet: copy.m_Helmet = piece; break;
            case EquipmentType.gloves: copy.m_Gloves = piece; break;
            case EquipmentType.armor: copy.m_Armor = piece; break;
            case EquipmentType.belt: copy.m_Belt = piece; break;
            default: copy.m_Boots = piece; break;
        }
        return copy.CalcStats();
    }

    // A model whose stats nobody has asked for yet holds its weapon all the same.
    EquipmentModel? FindWeapon() =>
        m_IsUnlock && m_PlayerEquipment is { weapon.Length: > 0 } worn ? DBHelper.GetPlayerEquipmentItemByUid(worn.weapon) : null;

    // Stones count for any hero, gear only for one that is owned.
    void Wear(DBPlayerEquipment worn, Func<string, EquipmentModel?> findItem, Func<string, AlchemyStoneModel?> findStone)
    {
        m_PlayerEquipment = worn;
        string[] gear = [worn.weapon, worn.helmet, worn.gloves, worn.armor, worn.belt, worn.boots];
        string[] attack = [worn.atk_alchemy_1, worn.atk_alchemy_2, worn.atk_alchemy_3];
        string[] health = [worn.hp_alchemy_1, worn.hp_alchemy_2, worn.hp_alchemy_3];
        WearGear(type => m_IsUnlock ? findItem(gear[type - EquipmentType.weapon]) : null);
        WearStones((type, place) => findStone((type == EquipmentType.atk_alchemy_stone ? attack : health)[place]));
    }

    void WearGear(Func<EquipmentType, EquipmentModel?> find)
    {
        m_WornWeapon = WeaponOf(find(EquipmentType.weapon)) ?? GameUtils.LoadDefaultWeapon();
        m_Helmet = find(EquipmentType.helmet);
        m_Gloves = find(EquipmentType.gloves);
        m_Armor = find(EquipmentType.armor);
        m_Belt = find(EquipmentType.belt);
        m_Boots = find(EquipmentType.boots);
    }

    void WearStones(Func<EquipmentType, int, AlchemyStoneModel?> find)
    {
        const EquipmentType Attack = EquipmentType.atk_alchemy_stone, Health = EquipmentType.hp_alchemy_stone;
        m_ATKAlchemyStone1 = find(Attack, 0);
        m_ATKAlchemyStone2 = find(Attack, 1);
        m_ATKAlchemyStone3 = find(Attack, 2);
        m_HPAlchemyStone1 = find(Health, 0);
        m_HPAlchemyStone2 = find(Health, 1);
        m_HPAlchemyStone3 = find(Health, 2);
    }

    void WearEquipmentOf(HeroModel other)
    {
        m_ForceEquipment = other.m_ForceEquipment;
        m_PlayerEquipment = other.m_PlayerEquipment;
        m_WornWeapon = other.m_Weapon;
        m_Helmet = other.m_Helmet;
        m_Gloves = other.m_Gloves;
        m_Armor = other.m_Armor;
        m_Belt = other.m_Belt;
        m_Boots = other.m_Boots;
        m_ATKAlchemyStone1 = other.m_ATKAlchemyStone1;
        m_HPAlchemyStone1 = other.m_HPAlchemyStone1;
        m_ATKAlchemyStone2 = other.m_ATKAlchemyStone2;
        m_HPAlchemyStone2 = other.m_HPAlchemyStone2;
        m_ATKAlchemyStone3 = other.m_ATKAlchemyStone3;
        m_HPAlchemyStone3 = other.m_HPAlchemyStone3;
    }

    /// <summary>A piece of gear as the weapon that it is; null for any other.</summary>
    public static WeaponModel? WeaponOf(EquipmentModel? item)
    {
        if (item is null || DBHelper.GetWeaponConfigByNameCode(item.m_NameCode) is not { } weapon) return null;
        weapon.m_PlayerWeaponUId = item.m_Uid;
        weapon.m_Level = item.m_Level;
        weapon.m_Rarity = (ItemRarity)item.m_Rarity;
        weapon.LoadStat(item);
        return weapon;
    }
}
