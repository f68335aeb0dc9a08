using System.Text;
using Gildrun.Core;
using Gildrun.Meta.Home;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Services;

/// <summary>
/// The desktop's notifications: reminders wait in a file, one for each id,
/// and appear as toasts when they are due and the player is looking at the home screen.
/// </summary>
public sealed class Reminders : SingletonObject<Reminders>
{
    const string FileName = "reminders.json";
    const float LookEvery = 5;

    /// <summary>After so long a reminder tells nothing that the home screen doesn't show better.</summary>
    static readonly TimeSpan s_Stale = TimeSpan.FromHours(1);

    Dictionary<int, Reminder> m_Waiting = [];
    bool m_Changed;

    /// <summary>Told of each reminder when it is shown.</summary>
    public event Action<Reminder>? Shown;

    public IReadOnlyDictionary<int, Reminder> Waiting => m_Waiting;

    static string FilePath => Path.Combine(Folders.Data, FileName);

    /// <summary>Takes the place of any reminder that waits under the id.</summary>
    public void Schedule(int id, Reminder reminder)
    {
        m_Waiting[id] = reminder;
        m_Changed = true;
    }

    protected override void OnInit()
    {
        Log.Guard("Reading the reminders", Load);
        Platform.Quitting += Save;
        Run(IWatch());
    }

    protected override void OnDestroy() => Platform.Quitting -= Save;

    IEnumerator<Wait> IWatch()
    {
        while (true)
        {
            yield return Wait.RealSeconds(LookEvery);
            if (Platform.HasFocus && !Platform.InBackground && Scenes.Current == SceneConfig.SCENE_HOME && SceneHome.IsFree)
                ShowOneThatIsDue();
            Log.Guard("Writing the reminders", Save);
        }
    }

    void ShowOneThatIsDue()
    {
        foreach (var (id, reminder) in m_Waiting)
        {
            if (reminder.FireTime > Clock.Now) continue;

            m_Changed |= m_Waiting.Remove(id);
            if (Clock.Now - reminder.FireTime > s_Stale || !LocalNotificationMgr.LeadsSomewhere(id)) continue;

            var told = reminder.InWords();
            Toast.Show($"{told.Title}\n{told.Text}");
            Shown?.Invoke(told);
            return;
        }
    }

    void Load()
    {
        if (File.Exists(FilePath)) m_Waiting = Json.Read<Dictionary<int, Reminder>>(File.ReadAllText(FilePath)) ?? [];
    }

    void Save()
    {
        if (!m_Changed) return;
        m_Changed = false;
        Files.Replace(FilePath, Encoding.UTF8.GetBytes(Json.Write(m_Waiting)));
    }
}

/// <summary>A message to the player that is due at some local time. Its words may be given as the names of texts.</summary>
public sealed record Reminder(string Title, string Text, DateTime FireTime)
{
    /// <summary>As the player reads it today: he may have changed the language since it was written.</summary>
    public Reminder InWords() => this with { Title = WordsOf(Title), Text = WordsOf(Text) };

    static string WordsOf(string text) => LanguageUtils.FindTerm(text) ?? text;
}
