/*
 * Spends pickaxes and swords in one routine until something runs out or the player stops it.
 * OnClickQuickMining is the switch: it ends a running dig, tells which tool is missing, or shows
 * an ad that leads to StartQuickDig. DoQuickMining opens the graves of a floor, strikes down its
 * enemies, goes through the gate and begins again. EndQuickDig clears IS_AUTO_MINING, stops the
 * routine and swaps the buttons back.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;
using static Gildrun.Data.CastleGraveyardItemType;

namespace Gildrun.Meta.MiniEvents;

// The quick dig: for an ad it uses pickaxes and swords as the player would, floor after floor, until they run out.
public sealed partial class GraveyardPlayPanel
{
    const string AdPlace = "graveyard_quick_mining";
    const float SecondsPerDig = 0.1f, SecondsPerFloor = 2;
    /// <summary>
    /// The last place in reading order is the gate, so loops that stop before it touch only graves.
    /// With a Side of 5 it would be 24.
    /// </summary>
    const int GatePlace = CastleGraveyardData.Side * CastleGraveyardData.Side - 1;

    [Child] Button m_BtnQuickDig = null!;
    [Child] Button m_BtnStop = null!;

    Routine? m_QuickDig;

    public bool IS_AUTO_MINING { get; private set; }

    static int Pickaxes => DBHelper.State.graveyard_pickaxe;

    // With all graves open, only a sword leads on to the next floor.
    bool LacksSword => DBHelper.State.graveyard_sword < 1 && graveyardBoard.data!.IsAllOpen() && IsGuarded();

    public void OnClickQuickMining()
    {
        if (IS_AUTO_MINING) EndQuickDig();
        else if (Pickaxes < 1) Toast.Show(Texts.Of("Graveyard/out_of_pickaxe"), ToastSeconds);
        else if (LacksSword)
        {
            Toast.Show(Texts.Of("Graveyard/out_of_sword"), ToastSeconds);
            OpenPopupNotEnoughResource(Sword);
        }
        else WatchAdQuickMining().Forget("A quick dig for an ad");
    }

    /// <summary>Begins without an ad: the caller has seen to that.</summary>
    public void StartQuickDig()
    {
        // A second start would overwrite m_QuickDig, and the first routine could then no longer be
        // stopped.
        if (IS_AUTO_MINING) return;

        IS_AUTO_MINING = true;
        UpdateButton();
        m_QuickDig = Run(DoQuickMining());
    }

    async Task WatchAdQuickMining()
    {
        // The panel may be gone by the time the ad ends, so IsLive is asked after the await and
        // before a routine is run on it.
        if (await QLAdUtils.ShowRewardedVideoAsync(AdPlace) && IsLive) StartQuickDig();
    }

    void EndQuickDig(string? news = null)
    {
        IS_AUTO_MINING = false;
        m_QuickDig?.Stop();
        UpdateButton();
        if (news is not null) Toast.Show(Texts.Of(news), ToastSeconds);
    }

    void UpdateButton()
    {
        m_BtnStop.Object.SetActive(IS_AUTO_MINING);
        m_BtnQuickDig.Object.SetActive(!IS_AUTO_MINING);
        m_BtnQuickDig.Look = Pickaxes > 0 && !LacksSword ? "special" : "off";
    }

    IEnumerator<Wait> DoQuickMining()
    {
        float next = Clock.RealTime;
        while (true)
        {
            // Grave after grave in reading order: each lies beside an open one.
            for (int place = 0; place < GatePlace; place++)
            {
                // Stays on the same place until is_dig is set, since a double grave takes more
                // than one blow.
                while (!graveyardBoard.data!.board_data[place].is_dig)
                {
                    if (!CanGoOn()) yield return Wait.Until(CanGoOn);
                    if (Pickaxes < 1 || graveyardBoard.UseTool(Pickaxe, place) is null)
                    {
                        EndQuickDig("Graveyard/finish_quick_mining");
                        yield break;
                    }
                    yield return Wait.RealSeconds(UntilNext());
                }
            }

            // The gate is asked again before each place, so the loop ends as soon as it no longer
            // reports living enemies, and no further sword is spent.
            for (int place = 0; place < GatePlace && IsGuarded(); place++)
            {
                if (graveyardBoard.data!.board_data[place].reward_type != Enemy) continue;

                if (!CanGoOn()) yield return Wait.Until(CanGoOn);
                if (graveyardBoard.UseTool(Sword, place) is null)
                {
                    EndQuickDig("Graveyard/finish_quick_mining");
                    yield break;
                }
                yield return Wait.RealSeconds(UntilNext());
            }

            // With the graves open and the enemies dealt with, any other refusal of the gate ends
            // the dig without a toast.
            if (!CastleGraveyardUtils.CanOpenGate(GatePlace).success) break;
            Toast.Show(Texts.Of("Graveyard/finish_quick_mining_floor"), ToastSeconds);
            yield return Wait.RealSeconds(SecondsPerFloor);
            if (!CanGoOn()) yield return Wait.Until(CanGoOn);
            var descent = graveyardBoard.OnNextLevel();
            // The routine waits for the descent, so that the next round reads the data of the new
            // floor. A false result ends the dig.
            yield return Wait.For(descent);
            if (!descent.Result) break;
        }
        EndQuickDig();

        // By the clock, or each dig would be late by a part of a frame.
        float UntilNext()
        {
            // Begun at 10.0 with the first dig done at 10.03, next becomes 10.1 and the wait is
            // 0.07. After a popup held things up until 15, next becomes 15 and the wait is 0, so
            // missed digs are not made up in a burst.
            next = Math.Max(next + SecondsPerDig, Clock.RealTime);
            return next - Clock.RealTime;
        }
    }

    static bool IsGuarded() => CastleGraveyardUtils.CanOpenGate(GatePlace).error_code == ErrorCode.GRAVEYARD_NOT_KILL_ALL_ENEMY;

    // It stands still behind a popup.
    bool CanGoOn() => Canvas.Reaches(graveyardBoard.Rect);
}
