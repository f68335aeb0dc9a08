using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>A numbered chest of the day's challenge: once for nothing, and the same once more for an ad.</summary>
public sealed class DailyChallengeChest : Component
{
    const string Kind = "ChestEvent", AdPlace = "claim_daily_challenge_reward_ad";

    /// <summary>Its place in the row, and the box that it is filled from.</summary>
    public int chest_number;

    [Child] Label m_LabelText = null!;
    [Child] Image m_ImgChestOpen = null!;
    [Child] ChestAnimation m_NotiAnimation = null!;
    [Child] Figure m_CanReceiveAnimation = null!;
    [Child] SceneObject AdNoti = null!;
    [Child] CountBadge m_Badge = null!;

    OfferData? m_Reward;

    /// <summary>What is in it: rolled once, and kept for as long as the hub stands.</summary>
    OfferData Reward => m_Reward is { } rolled && rolled.CountItems() > 0
        ? rolled
        : m_Reward = GachaManager.OpenGachaBox(DailyChallengeUtils.BoxOf(chest_number)) ?? new();

    public void CheckChestState()
    {
        UpdateLabelText();
        var step = DailyChallengeUtils.StepOf(chest_number);
        bool waits = step is PrizeStep.Ready or PrizeStep.ReadyAgain;
        m_CanReceiveAnimation.SetActive(waits);
        m_ImgChestOpen.SetActive(step == PrizeStep.Gone);
        m_NotiAnimation.SetActive(step != PrizeStep.Gone);
        AdNoti.SetActive(step == PrizeStep.ReadyAgain);
        Object.GetOrAdd<Button>().Costs = step == PrizeStep.ReadyAgain ? Toll.Ad : Toll.None;
        m_Badge.SetCalling(step == PrizeStep.Ready);
        if (waits) m_NotiAnimation.ShowEager(Kind);
        else m_NotiAnimation.ShowAnim(Kind);
    }

    public void OnClickOpenChest()
    {
        var step = DailyChallengeUtils.StepOf(chest_number);
        if (step == PrizeStep.Ready) Claiming.Start(this, () => Claim(step), CheckChestState);
        else if (step == PrizeStep.ReadyAgain) Claiming.StartAfterAd(this, AdPlace, () => Claim(step), CheckChestState);
        else PopupTooltipItemReward.getInstance().ShowInfo(Reward, Object);
    }

    Net.BaseRewardResponse Claim(PrizeStep step) => OfflineLogic.ClaimDailyChallengeChest(chest_number, Reward, step);

    void UpdateLabelText()
    {
        if (GameConfigManager.getInstance().CF_DAILY_CHALLENGE_CHEST_RULE == DailyChallengeChestRule.ClearMap)
            m_LabelText.Text = Texts.Of("DailyChallenge/daily_challenge_win_chest", ("TIMES", $"{chest_number}"));
        else
            m_LabelText.Text = $"{Texts.Of("DailyChallenge/daily_challenge_chest")} {chest_number}";
    }
}
