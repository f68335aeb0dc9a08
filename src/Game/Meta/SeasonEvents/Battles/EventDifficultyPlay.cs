/*
 * Shows one difficulty and passes a press on to the handlers that its panel sets. SetEventPlay
 * fills in prize, stamina and lock, and OnEnable refreshes the title and the choice of button. The
 * lock is enforced in Choose alone.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>One difficulty of a festival's defence: its best prize, its stamina, and its button, which may ask for an ad instead.</summary>
public sealed class EventDifficultyPlay : Component
{
    public EventDifficult difficulty;

    [Child] Label txtDifficult = null!;
    [Child] Label txtStamina = null!;
    [Child] SceneObject btnPlay = null!;
    [Child] SceneObject btnPlayByAd = null!;
    [Child] SceneObject iconLock = null!;
    [Child] ItemReward itemReward = null!;

    bool is_locked;

    public Action<EventDifficult>? OnClickPlay { get; set; }

    public Action<EventDifficult>? OnClickPlayByAd { get; set; }

    public void SetEventPlay(ItemRewardData? rewardConfig, bool isLocked)
    {
        // Null leaves the prize as it was; the lock, stamina and buttons are still updated.
        if (rewardConfig is not null)
        {
            itemReward.is_max_reward = true;
            itemReward.SetData(rewardConfig);
        }
        is_locked = isLocked;
        txtStamina.Text = $"{SeasonEventBattles.StaminaOf(difficulty)}";
        iconLock.SetActive(isLocked);
        UpdateButton();
    }

    public void OnClickPlayBtn() => Choose(OnClickPlay);

    public void OnClickPlayAdBtn() => Choose(OnClickPlayByAd);

    protected override void OnEnable()
    {
        txtDifficult.Term = $"Common/{difficulty.ToString().ToLowerInvariant()}";
        UpdateButton();
    }

    // When the day's battles are fought, an ad pays for a few more.
    void UpdateButton()
    {
        // With neither tickets nor ad battles left the normal button stays, and pressing it leads
        // to the popup that sells tickets.
        bool isForAd = SeasonEventBattles.NeedsTicket && SeasonEventBattles.AdBattlesLeft > 0;
        btnPlay.SetActive(!isForAd);
        btnPlayByAd.SetActive(isForAd);
    }

    /// <summary>
    /// Both buttons come through here, because SeasonEventBattles does not check whether a
    /// difficulty is locked. A handler that is not set makes the press do nothing.
    /// </summary>
    void Choose(Action<EventDifficult>? start)
    {
        if (is_locked) Toast.Show(Texts.Of("Common/beat_previous_difficulty"));
        else start?.Invoke(difficulty);
    }
}
