using System.Text.RegularExpressions;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>What a player has met since his first day: doors, lessons, and the popups that came up unasked in the home.</summary>
sealed partial class Diary(Tour tour)
{
    readonly HashSet<string> m_Doors = [];
    readonly HashSet<string> m_Begun = [];
    readonly HashSet<string> m_Ended = [];

    readonly HashSet<string> m_Met = [];
    List<string> m_Unasked = [], m_Most = [], m_New = [];

    /// <summary>To be called once, before the first day.</summary>
    public void Open()
    {
        PopupManager.Shown += NotePopup;
        Scenes.Loaded += _ => m_Unasked = [];
    }

    public void EndVisit()
    {
        m_Doors.UnionWith(HomeDoors.All.Where(door => door.IsOpen).Select(door => door.Name));
        ReadLessons();
    }

    /// <summary>
    /// Adds to a day's line what has failed so far, the popups that he saw for the first time, and those which one visit to the home
    /// opened by itself, in the worst case.
    /// </summary>
    public void EndDay(LastLine day)
    {
        day["failed"] = tour.Failed.Count;
        day["first_seen"] = m_New;
        day["unasked"] = m_Most;
        m_New = [];
        m_Most = [];
    }

    /// <summary>Adds to the last line what he has never met.</summary>
    public void Close(LastLine line)
    {
        line["doors_never_open"] = HomeDoors.All.Select(door => door.Name).Distinct().Except(m_Doors).ToList();
        line["lessons_broken_off"] = m_Begun.Except(m_Ended).Select(NameOf).ToList();
        line["lessons_never_seen"] = DBHelper.GetList<DBTutorial>().Select(lesson => lesson.name_code)
            .Where(name => !TutorialMgr.IsTutorialOpened(name)).ToList();
    }

    static string NameOf(string lesson) => DBHelper.GetList<DBTutorial>().Find(row => $"{row.tutorialId}" == lesson)?.name_code ?? lesson;

    // He presses nothing then but what is in his way.
    void NotePopup(Popup popup)
    {
        string name = popup.GetType().Name;
        if (m_Met.Add(name)) m_New.Add(name);

        bool isAlone = PopupManager.Showing.All(other => other == popup || !other.Canvas.IsDialog);
        if (!tour.IsSettling || SceneHome.instance is null || !popup.Canvas.IsDialog || !isAlone) return;

        m_Unasked.Add(name);
        if (m_Unasked.Count > m_Most.Count) m_Most = m_Unasked;
    }

    // The journal tells of most lessons, and keeps a day or two.
    void ReadLessons()
    {
        EventJournal.Flush();
        foreach (string file in new[] { EventJournal.OlderFileName, EventJournal.FileName })
        {
            string path = Path.Combine(Folders.Data, file);
            if (!File.Exists(path)) continue;

            foreach (Match match in LessonEvent().Matches(File.ReadAllText(path)))
                (match.Groups[1].Value == "start" ? m_Begun : m_Ended).Add(match.Groups[2].Value);
        }
    }

    [GeneratedRegex("\"tut_(start|complete)_(\\d+)\"")]
    private static partial Regex LessonEvent();
}
