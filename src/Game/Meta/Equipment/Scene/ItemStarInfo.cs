namespace Gildrun.Meta.Equipment;

/// <summary>One of a hero's stars and what it brings, locked until he has it.</summary>
public sealed class ItemStarInfo : Component
{
    [Child] Rating m_Star = null!;
    [Child] Label txtInfo = null!;
    [Child] SceneObject iconLock = null!;

    public void SetData(int index, bool isUnlock, string info)
    {
        m_Star.Value = index;
        txtInfo.Text = info;
        iconLock.SetActive(!isUnlock);
    }
}
