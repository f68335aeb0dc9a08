using Gildrun.Config;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>Shows one door: its picture, its name or its time, its lock, and its badge.</summary>
public sealed class DoorButton : Component
{
    [Child("Icon")] Image m_Icon = null!;
    [Child("Caption")] Label? m_Caption = null;
    [Child] TimeLeft? m_Time = null;
    [Child] CountBadge icon_notice = null!;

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
        icon_notice.SetCount(waiting, waiting > 0 ? Door?.Sign?.Invoke() : null);
        ShowTime();
        return waiting;
    }

    public void OnClick() => Door?.Enter();

    protected override void OnEnable() => ShowTime();

    void ShowTime()
    {
        if (m_Time is null) return;
        var timeLeft = Door is { IsOpen: true } ? Door.TimeLeft : null;
        m_Time.Object.SetActive(timeLeft is not null);
        m_Caption?.Object.SetActive(timeLeft is null);
        if (timeLeft is not null) m_Time.Count(timeLeft, () => SceneHome.instance?.CheckGameFeaturesStatus());
    }
}
