/*
 * Turns the mouse into a choice of tool and a click on a grave. FollowPointer runs once a frame: a
 * press stores the tool and the grave under it in two fields, which last until the release. In
 * between, a dragged tool is taken in hand as it reaches a grave, and the board is told which
 * grave to mark.
 */
namespace Gildrun.Meta.MiniEvents;

// A tool can be dragged onto a grave, and a press can still move on to another one.
public sealed partial class GraveyardPlayPanel
{
    [Child] Image m_Dragged = null!;

    GraveyardActiveItem? m_DraggedTool;
    GraveyardGameplayItem? m_PressedCell;

    void FollowPointer()
    {
        var under = Controls.Device == InputDevice.Mouse ? Canvas.TopAt(Controls.Pointer) : null;
        var cell = under?.GetInParent<GraveyardGameplayItem>();
        if (Controls.PointerPressed)
        {
            m_DraggedTool = under?.GetInParent<GraveyardActiveItem>();
            m_PressedCell = cell;
        }
        bool isDragging = m_DraggedTool is not null || m_PressedCell is not null;
        // Asked only while the tool differs, because SetActiveItem redraws the panel and may open
        // a popup, which would otherwise happen on each frame over a grave.
        if (m_DraggedTool is { } tool && cell is not null && tool.Tool != current_type) SetActiveItem(tool.Tool);
        ShowDraggedTool();

        var target = cell ?? (Focus.IsShown ? Focus.Selected?.Object.Get<GraveyardGameplayItem>() : null);
        graveyardBoard.CheckHoverItem(target, current_type, isDragging);
        if (!Controls.PointerReleased) return;

        // Where the press began, the grave hears of its click by itself.
        if (isDragging && cell is not null && cell != m_PressedCell) graveyardBoard.OnClickItem(cell.index);
        m_DraggedTool = null;
        m_PressedCell = null;
    }

    void ShowDraggedTool()
    {
        // The picture appears once the pointer has left the tool's own place, so a plain click on
        // a tool shows none.
        bool isAway = m_DraggedTool is { } from && Controls.PointerHeld && !from.Rect.Contains(Controls.Pointer);
        m_Dragged.SetActive(isAway);
        if (!isAway) return;

        m_Dragged.Picture = m_DraggedTool!.Icon;
        m_Dragged.Object.Position = Controls.Pointer;
    }
}
