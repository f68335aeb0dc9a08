using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.Meta.Equipment;

/// <summary>One piece of the catalogue, by its picture.</summary>
public sealed class ButtonItemReview : Component
{
    [Child] Image imgArt = null!;
    [Child] SceneObject m_Selected = null!;

    Action? m_Click;

    public void SetEquipmentModel(EquipmentModel piece, Action<EquipmentModel> click)
    {
        Object.Name = $"Item{piece.m_NameCode}";
        imgArt.Picture = RewardLook.Gear(piece.m_NameCode, (ItemRarity)piece.m_Rarity).Icon
            ?? GameUtils.LoadDefaultEquipmentImage(piece.m_Type);
        m_Click = () => click(piece);
    }

    public void TurnOnOff(bool isOn) => m_Selected.SetActive(isOn);

    public void OnClickItemBtn() => m_Click?.Invoke();
}
