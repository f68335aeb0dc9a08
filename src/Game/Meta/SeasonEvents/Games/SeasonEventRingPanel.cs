using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>
/// A game whose prizes lie in a ring: a light runs around, four times past each, and stays on the one that was won. Then the piece in
/// the middle opens.
/// </summary>
public abstract class SeasonEventRingPanel : SeasonEventMiniGamePanel
{
    const int Laps = 4;

    /// <summary>How long the light runs, in seconds.</summary>
    public float spinDuration = 3;

    [Child] SeasonEventSpinRewardItem2[] list_reward = [];
    [Child] SceneObject selectedSlotEffect = null!;
    [Child] Figure animSpiner = null!;

    Tween? m_Run;
    int m_Cells;

    /// <summary>Where the light rests, or started from.</summary>
    int current_reward_index = 2;

    int next_reward_index;
    int m_Steps;

    protected abstract SeasonEventItemType Prizes { get; }

    /// <summary>The clips of the middle piece: at rest, while the light runs, and as it opens.</summary>
    protected abstract (string Resting, string Running, string Opening) Clips { get; }

    public override void Show()
    {
        base.Show();
        ShowSelectedEffect(current_reward_index);
        animSpiner.Play(Clips.Resting, loop: true, blend: 0);
    }

    protected override void OnCreate()
    {
        InitListReward();
        current_reward_index = Math.Clamp(current_reward_index, 0, Math.Max(0, m_Cells - 1));
    }

    /// <summary>To be called when a play has been decided.</summary>
    protected void Aim(string rewardId, string logName)
    {
        next_reward_index = Math.Max(0, Array.FindIndex(list_reward, 0, m_Cells, cell => cell.dataItem.item_id == rewardId));
        QLGameLog.LogEvent(logName, ("reward_id", next_reward_index));
    }

    protected override IEnumerator<Wait> RunAnimSpin(BaseResponse answer)
    {
        selectedSlotEffect.Hide();
        animSpiner.Play(Clips.Running, loop: true);
        m_Steps = 0;
        int steps = (next_reward_index + m_Cells - current_reward_index) % m_Cells + Laps * m_Cells;
        m_Run = Tween.Value(0, steps, spinDuration, RunTo, Object).Eased(Ease.Linear).InRealTime();
        yield return Wait.For(m_Run);
    }

    protected override void Land(BaseResponse answer)
    {
        m_Run?.Kill();
        current_reward_index = next_reward_index;
        ShowSelectedEffect(current_reward_index);
    }

    protected override IEnumerator<Wait> IOpen(BaseResponse answer)
    {
        animSpiner.Play(Clips.Opening, blend: 0);
        yield return Wait.RealSeconds(animSpiner.SecondsOf(Clips.Opening));
    }

    // It stays open until the prize has been seen.
    protected override void Rest() => animSpiner.Play(Clips.Resting, loop: true, blend: 0);

    protected override IEnumerable<string> Check() => animSpiner.Lacks(Clips.Resting, Clips.Running, Clips.Opening);

    void InitListReward()
    {
        var rows = DBHelper.GetDBSeasonEventItem(SeasonEventUtils.GetSeasonEventConfigModel()?._EventCode, Prizes);
        m_Cells = Math.Min(rows.Count, list_reward.Length);
        foreach (var (place, cell) in list_reward.Index())
        {
            cell.Object.SetActive(place < m_Cells);
            if (place < m_Cells) cell.SetReward(rows[place], place);
        }
    }

    void RunTo(float steps)
    {
        while (m_Steps < (int)steps)
        {
            m_Steps++;
            list_reward[(current_reward_index + m_Steps) % m_Cells].ShowSpinEffect();
            SoundConfig.getInstance().PlaySoundRingTick();
        }
    }

    void ShowSelectedEffect(int place)
    {
        selectedSlotEffect.Show();
        selectedSlotEffect.Position = list_reward[place].Object.Position;
    }
}
