using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>Tells for a moment which tasks of the pass are done. It takes no input.</summary>
public sealed class PopupAchievementComplete : SingletonPopup<PopupAchievementComplete>
{
    const float Seconds = 3;

    static readonly List<string> s_Waiting = [];

    [Child] Layout contentHolder = null!;

    Routine? m_Leaving;

    /// <summary>Tells of those that have not been announced yet: at home at once, and after a battle when the player is back.</summary>
    public static void Announce(IEnumerable<string> achievementIds)
    {
        s_Waiting.AddRange(achievementIds.Except(s_Waiting).Where(AchievementUtils.CanNoti));
        if (SceneHome.instance is not null) TellNews();
    }

    /// <summary>Shows what has waited, if anything has: goals of one kind together, the nearest first.</summary>
    public static void TellNews()
    {
        if (s_Waiting.Count == 0) return;

        s_Waiting.ForEach(id => AchievementUtils.SetNoti(id, 1));
        var kinds = s_Waiting.Select(DBHelper.GetAchievement).OfType<DBAchievement>().GroupBy(goal => goal.variable);
        getInstance().Show([.. kinds.SelectMany(kind => kind.OrderBy(goal => goal.value)).Select(goal => goal.achieveId)]);
        s_Waiting.Clear();
    }

    public void Show(List<string> achivementList)
    {
        Show();
        contentHolder.SetItems(achivementList, (AchievementCompleteItem row, string id) => row.SetAchievement(id));
        m_Leaving?.Stop();
        m_Leaving = Run(AutoHide());
    }

    IEnumerator<Wait> AutoHide()
    {
        yield return Wait.RealSeconds(Seconds);
        RemovePopup();
    }

    [OnReset]
    static void Reset() => s_Waiting.Clear();
}

/// <summary>One finished task in the announcement.</summary>
public sealed class AchievementCompleteItem : Component
{
    [Child] Label txtContent = null!;

    public void SetAchievement(string achievementId) => txtContent.Text = BPTaskItem.Describe(achievementId);
}
