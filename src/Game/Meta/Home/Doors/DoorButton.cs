using Gildrun.Config;
using Gildrun.Meta.Home.Widgets;

namespace Gildrun.Meta.Home.Doors;

/// <summary>Shows one door: its picture and name, its lock, and its badge.</summary>
public sealed class DoorButton : Component
{
    [Child("Icon")] Image m_Icon = null!;
    [Child("Caption")] Label? m_Caption = null;
    [Child] DoorBadge icon_notice = null!;

    public HomeDoor? Door { get; private set; }

    public void SetDoor(HomeDoor door)
    {
        Door = door;
        Object.Name = door.Name;
        m_Icon.Picture = GameUtils.LoadImage(door.Icon);
        m_Caption?.Term = door.Caption;
    }

    /// <summary>Answers how many things wait behind the door.</summary>
    public int Refresh()
    {
        bool isOpen = Door?.IsOpen == true;
        m_Icon.Grey = isOpen ? 0 : 1;
        Get<LockButton>()?.ShowLock(!isOpen);
        int waiting = Door?.CountWaiting() ?? 0;
        icon_notice.SetCount(waiting);
        return waiting;
    }

    public void OnClick() => Door?.Enter();
}
