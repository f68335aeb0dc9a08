/*
 * Fills a popup with the doors that have a cell, open ones first and then by cell number, anew at
 * each Show.
 */
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The doors that do not always stand outside, each in its own cell.</summary>
public sealed class PopupMore : SingletonPopup<PopupMore>
{
    [Child] Layout m_Cells = null!;

    public override Action Return => () => Open();

    public override void Show()
    {
        base.Show();
        var doors = HomeDoors.All.Where(door => door.Cell is not null).OrderByDescending(door => door.IsOpen).ThenBy(door => door.Cell);
        m_Cells.SetItems(doors, (DoorButton cell, HomeDoor door) =>
        {
            cell.SetDoor(door);
            cell.Refresh();
            cell.Get<Button>()?.Click = () => Enter(door);
        });
    }

    void Enter(HomeDoor door)
    {
        // A shut door's Enter only answers why it is shut, so there is no need to leave the popup
        // for it.
        if (door.IsOpen) SceneHome.GoFromPopup(door.Enter);
        else door.Enter();
    }
}
