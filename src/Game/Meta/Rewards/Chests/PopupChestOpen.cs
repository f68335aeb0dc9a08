using Gildrun.Core;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Rewards;

/// <summary>Opens a chest onto a single page, from which the player can go on: to another chest, or to wear what he found.</summary>
public sealed class PopupChestOpen : SingletonPopup<PopupChestOpen>
{
    const float FlightSeconds = 0.25f;

    [Child] ChestAnimation chestAnimation = null!;
    [Child] RewardPage m_Page = null!;
    [Child] Label txtTitle = null!;
    [Child] SceneObject btnHolder = null!;
    [Child] SceneObject btnAgain = null!;
    [Child] SceneObject btnChange = null!;

    Answer<OpenNextAction>? m_Answer;
    Action? ActionOpenAgain;
    bool m_IsLeaving;

    /// <summary>Ends when the popup has closed, with what the player chose. A second chest waits for the first.</summary>
    /// <param name="openAgain">With it, a button offers another chest of the same type.</param>
    public static Task<OpenNextAction> ShowAnimRevealAsync(
        BaseRewardData data, string title = "Default/OPEN", string chestType = ChestAnimation.Silver, bool showBtnChange = false,
        Action<string>? openAgain = null) => RewardShower.InTurn(() =>
        {
            var popup = Open();
            var answer = popup.m_Answer = new Answer<OpenNextAction>(popup, fallback: OpenNextAction.None);
            popup.ActionOpenAgain = () => openAgain?.Invoke(chestType);
            popup.txtTitle.Term = title;
            popup.btnAgain.SetActive(openAgain is not null);
            popup.btnChange.SetActive(showBtnChange);
            popup.chestAnimation.OnAnimEvent = () => popup.ShowItemAfterAnim(data);
            popup.chestAnimation.ShowOpenAnim(chestType);
            SoundConfig.getInstance().PlaySoundOpenShopChest();
            return answer.Task;
        });

    public void ClickClose() => Leave(OpenNextAction.None);

    public void ClickChange() => Leave(OpenNextAction.ChangeItem);

    public void ClickAgain() => Leave(OpenNextAction.None, ActionOpenAgain);

    void ShowItemAfterAnim(BaseRewardData data)
    {
        chestAnimation.Object.SetActive(m_Page.Show(BaseRewardData.GetListItemRewardData(data), overChest: true));
        btnHolder.Grow();
    }

    void Leave(OpenNextAction next, Action? then = null)
    {
        if (m_IsLeaving) return;
        m_IsLeaving = true;
        CountFXManager.ShowFXCountRewards(m_Page.CellsThatFly());
        Later.CallInRealTime(FlightSeconds, () =>
        {
            RemovePopup();
            Messages.Post(GameEvent.EVENT_CHEST_CLOSE);
            m_Answer?.Give(next);
            then?.Invoke();
        }, Object);
    }
}
