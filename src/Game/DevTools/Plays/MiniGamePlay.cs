using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Meta.MiniEvents;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>A small game, entered by its card on the events' page, and played by real input.</summary>
/// <param name="type">The game's event.</param>
public abstract class MiniGamePlay<TPage>(MiniEventType type) : PlaySwitch where TPage : Popup
{
    const float LongestWait = 60;
    const int UsualFrames = 20_000;

    readonly Bot m_Bot = new();
    Standstill m_Standstill = null!;
    bool m_IsStuck;
    double m_PageMilliseconds;
    long m_Allocated, m_Garbage, m_Frames;

    protected sealed override int? UsualReach => 8;

    protected static InputDevice Input => Hand.Device;

    /// <summary>Gives what the asked number of plays costs.</summary>
    protected abstract void GiveTokens();

    /// <summary>Whether the game itself moves, so that the garbage of this frame counts.</summary>
    protected virtual bool IsInPlay => false;

    /// <summary>Counts up within a play that can last for minutes.</summary>
    protected virtual int Turn => 0;

    /// <summary>Does the next thing on the page, which is on top; called once a frame until it answers true.</summary>
    protected abstract bool HasPlayed();

    /// <summary>Answers a question that belongs to the game; the bot sees to all others.</summary>
    protected virtual bool Answers() => false;

    protected abstract void Report(LastLine line);

    protected sealed override async Task<bool> Play(LastLine line)
    {
        Hand.Take(Arguments);
        SceneHome.Open(nameof(PlaySwitch));
        await Later.Until(() => SceneHome.instance is not null).Within(LongestWait);
        var tour = new Tour(Arguments, Session.Shoot);
        await tour.SettleAtHome();
        MiniEventUtils.Attend(type);
        GiveTokens();

        PopupManager.Shown += popup => MeasurePage(popup).Forget("Measuring the page");
        var (till, points) = (new Till(), DBHelper.GetPlayerMiniEventRewardPoint(type));
        await EnterByCard(tour, type);
        await tour.See<TPage>();
        m_Standstill = new Standstill(
            () => (Tour.Place, MiniEventUtils.GetRecord(type)?.today_play, DBHelper.GetPlayerMiniEventRewardPoint(type), Turn));
        var updates = new Timings(UsualFrames);
        await Later.Until(() => Step(updates));

        line["plays"] = MiniEventUtils.GetRecord(type)?.today_play ?? 0;
        line["points"] = DBHelper.GetPlayerMiniEventRewardPoint(type) - points;
        line["rewards"] = till.Gains();
        line["rank"] = await FindRank();
        line["update_ms_p99"] = updates.P99;
        line["page_ms"] = Math.Round(m_PageMilliseconds);
        if (m_Frames > 0) line["garbage_bytes_per_frame"] = m_Garbage / m_Frames;
        Report(line);
        return !m_IsStuck || EndAsStuck(line);
    }

    /// <summary>Opens the events' page and presses "Play" on the game's card.</summary>
    internal static async Task EnterByCard(Tour tour, MiniEventType type)
    {
        await tour.Open<PopupDailyEvent>(HomeDoors.Of(GameFeature.DailyEvent)!.Name);
        PopupDailyEvent.getInstance().ScrollToItem(Enum.Parse<DailyEventCategory>($"{type}"));
        await Later.RealSeconds(1);
        await tour.Press("btnPlay", button => button.Object.GetInParent<MiniEventCard>()?.Category == Enum.Parse<DailyEventCategory>($"{type}"));
    }

    /// <summary>Presses a button with the device that was asked for.</summary>
    protected bool Press(Button button, Key key, Key padButton)
    {
        if (Input == InputDevice.Mouse) return Controls.Click(button);

        Controls.Tap(Input == InputDevice.Keys ? key : padButton);
        return true;
    }

    // What the switch itself makes is not the game's.
    bool Step(Timings updates)
    {
        if (m_Allocated > 0)
        {
            m_Frames++;
            m_Garbage += GC.GetAllocatedBytesForCurrentThread() - m_Allocated;
        }
        bool hasPlayed = Act(updates);
        bool isInPlay = Canvas.TopDialog?.Get<TPage>() is not null && IsInPlay;
        m_Allocated = isInPlay ? GC.GetAllocatedBytesForCurrentThread() : 0;
        return hasPlayed;
    }

    bool Act(Timings updates)
    {
        ShootIfDue($"{type}");
        updates.Add(Stage.UpdateMilliseconds);
        if (!Arguments.Has("bot")) return Canvas.TopDialog is null && SceneHome.IsFree;
        if (m_IsStuck = m_Standstill.HasCome()) return true;
        if (Canvas.TopDialog?.Get<TPage>() is not null) return HasPlayed();

        if (!Answers()) m_Bot.Act();
        return false;
    }

    // A frame's figure is there when it has ended.
    async Task MeasurePage(Popup popup)
    {
        if (popup is not TPage || m_PageMilliseconds > 0) return;

        long frame = Clock.Frame;
        await Later.Until(() => Clock.Frame > frame);
        m_PageMilliseconds = Stage.UpdateMilliseconds;
    }

    // The last report is still on its way.
    async Task<string> FindRank()
    {
        await Later.RealSeconds(2);
        var answer = await new ServerCall { IsQuiet = true }.Send<GetRankMiniEventResponse>(
            answered => APIHelper.GetMiniEventRank(MiniEventRanking.NameOf(type), answered));
        return answer?.data?.rank_user is [var own, ..] ? own.rank_number : "";
    }
}
