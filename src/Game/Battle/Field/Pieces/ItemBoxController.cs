using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Field;

/// <summary>A crate that leaves a pickup of health or speed when it is shot to pieces.</summary>
public sealed class ItemBoxController : ShootableObjectController
{
    public ItemType m_ItemType;

    public string UpdateData() => ItemModel.ToJSON(Object, (int)m_ItemType);

    public void ApplyData(string data) => m_ItemType = (ItemType?)ItemModel.Apply(data, Object) ?? m_ItemType;

    public override void DoBreak()
    {
        base.DoBreak();
        GenItem();
    }

    void GenItem() => Template.Load($"LevelDesign/Items/{m_ItemType}Holder")?.Instantiate(Position, Object.Parent);
}
