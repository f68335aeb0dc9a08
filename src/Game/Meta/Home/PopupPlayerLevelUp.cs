/*
 * Shows the new account level with its rewards and lets the caller go on when the popup ends. Show
 * stores the callback, and both ClickOk and OnDisable fetch it through TakeNext, so it runs once
 * whichever comes first.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>Announces the account's new level and its rewards.</summary>
public sealed class PopupPlayerLevelUp : SingletonPopup<PopupPlayerLevelUp>
{
    const float CountAfter = 0.25f;

    [Child] Label txtLevelUp = null!;
    [Child] SceneObject listRewardHolder = null!;

    Action? actionNext;

    /// <summary>Answers when the player has seen it.</summary>
    public static Task<bool> OpenAsync(int level, OfferData? rewards)
    {
        var seen = new Answer<bool>();
        getInstance().Show(() => seen.Give(true), level, rewards);
        return seen.Task;
    }

    public void Show(Action? nextAction, int level, OfferData? rewards)
    {
        // Added and not assigned, so a second Show before the first is answered keeps both
        // callers.
        actionNext += nextAction;
        Show();
        txtLevelUp.SetNumber(level);
        OfferMgr.ShowReturnList(rewards, listRewardHolder).ForEach(cell => cell.CountUp(CountAfter));
        SoundConfig.getInstance().PlaySoundLevelUpAccount();
        UIHeader.instance?.HoldBack(null);
        UIHeader.instance?.UpdateUI();
    }

    // The caller goes on inside this call, and must find the popup gone.
    public void ClickOk()
    {
        // Taken before RemovePopup, so that OnDisable finds nothing left to run while the popup is
        // still closing.
        var next = TakeNext();
        if (SceneHome.instance is not null) CountFXManager.ShowFXCountRewards(listRewardHolder);
        RemovePopup();
        next?.Invoke();
    }

    protected override void OnDisable() => TakeNext()?.Invoke();

    Action? TakeNext()
    {
        // Emptied before the callback runs, so one that opens the popup again can store its own.
        var next = actionNext;
        actionNext = null;
        return next;
    }
}
