using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>Quests that end with their day or week, and whose tokens open the chests above them.</summary>
public abstract class QuestChestPanel : QuestPanel
{
    const int MaxChestShow = 5;

    [Child] MilestoneTrack listChest = null!;
    [Child] TimeLeft timer = null!;

    protected abstract CountType Token { get; }

    /// <summary>Where the shown chests begin: the page of the next one, kept full. When all are claimed, the last is left out.</summary>
    public static int FirstChestShown(int chests, int claimed)
    {
        int page = claimed / MaxChestShow * MaxChestShow;
        return Math.Max(0, page >= chests ? chests - MaxChestShow - 1 : Math.Min(page, chests - MaxChestShow));
    }

    public override void UpdateUI()
    {
        base.UpdateUI();
        LoadProgress();
        timer.Count(SecondsLeft);
        CountFXManager.getInstance().SetTargetTransform(listChest.Token.Rect, Token);
    }

    protected abstract double SecondsLeft();

    /// <summary>Follows when the player has seen what a chest held.</summary>
    protected virtual void AfterChest(BaseRewardData reward) { }

    void LoadProgress()
    {
        var chests = Book.Chests;
        int first = FirstChestShown(chests.Count, chests.Count(Book.IsClaimed));
        listChest.Show(Book.Tokens, chests.Skip(first).Take(MaxChestShow).Select(GoalOf), from: first >= 2 ? chests[first - 1].value : 0);
    }

    TrackGoal GoalOf(QuestRow chest)
    {
        var rewards = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(chest.rewards);
        return new(chest.value, rewards, Book.IsClaimed(chest), () => OnClaimChest(chest)) { IsReached = Book.IsReached(chest) };
    }

    void OnClaimChest(QuestRow chest)
    {
        BaseRewardResponse? answer = null;
        new Sale(() => Price.Free, _ => answer = OfflineLogic.ClaimQuestChest(Book, chest))
        {
            Changed = popupDaily.UpdateUI,
            Done = () => AfterChest(answer!.data!),
        }.Start(this);
    }
}
