using Gildrun.Data;
using static Gildrun.Data.CastleGraveyardItemType;

namespace Gildrun.Meta.MiniEvents;

// The frame around the grave that a press would mean, and around all that a blast would reach.
public sealed partial class GraveyardBoard
{
    readonly List<GraveyardGameplayItem> m_Framed = [];

    (GraveyardGameplayItem? Item, CastleGraveyardItemType Tool, bool IsDragging, string? Refusal) m_Hovered;

    /// <param name="isDragging">Only a press that moves is also told where it does nothing.</param>
    public void CheckHoverItem(GraveyardGameplayItem? item, CastleGraveyardItemType tool, bool isDragging)
    {
        if (m_Panel.IS_AUTO_MINING) item = null;
        string? refusal = item is null ? null : RefusalOf(tool, item.index);
        if (m_Hovered == (item, tool, isDragging, refusal)) return;

        HideHoverItem();
        m_Hovered = (item, tool, isDragging, refusal);
        if (item is null || refusal is not null && !isDragging) return;

        if (refusal is null && tool == TNT) m_Framed.AddRange(data!.GetBlock(item.index).Select(place => m_Items[place]));
        else m_Framed.Add(item);
        foreach (var framed in m_Framed) framed.ShowSelectedBoxHover(true, isGreen: refusal is null);
    }

    public void HideHoverItem()
    {
        foreach (var framed in m_Framed) framed.ShowSelectedBoxHover(false, isGreen: false);
        m_Framed.Clear();
        m_Hovered = default;
    }
}
