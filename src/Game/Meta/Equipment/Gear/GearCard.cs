using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.Meta.Equipment;

/// <summary>All that there is to know of a piece: name, rarity, level, main stat, story and perks.</summary>
public sealed class GearCard : Component
{
    [Child] Image rarityTitle = null!;
    [Child] BasicSlotItem m_Cell = null!;
    [Child] Label txtName = null!;
    [Child] Label txtRarity = null!;
    [Child] Label txtLevel = null!;
    [Child] Label txtMainStat = null!;
    [Child] Label txtDesc = null!;
    [Child] Image iconStat = null!;
    [Child] Layout statHolder = null!;

    /// <summary>The main stat as the player reads it.</summary>
    public static string MainStatOf(EquipmentModel gear) => NumberHelper.Stat(gear.CalcMainStat(), NumberHelper.WholeGearFrom);

    /// <summary>What the levels between two add to the main stat.</summary>
    public static string GainOf(EquipmentModel gear, int fromLevel, int toLevel) =>
        NumberHelper.StatGain(StatAt(gear, fromLevel), StatAt(gear, toLevel), NumberHelper.WholeGearFrom);

    // Another weapon fights differently, which its numbers don't tell.
    static string WordsAbout(EquipmentModel gear)
    {
        string words = Texts.Of($"Equipment/{gear.m_NameCode}_desc");
        return gear.m_Type == EquipmentType.weapon ? $"{Texts.Of($"Perk/{gear.m_NameCode}1")}\n{words}" : words;
    }

    static float StatAt(EquipmentModel gear, int level) => DBHelper.GetPlayerEquipmentByLevel(gear, level)?.CalcMainStat() ?? 0;

    public static Picture? StatIconOf(EquipmentModel gear) => Assets.Find<Picture>($"Images/UI/icon_{gear.main_stat}");

    public void Show(EquipmentModel gear)
    {
        var rarity = (ItemRarity)gear.m_Rarity;
        rarityTitle.Picture = RewardLook.GetTitleBgByRarity(rarity);
        m_Cell.SetEquipmentModel(gear);
        txtName.Term = $"Equipment/{gear.m_NameCode}";
        txtRarity.Text = $"{Texts.Of($"ItemRarity/{rarity}").ToUpperInvariant()} · {Texts.Of($"Equipment/slot_{gear.m_Type}")}";
        txtLevel.Text = $"{Texts.Of("Hero/level")}: {gear.m_Level}/{EquipmentUtils.GetEquipmentMaxLevel(gear)}";
        txtMainStat.Text = MainStatOf(gear);
        iconStat.Picture = StatIconOf(gear);
        txtDesc.Text = WordsAbout(gear);
        EquipmentPerkItem.ShowAll(statHolder, gear);
    }
}
