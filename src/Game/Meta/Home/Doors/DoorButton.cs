using Gildrun.Config;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>Shows one door: its picture, its name and time, its lock, and its badge.</summary>
public sealed class DoorButton : Component
{
    [Child("Icon")] Image m_Icon = null!;
    [Child] Label? m_Name = null;
    [Child] TimeLeft? m_Time = null;
    [Child] CountBadge icon_notice = null!;

    /// <summary>For a door that shows more than its name and its badge.</summary>
    public event Action? Refreshed;

    public HomeDoor? Door { get; private set; }

    public void SetDoor(HomeDoor door)
    {
        Door = door;
        Object.Name = door.Name;
        m_Icon.Picture = GameUtils.LoadImage(door.Icon);
        m_Name?.Term = door.Caption;
        Get<Button>()?.Matters = door.Sells;
    }

    /// <summary>Has a badge tell what waits behind a door, and answers how much that is.</summary>
    public static int Tell(CountBadge badge, HomeDoor? door)
    {
        int waiting = door?.CountWaiting() ?? 0;
        badge.SetCount(waiting, waiting > 0 ? door?.Sign?.Invoke() : null);
        return waiting;
    }

    /// <summary>Answers how many things wait behind the door.</summary>
    public int Refresh()
    {
        bool isOpen = Door?.IsOpen == true;
        if (Door?.Face is { } face) m_Icon.Picture = (isOpen ? face() : null) ?? GameUtils.LoadImage(Door.Icon);
        m_Icon.Grey = isOpen ? 0 : 1;
        Get<LockButton>()?.ShowLock(!isOpen);
        int waiting = Tell(icon_notice, Door);
        ShowTime();
        if (isOpen) Refreshed?.Invoke();
        return waiting;
    }

    public void OnClick() => Door?.Enter();

    protected override void OnEnable() => ShowTime();

    void ShowTime()
    {
        if (m_Time is null) return;
        bool counts = Door is { IsOpen: true } && SecondsLeft() > 0;
        m_Time.Object.SetActive(counts);
        if (counts) m_Time.Count(SecondsLeft, () => SceneHome.instance?.CheckGameFeaturesStatus());
    }

    double SecondsLeft() => Door?.TimeLeft?.Invoke() is { } seconds && double.IsFinite(seconds) ? seconds : 0;
}
