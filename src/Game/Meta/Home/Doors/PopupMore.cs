using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The doors that do not always stand outside, each in its own cell.</summary>
public sealed class PopupMore : SingletonPopup<PopupMore>
{
    public Template m_Cell = null!;

    [Child] SceneObject m_Cells = null!;

    public override void Show()
    {
        base.Show();
        m_Cells.DestroyChildren();
        foreach (var door in HomeDoors.All.Where(door => door.Cell is not null).OrderBy(door => door.Cell))
        {
            var cell = m_Cell.Instantiate<DoorButton>(m_Cells);
            cell.SetDoor(door);
            cell.Refresh();
            cell.Get<Button>()?.Click = () => Enter(door);
        }
    }

    void Enter(HomeDoor door)
    {
        if (door.IsOpen) RemovePopup();
        door.Enter();
    }
}
