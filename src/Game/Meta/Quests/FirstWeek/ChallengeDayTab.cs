using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>One day of the first week: locked, calling, or done.</summary>
[Requires(typeof(Button))]
public sealed class ChallengeDayTab : Component
{
    [Child] Label txtDay = null!;
    [Child] SceneObject imgLock = null!;
    [Child] SceneObject m_IcClaimedAll = null!;
    [Child] CountBadge m_Badge = null!;

    public int day { get; private set; }

    public void SetDay(int number, List<Challenge7DaysModel> quests, bool isChosen, Action<int> onClick)
    {
        day = number;
        bool isOpen = Challenge7DaysUtil.IsDayOpen(day);
        txtDay.Text = $"{day}";
        imgLock.SetActive(!isOpen);
        m_IcClaimedAll.SetActive(isOpen && quests.TrueForAll(Challenge7DaysUtil.IsClaimed));
        m_Badge.SetCount(quests.Count(Challenge7DaysUtil.CanClaim));

        // The grounds of a quest serve here: gold is chosen, white is open, brown sleeps.
        var button = Object.GetOrAdd<Button>();
        button.Image.Picture = ClaimStates.Of(isChosen, !isOpen).Ground();
        button.Click = () => onClick(day);
    }
}
