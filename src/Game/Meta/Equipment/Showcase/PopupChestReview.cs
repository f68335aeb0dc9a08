using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>The catalogue of the special pieces, each as it is at the top level of Epic.</summary>
public sealed class PopupChestReview : SingletonPopup<PopupChestReview>
{
    const int ShownRarity = (int)ItemRarity.Epic;

    [Child] GearCard m_Card = null!;
    [Child] RecyclingList m_Buttons = null!;

    EquipmentModel? m_Chosen;

    /// <summary>It does not open while the tables hold no special piece.</summary>
    public override void Show()
    {
        var pieces = DBHelper.GetListEquipment()
            .Where(row => row.special > 0)
            .Select(row => DBHelper.GetFakeEquipment(row, ShownRarity, EquipmentUtils.GetEquipmentMaxLevel(ShownRarity))!)
            .ToList();
        if (pieces.Count == 0) return;

        base.Show();
        m_Buttons.SetItems(pieces, (ButtonItemReview button, EquipmentModel piece) =>
        {
            button.SetEquipmentModel(piece, ClickEquipment);
            button.TurnOnOff(piece == m_Chosen);
        });
        m_Buttons.ScrollTo(0);
        ClickEquipment(pieces[0]);
    }

    public void ClickClose() => Hide();

    void ClickEquipment(EquipmentModel piece)
    {
        m_Chosen = piece;
        m_Card.Show(piece);
        m_Buttons.Rebind();
    }
}
