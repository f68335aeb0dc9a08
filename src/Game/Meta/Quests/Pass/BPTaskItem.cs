/*
 * Fills a quest cell from one task of the pass: progress from its achievement row, points from
 * BattlePassUtils, and a claim that runs through PassSales.Points. CanClaim is a snapshot from the
 * last SetTask, so the cell has to be set again after the state changes.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>One task of the pass, behind the points that it pays.</summary>
public sealed class BPTaskItem : QuestCell
{
    [Child] BPToken bpToken = null!;
    [Child] SceneObject lockIcon = null!;

    public bool CanClaim { get; private set; }

    /// <summary>
    /// Tries the term as written, then in lower case, and falls back to the raw action, so a
    /// missing translation still shows text.
    /// </summary>
    public static string Describe(string action) =>
        LanguageUtils.FindTerm($"Default/{action}") ?? LanguageUtils.FindTerm($"Default/{action.ToLowerInvariant()}") ?? action;

    public void SetTask(DBBattlePassTask task)
    {
        bool isUnlocked = BattlePassUtils.CanUnlockTask(task);
        // A task without an achievement row reads 0 of 1.
        var (progress, goal) = DBHelper.GetAchievement(task.action) is { } row ? AchievementUtils.GetBar(row) : (0, 1);
        CanClaim = BattlePassUtils.CanClaimTask(task);
        // A locked task shows 0 even when its achievement has already moved on.
        Show(new QuestLine(Describe(task.action), isUnlocked ? progress : 0, goal, BattlePassUtils.IsTaskClaimed(task))
        {
            Icon = "Images/BattlePass/ic_bp_token",
            Claim = place => PassSales.Points(task, place).Start(this),
        });
        bpToken.SetToken(BattlePassUtils.GetTokenCount(task));
        lockIcon.SetActive(!isUnlocked);
    }
}

/// <summary>Has its label say how many points of the pass a thing pays.</summary>
[Requires(typeof(Label))]
public sealed class BPToken : Component
{
    public void SetToken(int count) => Object.GetOrAdd<Label>().SetNumber(count);
}
