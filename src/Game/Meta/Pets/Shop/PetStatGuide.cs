/*
 * Shows how much attack and health each main grade of pet gives: PetStatGuide chooses the grades,
 * and the layout hands each one to a PetGradeRow, which reads the scales from the pet stats.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Meta.Pets;

/// <summary>Tells which share of the hero's strength each grade of pet has.</summary>
public sealed class PetStatGuide : SingletonPopup<PetStatGuide>
{
    [Child] Layout m_Grades = null!;

    public override void Show()
    {
        base.Show();
        // A grade that is not its own tier is left out, so the steps between two tiers get no row.
        var tiers = Enum.GetValues<ItemRarity>().Where(grade => grade <= ItemRarity.Mythical && Rarities.Tier(grade) == grade);
        m_Grades.SetItems(tiers, (PetGradeRow row, ItemRarity grade) => row.Show(grade));
    }

    public void ClickClose() => RemovePopup();
}

/// <summary>One grade's share.</summary>
public sealed class PetGradeRow : Component
{
    [Child] Label m_Grade = null!;
    [Child] Label m_Attack = null!;
    [Child] Label m_Health = null!;

    public void Show(ItemRarity grade)
    {
        // A grade without stats gets a blank record, so its row still appears.
        var share = DBHelper.GetDBPetStatByRarity((int)grade) ?? new();
        m_Grade.Term = $"ItemRarity/{grade}";
        m_Grade.Icon = RewardLook.GetBgRaritySprite(grade);
        m_Attack.Text = share.atk_scale.percentValue();
        m_Health.Text = share.hp_scale.percentValue();
    }
}
