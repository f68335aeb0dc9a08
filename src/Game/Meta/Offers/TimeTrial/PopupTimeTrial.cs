/*
 * Shows the current time trial with a clock redrawn every second, and lets the player claim the
 * prize or start the clock again. The rules and saved records are in TimeTrialUtils. Show loads
 * the trial, which may create its record or start the clock, and then runs ITick. Each Tick works
 * out time, texts and buttons anew, so a win or a restart needs no extra refresh.
 */
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>The race against the clock: its chapter, its time on six tiles, and its prize.</summary>
public sealed class PopupTimeTrial : SingletonPopup<PopupTimeTrial>
{
    const int MostHours = 99;

    [Child] Label[] m_Digits = [];
    [Child] Label txtMission = null!;
    [Child] Label txtDesc = null!;
    [Child] ProgressBar m_Progress = null!;
    [Child] Label txtProgress = null!;
    [Child] GachaBoxItem gachaBoxItem = null!;
    [Child] SceneObject btnClaim = null!;
    [Child] SceneObject btnClaimed = null!;
    [Child] SceneObject btnClaimUndone = null!;
    [Child] SceneObject btnReset = null!;

    DBTimeTrial m_Trial = new();

    /// <summary>Opens it for a trial that the player has met and not yet been paid for, and answers whether it did.</summary>
    public static bool TriggerPopup(DBGameData gameData)
    {
        if (!TimeTrialUtils.IsOffered || TimeTrialUtils.GetCurrentTimeTrial() is not { } trial) return false;
        // No record means that the player has not met the trial, and a claimed one is already
        // paid; neither matches the pattern.
        if (gameData.data.time_trial_data.GetValueOrDefault(trial.name_code) is not { isClaim: false } record) return false;
        // A trial marked as done opens here only while the clock runs. One not done opens even
        // after time has run out, when the clock can be restarted.
        if (record.isDone && !TimeTrialUtils.IsInMission()) return false;

        Open();
        return true;
    }

    public override void Show()
    {
        // IsShowing is tested first because LoadTrial can change records and the clock.
        if (IsShowing() || TimeTrialUtils.LoadTrial() is not { } trial) return;

        base.Show();
        // Set before ITick runs, since Tick reads it.
        m_Trial = trial;
        txtMission.Term = $"TimeTrial/{trial.quest_mission}{trial.chapter_clear}";
        gachaBoxItem.ShowGachaBox(trial.reward_namecode);
        Run(ITick());

        // Else the home would remind him of what he has just closed.
        DBHelper.StampOfferPopup(TimeTrialUtils.Key);
    }

    public void OnClickClaim() => Claiming.Start(this, () => OfflineLogic.ClaimTimeTrial(m_Trial), changed: Hide);

    public void OnClickExtraTime()
    {
        TimeTrialUtils.SetNewMissionTime();
        // Redraws at once instead of leaving the old buttons up until the next second.
        Tick();
        DBHelper.SaveGameData();
    }

    IEnumerator<Wait> ITick()
    {
        while (true)
        {
            Tick();
            yield return Wait.RealSeconds(1);
        }
    }

    void Tick()
    {
        double left = TimeTrialUtils.GetSecondsLeft(m_Trial);
        ShowTime(TimeSpan.FromSeconds(left));
        ShowState(isRunning: left > 0);
    }

    void ShowTime(TimeSpan left)
    {
        // Hours stop at 99 to fit two tiles, so 100 hours and 5 minutes show as 99:05:00. Each
        // unit fills two tiles, tens first: 47 minutes put 4 and 7 on tiles 2 and 3.
        ReadOnlySpan<int> units = [Math.Min(MostHours, (int)left.TotalHours), left.Minutes, left.Seconds];
        for (int unit = 0; unit < units.Length; unit++)
        {
            m_Digits[2 * unit].SetNumber(units[unit] / 10);
            m_Digits[2 * unit + 1].SetNumber(units[unit] % 10);
        }
    }

    /// <summary>
    /// Exactly one of the four buttons is active: won, open with the clock running, open with it
    /// stopped, or claimed.
    /// </summary>
    void ShowState(bool isRunning)
    {
        var record = TimeTrialUtils.RecordOf(m_Trial);
        bool isWon = TimeTrialUtils.IsWon(m_Trial);
        bool isOpen = !isWon && !record.isClaim;
        // Only ever sets the mark. IsWon accepts it after the clock has stopped, so a win seen
        // here in time stays claimable.
        record.isDone |= isWon;
        m_Progress.Value = isOpen ? 0 : 1;
        txtProgress.Text = isOpen ? "0/1" : "1/1";
        btnClaim.SetActive(isWon);
        btnClaimUndone.SetActive(isOpen && isRunning);
        btnReset.SetActive(isOpen && !isRunning);
        btnClaimed.SetActive(record.isClaim);
        // With the clock stopped and no win, a cleared chapter reads as late and an uncleared one
        // as missed.
        txtDesc.Term = isWon ? "TimeTrial/time_trial_won"
            : !isOpen || isRunning ? "TimeTrial/time_trial_desc"
            : TimeTrialUtils.IsComplete(m_Trial) ? "TimeTrial/time_trial_late"
            : "TimeTrial/time_trial_missed";
    }
}
