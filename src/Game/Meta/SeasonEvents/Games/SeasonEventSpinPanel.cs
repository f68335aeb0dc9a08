/*
 * Turns a wheel until the won cell stands below the pointer. OnCreate copies one cell per prize
 * row around the wheel, and the order of listSpinItem is from then on the order of the angles. Ask
 * fetches the result, RunAnimSpin works out a target angle from it and tweens towards it, and Land
 * sets that same angle outright. The angle is handed over in m_RotationTarget, so RunAnimSpin has
 * to run before Land.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>The lucky spin: a wheel that turns until the prize is below the pointer.</summary>
public sealed class SeasonEventSpinPanel : SeasonEventMiniGamePanel
{
    const float WholeTurn = 360;
    const string Turning = "spin_run", Resting = "spin_idle", Sounding = "Event_Spinner";

    /// <summary>The whole turns before the wheel comes to the prize.</summary>
    public float spinRound = 5;

    [Child] SceneObject spinWheel = null!;
    [Child] SeasonEventSpinRewardItem spinItem_Pref = null!;
    [Child] Figure animSpiner = null!;

    readonly List<SeasonEventSpinRewardItem> listSpinItem = [];
    Tween? m_Turn;
    float m_RotationTarget;

    protected override string AdPlace => "season_event_spin_ad";

    protected override void OnCreate()
    {
        LoadSpinReward();
        animSpiner.Happened += (_, name) =>
        {
            if (name == Sounding) SoundConfig.getInstance().PlaySoundSpinWheel();
        };
    }

    protected override BaseResponse Ask(int plays, bool byAd)
    {
        var answer = byAd ? OfflineLogic.SpinSeasonEventByAd() : OfflineLogic.SpinSeasonEventMany(plays);
        if (answer.success > 0)
        {
            QLGameLog.LogEvent(
                byAd ? QLGameLogCode.season_event_spin_ad : QLGameLogCode.season_event_spin, ("reward_id", PlaceOf(answer)));
        }
        return answer;
    }

    protected override IEnumerator<Wait> RunAnimSpin(BaseResponse answer)
    {
        // From within one turn, or the next spin would hardly move.
        float start = spinWheel.LocalRotation % WholeTurn;
        // The cells are laid out in negative steps, so the target falls short of a full turn by
        // the prize's share of the circle. With 8 cells, place 2 and spinRound 5 it is (6 - 0.25)
        // * -360 = -2070, which leaves the wheel at 90 degrees and the cell, laid at -90, upright.
        m_RotationTarget = (spinRound + 1 - (float)PlaceOf(answer) / listSpinItem.Count) * -WholeTurn;
        float seconds = animSpiner.Play(Turning, blend: 0).Exists ? animSpiner.SecondsOf(Turning) : 0;
        animSpiner.Queue(Resting, loop: true);
        m_Turn = Tween.Value(start, m_RotationTarget, seconds, Turn, spinWheel).Eased(Ease.OutQuad);
        yield return Wait.For(m_Turn);
    }

    protected override void Land(BaseResponse answer)
    {
        // The tween goes first, or its next step could move the wheel off the target again.
        m_Turn?.Kill();
        Turn(m_RotationTarget);
        animSpiner.Play(Resting, loop: true, blend: 0);
    }

    protected override IEnumerable<string> Check() => animSpiner.Lacks(Turning, Resting);

    void LoadSpinReward()
    {
        var rows = DBHelper.GetDBSeasonEventItem(SeasonEventUtils.GetSeasonEventConfigModel()?._EventCode, SeasonEventItemType.Spin);
        foreach (var (place, row) in rows.Index())
        {
            var cell = spinItem_Pref.Object.Copy(spinWheel).Get<SeasonEventSpinRewardItem>()!;
            cell.Object.LocalRotation = -WholeTurn / rows.Count * place;
            cell.Object.Show();
            cell.SetReward(row, place);
            listSpinItem.Add(cell);
        }
    }

    void Turn(float angle) => spinWheel.LocalRotation = angle;

    /// <summary>
    /// A reward id that no cell holds gives -1, which becomes place 0.
    /// </summary>
    int PlaceOf(BaseResponse answer) =>
        Math.Max(0, listSpinItem.FindIndex(cell => cell.dataItem.item_id == ((SeasonEventSpinResponse)answer).reward_id));
}
