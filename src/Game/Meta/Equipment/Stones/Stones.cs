using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Equipment;

/// <summary>What the screens of the stones share: their words, signs and order.</summary>
public static class Stones
{
    public static bool Attacks(AlchemyStoneModel stone) => stone.m_EquipType == EquipmentType.atk_alchemy_stone;

    public static EquipmentType KindOf(AlchemySlotType socket) =>
        socket < AlchemySlotType.HP_Slot_1 ? EquipmentType.atk_alchemy_stone : EquipmentType.hp_alchemy_stone;

    public static string NameTerm(AlchemyStoneModel stone) => $"Alchemy/{stone.m_NameCode}";

    public static string StatOf(AlchemyStoneModel stone) => $"{(Attacks(stone) ? ItemStatType.atk : ItemStatType.hp)}";

    public static Picture? StatIconOf(AlchemyStoneModel stone) => Assets.Load<Picture>($"Images/UI/icon_{StatOf(stone)}");

    public static void ShowMainStat(Label label, AlchemyStoneModel stone)
    {
        label.Icon = StatIconOf(stone);
        label.Text = NumberHelper.Plain(GameUtils.GetMainAlchemyStats(stone));
    }

    /// <summary>What it does in battle, as on its page. A lesser stone tells, locked, what it will do, and from which grade on.</summary>
    public static void ShowEffect(Label label, AlchemyStoneModel stone)
    {
        var perks = GameUtils.GetAlchemyPerksModel(stone);
        label.Icon = perks.Count > 0 ? null : Assets.Load<Picture>("ui/lock");
        label.Opacity = perks.Count > 0 ? 1 : EquipmentPerkItem.LockedOpacity;
        label.Text = perks.Count > 0 ? string.Join('\n', perks.Select(line => EquipmentUtils.GetEquipmentPerkDesc(line.Perk))) : FirstEffectOf(stone);
    }

    /// <summary>The player's stones up to mythical, the rarest first; by slot, the attack stones before all others.</summary>
    public static List<AlchemyStoneModel> Listed(EquipmentSortType order) =>
    [
        .. DBHelper.GetListPlayerAlchemyItems()
            .Where(stone => stone.m_Rarity <= (int)ItemRarity.Mythical)
            .OrderBy(stone => order == EquipmentSortType.ESlot ? (int)stone.m_EquipType : 0)
            .ThenByDescending(stone => stone.m_Rarity)
            .ThenBy(stone => stone.m_NameCode, StringComparer.Ordinal)
            .ThenBy(stone => stone.m_Uid, StringComparer.Ordinal),
    ];

    static string FirstEffectOf(AlchemyStoneModel stone) => Enum.GetValues<ItemRarity>()
        .Select(grade => (Grade: grade, Perk: stone.m_ListPerks?.GetEquipmentPerkModelByRarity((int)grade)))
        .Where(step => GameUtils.VerifyAlchemyPerk(step.Perk))
        .Select(step => $"{Texts.Of($"ItemRarity/{step.Grade}")}: {EquipmentUtils.GetEquipmentPerkDesc(step.Perk!)}")
        .FirstOrDefault("");
}
