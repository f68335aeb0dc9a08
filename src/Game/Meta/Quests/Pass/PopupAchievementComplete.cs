using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>Tells for a moment which tasks of the pass a run has finished. It takes no input.</summary>
public sealed class PopupAchievementComplete : SingletonPopup<PopupAchievementComplete>
{
    const float Seconds = 3;

    [Child] Layout contentHolder = null!;

    Routine? m_Leaving;

    /// <summary>Shows those that have not been announced yet, if there are any.</summary>
    public static void Announce(IEnumerable<string> achievementIds)
    {
        List<string> news = [.. achievementIds.Distinct().Where(AchievementUtils.CanNoti)];
        if (news.Count == 0) return;

        news.ForEach(id => AchievementUtils.SetNoti(id, 1));
        getInstance().Show(news);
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
}

/// <summary>One finished task in the announcement.</summary>
public sealed class AchievementCompleteItem : Component
{
    [Child] Label txtContent = null!;

    public void SetAchievement(string achievementId) => txtContent.Text = BPTaskItem.Describe(achievementId);
}
