using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>One trial of a world: locked, to be played, to be claimed, to be claimed once more for an ad, or done.</summary>
public sealed class ChallengePlayItem : Component
{
    static readonly string[] s_Levels = ["easy", "normal", "hard"];

    [Child] Image m_ImgTitle = null!;
    [Child] Label txtDifficult = null!;
    [Child] ItemReward itemReward = null!;
    [Child] SceneObject btnPlay = null!;
    [Child] SceneObject btnClaim = null!;
    [Child] SceneObject btnClaimByWatchAd = null!;
    [Child] SceneObject iconNotice = null!;
    [Child] SceneObject iconLock = null!;
    [Child] SceneObject iconCheck = null!;
    [Child] Group block = null!;

    DBChallengeMode m_Trial = new();

    public void SetChallengeMode(DBChallengeMode trial)
    {
        m_Trial = trial;
        string level = s_Levels[Math.Clamp(trial.number, 1, s_Levels.Length) - 1];
        m_ImgTitle.Load($"Images/Challenge/{level}");
        txtDifficult.Term = $"Common/{level}";
        if (trial.rewards.Count > 0) itemReward.SetData(trial.rewards[0]);
        UpdateMissionStatus();
    }

    public void UpdateMissionStatus()
    {
        bool isOpen = TrialUtils.IsOpen(m_Trial);
        var step = TrialUtils.StepOf(m_Trial);
        iconLock.SetActive(!isOpen);
        btnPlay.SetActive(isOpen && step == PrizeStep.NotWon);
        btnClaim.SetActive(step == PrizeStep.Ready);
        btnClaimByWatchAd.SetActive(step == PrizeStep.ReadyAgain);
        iconNotice.SetActive(step == PrizeStep.Ready);
        iconCheck.SetActive(step == PrizeStep.Gone);
        block.Opacity = isOpen && step != PrizeStep.Gone ? 1 : 0.55f;
    }

    public void OnClickPlay()
    {
        var detail = PopupTrialsDetail.getInstance();
        detail.challengeModeIndex = m_Trial.index;
        detail.challengeModeNumber = m_Trial.number;
        detail.challengeModeChapter = m_Trial.world;
        if (m_Trial.rewards.Count > 0) detail.itemReward.SetData(m_Trial.rewards[0]);
        detail.Show();
    }

    public void OnClickGetReward() =>
        Claiming.Start(this, () => OfflineLogic.ClaimTrial(m_Trial, PrizeStep.Ready), OnClaimed);

    public void OnClickGetRewardByWatchAd() => Claiming.StartAfterAd(
        this, "claim_challenge_mode_reward_by_ad", () => OfflineLogic.ClaimTrial(m_Trial, PrizeStep.ReadyAgain), OnClaimed);

    void OnClaimed()
    {
        UpdateMissionStatus();
        Messages.Post(GameEvent.EVENT_UPDATE_CHALLENGE_TAB);
    }
}
