using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The doors around the hero: it makes their buttons from the table, and keeps the columns from getting crowded.</summary>
public sealed class DoorYard : Component
{
    const int ColumnLength = 5;

    readonly List<DoorButton> m_Buttons = [];

    public Template m_ColumnDoor = null!;
    public Template m_TimedDoor = null!;

    [Child] SceneObject m_LeftColumn = null!;
    [Child] SceneObject m_RightColumn = null!;
    [Child] Rect btnMore = null!;
    [Child] CountBadge m_MoreBadge = null!;

    public void Furnish()
    {
        foreach (var door in HomeDoors.All)
        {
            var button = door.Place switch
            {
                DoorPlace.Fixed => Object.FindBelow(door.Name)?.Get<DoorButton>(),
                DoorPlace.Left => LookOf(door).Instantiate<DoorButton>(m_LeftColumn),
                DoorPlace.Right or DoorPlace.Offer or DoorPlace.More => LookOf(door).Instantiate<DoorButton>(m_RightColumn),
                _ => null,
            };
            if (button is null) continue;

            button.SetDoor(door);
            m_Buttons.Add(button);
        }
        btnMore.Object.BringToFront();
    }

    public void Refresh()
    {
        var taught = m_Buttons.FindAll(button => button.Door is { } door && AwaitsLesson(door));
        int room = ColumnLength - taught.Count, offers = 0;
        bool moreCalls = false;
        foreach (var button in m_Buttons)
        {
            bool calls = button.Refresh() > 0;
            bool stands = button.Door switch
            {
                not { IsOpen: true } => false,
                _ when taught.Contains(button) => true,
                { Place: DoorPlace.Right } => room-- > 0,
                { Place: DoorPlace.Offer } => offers++ == 0 && room-- > 0,
                { Place: DoorPlace.More } => calls && room-- > 0,
                _ => true,
            };
            button.Object.SetActive(stands);
            moreCalls |= calls && !stands && button.Door?.Cell is not null;
        }

        // What calls comes first.
        foreach (var button in m_Buttons)
        {
            if (room > 0 && !button.Object.ActiveSelf && button.Door is { IsOpen: true, Stays: { } stays } && stays())
            {
                button.Object.Show();
                room--;
            }
        }
        m_MoreBadge.SetCalling(moreCalls);
    }

    /// <summary>Makes room for a door that is about to open, and answers where it will stand; one that sleeps, in More.</summary>
    public Rect? MakeRoomFor(string name)
    {
        if (m_Buttons.Find(button => button.Object.Name == name) is not { } found) return null;
        if (found.Door?.Place == DoorPlace.More) return btnMore;

        found.Object.Show();
        Layouts.Rebuild();
        return found.Get<Rect>();
    }

    public void ClickMore() => PopupMore.Open();

    /// <summary>A lesson can only point at a door that stands, so such a one gets its place first, however crowded the column is.</summary>
    static bool AwaitsLesson(HomeDoor door) =>
        door.Place == DoorPlace.More && DBHelper.GetTutorialByTrigger($"unlock_feature_{door.Feature}") is { } lesson
        && !TutorialMgr.IsTutorialOpened(lesson.name_code) && DBHelper.GetTutorialActions(lesson.tutorialId).Count > 0
        && door.CountWaiting() > 0;

    Template LookOf(HomeDoor door) =>
        (door.Look is null ? null : Template.Load(door.Look)) ?? (door.TimeLeft is null ? m_ColumnDoor : m_TimedDoor);
}
