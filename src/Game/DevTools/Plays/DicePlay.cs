/*
 * Plays the dice board until the wanted number of rolls is done. GiveTokens stocks the save,
 * HasPlayed presses the buttons and counts the rolls, and Answers handles the popup in which a
 * face is chosen. Both share m_ActsAt, so that presses in either are at least 0.4 seconds apart.
 */
using Gildrun.Data;
using Gildrun.Meta.MiniEvents;

namespace Gildrun.DevTools;

/// <summary>The dice board. The bot watches most rolls to their end, skips the others, and now and then chooses its face.</summary>
public sealed class DicePlay() : MiniGamePlay<PopupMonopoly>(MiniEventType.Monopoly)
{
    const int MostRolls = 100, SkipsEvery = 3, ChoosesEvery = 7;
    const float SecondsToLook = 0.4f;

    readonly SortedDictionary<int, int> m_Faces = [];
    int m_Rolls;
    float m_ActsAt;
    bool m_WasPlaying;

    protected override string Kind => $"dice:ROLLS {Hand.Option}";
    protected override string Purpose => "the dice board";

    static MonopolyData State => DBHelper.State.mini_event_monopoly_data;

    static MonopolySpinPanel Panel => PopupMonopoly.getInstance().monopolySpinPanel;

    protected override void GiveTokens()
    {
        // The rolls match the number asked for, while the dice of choice are filled to 100
        // whatever it is.
        State.mini_event_monopoly_token = Number(1, MostRolls);
        State.mini_event_monopoly_elective_dice = MostRolls;
        DBHelper.SaveGameData();
    }

    protected override bool HasPlayed()
    {
        // Counting comes before the early returns, or a roll that begins during the pause between
        // presses could be missed.
        Count();
        // During a roll only every third goes on to a second press, which skips it: rolls 3, 6, 9.
        if (Clock.RealTime < m_ActsAt || Panel.IsPlaying && m_Rolls % SkipsEvery != 0) return false;

        m_ActsAt = Clock.RealTime + SecondsToLook;
        if (!Panel.IsPlaying && m_Rolls >= Number(1, MostRolls)) return true;
        // After 6, 13 or 20 finished rolls the next face is chosen instead of rolled.
        if (!Panel.IsPlaying && m_Rolls % ChoosesEvery == ChoosesEvery - 1) Press(Button("btnPickDice"), Key.C, Key.PadX);
        else Press(Button("btnRoll"), Key.Enter, Key.PadA);
        return false;
    }

    protected override bool Answers()
    {
        if (!PopupChooseDice.IsOpen) return false;
        // True also while waiting: the popup is still open and still to be answered.
        if (Clock.RealTime < m_ActsAt) return true;

        m_ActsAt = Clock.RealTime + SecondsToLook;
        var choose = PopupChooseDice.getInstance().Object.FindBelow("btnChoose")!.Get<Button>()!;
        // As long as the button cannot be pressed, the 6 is tapped to pick a face; a later call
        // then confirms it.
        if (choose.Interactable) Press(choose, Key.Enter, Key.PadA);
        else Controls.Tap(Key.D6);
        return true;
    }

    protected override void Report(LastLine line)
    {
        line["faces"] = m_Faces;
        line["laps"] = State.current_cumulative_spins;
    }

    static Button Button(string name) => Panel.Object.FindBelow(name)!.Get<Button>()!;

    void Count()
    {
        // Only the change from still to playing counts, so a roll that lasts many frames is booked
        // once.
        if (Panel.IsPlaying && !m_WasPlaying)
        {
            m_Rolls++;
            m_Faces[Panel.Face] = m_Faces.GetValueOrDefault(Panel.Face) + 1;
        }
        m_WasPlaying = Panel.IsPlaying;
    }
}
