/*
 * Makes at most one input step in the graveyard digging game per call of Act, which answers true
 * as long as there is something to do or to wait for. Choose reads the board and the tool stock
 * afresh each time and names a tool and a cell; Click or GoByKeys turns that into input. Switching
 * tools or moving the focus takes a call of its own, so one dig may need several.
 */
using Gildrun.Data;
using Gildrun.Meta.MiniEvents;
using Gildrun.Rules;
using static Gildrun.Data.CastleGraveyardItemType;

namespace Gildrun.DevTools;

/// <summary>Clears the digging board as a player would: wakes, chases, blasts where it pays, and goes down.</summary>
sealed class GraveBot(GraveyardPlayPanel panel, InputDevice input)
{
    const int WorthTnt = 6, DragsEvery = 3, Side = CastleGraveyardData.Side;

    /// <summary>
    /// Counts tools used on a cell by mouse, not tools picked. A needed switch becomes a drag when
    /// this is a multiple of DragsEvery, as at 0 or 3.
    /// </summary>
    int m_Uses;
    Task m_Drag = Task.CompletedTask;

    static DBUserProperty State => DBHelper.State;

    /// <summary>Does the next thing, when the board is free for it. Answers false when nothing is left that it could do.</summary>
    public bool Act()
    {
        // A drag spans several frames, and a second input would cut into it.
        if (panel.Board.IS_ACTIVE_ITEM || !m_Drag.IsCompleted) return true;
        var (tool, place) = Choose();
        if (place < 0) return false;

        if (input == InputDevice.Mouse) Click(tool, place);
        else GoByKeys(tool, place);
        return true;
    }

    (CastleGraveyardItemType Tool, int Place) Choose()
    {
        var cells = panel.Board.data!.board_data;
        // The last cell is the gate, which takes whatever tool is in hand and is left out of the
        // graves below.
        if (CastleGraveyardUtils.CanOpenGate(cells.Count - 1).success) return (panel.current_type, cells.Count - 1);

        int sleeper = cells.FindIndex(cell => cell is { is_dig: true, is_connected: true, reward_type: Enemy });
        if (sleeper >= 0 && State.graveyard_sword > 0) return (Sword, sleeper);

        var graves = Enumerable.Range(0, cells.Count - 1).Where(place => cells[place] is { is_dig: false, is_connected: true }).ToList();
        if (State.graveyard_TNT > 0)
        {
            // The sort is stable, so the lowest index wins a tie; no graves gives -1.
            int best = graves.OrderByDescending(Hidden).FirstOrDefault(-1);
            if (best >= 0 && Hidden(best) >= WorthTnt) return (TNT, best);
        }
        // Without a pickaxe or a connected grave this is -1, which makes Act answer false.
        return (Pickaxe, State.graveyard_pickaxe > 0 ? graves.FirstOrDefault(-1) : -1);

        int Hidden(int place) => panel.Board.data.GetBlock(place).Count(near => !cells[near].is_dig);
    }

    // Now and then the tool is dragged onto the grave.
    void Click(CastleGraveyardItemType tool, int place)
    {
        var button = panel.ButtonOf(tool);
        var grave = panel.Board.Items[place].Button;
        if (tool == panel.current_type)
        {
            Controls.Click(grave);
            m_Uses++;
        }
        else if (m_Uses % DragsEvery > 0) Controls.Click(button);
        else m_Drag = Drag(button, grave);
    }

    async Task Drag(Button from, Button to)
    {
        m_Uses++;
        Controls.PressPointer(from.Rect.CanvasCenter);
        await Later.NextFrame();
        Controls.MovePointer(to.Rect.CanvasCenter);
        await Later.NextFrame();
        await Later.NextFrame();
        Controls.ReleasePointer(to.Rect.CanvasCenter);
    }

    void GoByKeys(CastleGraveyardItemType tool, int place)
    {
        bool isPad = input == InputDevice.Pad;
        if (tool != panel.current_type)
        {
            Controls.Tap(isPad ? Key.PadR : tool == Pickaxe ? Key.D1 : tool == Sword ? Key.D2 : Key.D3);
            return;
        }
        // With no cell in focus, -1 % Side is -1, left of every column, so the first key is right.
        int at = Focus.IsShown && Focus.Selected?.Object.Get<GraveyardGameplayItem>() is { } item ? item.index : -1;
        // Columns are matched first; only then does comparing whole indices tell up from down.
        Controls.Tap((at, isPad) switch
        {
            _ when at == place => isPad ? Key.PadA : Key.Enter,
            _ when at % Side < place % Side => isPad ? Key.PadRight : Key.Right,
            _ when at % Side > place % Side => isPad ? Key.PadLeft : Key.Left,
            _ when at < place => isPad ? Key.PadDown : Key.Down,
            _ => isPad ? Key.PadUp : Key.Up,
        });
    }
}
