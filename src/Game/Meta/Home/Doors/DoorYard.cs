using System.Numerics;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The doors around the hero: it makes their buttons from the table, and keeps the columns from getting crowded.</summary>
public sealed class DoorYard : Component
{
    const int ColumnLength = 5;

    /// <summary>From one door of the right column to the next.</summary>
    const float DoorStep = 104;

    readonly List<DoorButton> m_Buttons = [];

    /// <summary>
    /// The doors of the right column, from the top. Each keeps its place until the player comes home anew: none moves up into one that has
    /// become free, and only a new door takes it.
    /// </summary>
    readonly List<DoorButton?> m_Places = [];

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
        var calling = m_Buttons.FindAll(button => button.Refresh() > 0);
        FillColumn(calling);
        foreach (var button in m_Buttons)
            button.Object.SetActive(StandsInColumn(button) ? m_Places.Contains(button) : button.Door is { IsOpen: true });
        m_MoreBadge.SetCalling(calling.Exists(button => !button.Object.ActiveSelf && button.Door?.Cell is not null));
    }

    /// <summary>Makes room for a door that is about to open, and answers where it will stand; one that sleeps, in More.</summary>
    public Rect? MakeRoomFor(string name)
    {
        if (m_Buttons.Find(button => button.Object.Name == name) is not { } found) return null;
        if (found.Door?.Place == DoorPlace.More) return btnMore;

        if (StandsInColumn(found) && !m_Places.Contains(found)) Place(found);
        found.Object.Show();
        Layouts.Rebuild();
        return found.Get<Rect>();
    }

    public void ClickMore() => PopupMore.Open();

    static bool StandsInColumn(DoorButton button) => button.Door?.Place is DoorPlace.Right or DoorPlace.Offer or DoorPlace.More;

    /// <summary>It has no other way in, or a lesson is about to point at it.</summary>
    static bool MustStand(DoorButton button) => button.Door is { } door && (door.Place == DoorPlace.Right || AwaitsLesson(door));

    void FillColumn(List<DoorButton> calling)
    {
        for (int place = 0; place < m_Places.Count; place++)
        {
            if (m_Places[place]?.Door is not { IsOpen: true }) m_Places[place] = null;
        }

        var waiting = m_Buttons.FindAll(button => StandsInColumn(button) && button.Door is { IsOpen: true } && !m_Places.Contains(button));
        var chosen = waiting.FindAll(MustStand);
        int room = ColumnLength - m_Places.Count(place => place is not null) - chosen.Count;
        var offer = m_Places.Exists(place => place?.Door?.Place == DoorPlace.Offer)
            ? null
            : waiting.Find(button => button.Door?.Place == DoorPlace.Offer);

        // What calls comes first.
        var rest = waiting.Except(chosen).ToList();
        var wanted = rest.Where(button => button == offer || button.Door?.Place == DoorPlace.More && calling.Contains(button))
            .Concat(rest.Where(button => button.Door?.Stays?.Invoke() == true)).Distinct();
        chosen.AddRange(wanted.Take(Math.Max(0, room)));
        foreach (var button in m_Buttons.FindAll(chosen.Contains)) Place(button);
    }

    /// <summary>Gives it the first free place. In a full column, the last door that has a cell in More makes way.</summary>
    void Place(DoorButton button)
    {
        int place = m_Places.IndexOf(null);
        if (place < 0 && m_Places.Count >= ColumnLength) place = m_Places.FindLastIndex(other => other is not null && !MustStand(other));
        if (place < 0)
        {
            place = m_Places.Count;
            m_Places.Add(null);
        }
        m_Places[place]?.Object.Hide();
        m_Places[place] = button;
        button.Get<Rect>()?.At = new Vector2(0, place * DoorStep);
    }

    /// <summary>A lesson can only point at a door that stands, so such a one gets its place first, however crowded the column is.</summary>
    static bool AwaitsLesson(HomeDoor door) =>
        door.Place == DoorPlace.More && DBHelper.GetTutorialByTrigger($"unlock_feature_{door.Feature}") is { } lesson
        && !TutorialMgr.IsTutorialOpened(lesson.name_code) && DBHelper.GetTutorialActions(lesson.tutorialId).Count > 0
        && door.CountWaiting() > 0;

    Template LookOf(HomeDoor door) =>
        (door.Look is null ? null : Template.Load(door.Look)) ?? (door.TimeLeft is null ? m_ColumnDoor : m_TimedDoor);
}
