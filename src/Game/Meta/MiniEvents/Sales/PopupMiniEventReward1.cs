using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>Lists what a game has won, below words of its own.</summary>
public sealed class PopupMiniEventReward1 : SingletonPopup<PopupMiniEventReward1>
{
    [Child] Label txtTitle = null!;
    [Child] Label txtSubTitle = null!;
    [Child] Layout rewardGroup = null!;

    TaskCompletionSource? m_Closed;

    /// <summary>The task is complete when the player has closed the list, or it went with its scene.</summary>
    public static Task ShowRewardAsync(OfferData data, string title, string subTitle) => getInstance().ShowAnimReveal(data, title, subTitle);

    public void OnClickOk()
    {
        CountFXManager.ShowFXCountRewards(rewardGroup.Object);
        RemovePopup();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        m_Closed?.TrySetResult();
    }

    Task ShowAnimReveal(OfferData data, string title, string subTitle)
    {
        Show();
        m_Closed = new TaskCompletionSource();
        txtTitle.Text = title;
        txtSubTitle.Text = subTitle;
        rewardGroup.SetItems(data.GetListItemRewardData(true), (ItemReward cell, ItemRewardData reward) => cell.SetData(reward));
        SoundConfig.getInstance().PlaySoundGetItem();
        return m_Closed.Task;
    }
}
