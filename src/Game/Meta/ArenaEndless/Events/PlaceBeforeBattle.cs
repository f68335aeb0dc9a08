using System.Numerics;
using Gildrun.Battle.Run;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>
/// Where a list stood when a battle began on its page. Whoever comes back finds it there again, or he would press what has come to the old place.
/// </summary>
sealed class PlaceBeforeBattle
{
    Vector2? m_LeftAt;
    bool m_IsAsLeft;

    /// <summary>Called whenever the page goes.</summary>
    public void Leave(ScrollView list)
    {
        if (InGameManager.IS_TO_GAME) m_LeftAt = list.Scrolled;
    }

    /// <summary>Begins at the top, unless the player comes from a battle.</summary>
    public void Enter(ScrollView list)
    {
        m_IsAsLeft = m_LeftAt is not null;
        list.Scrolled = m_LeftAt ?? Vector2.Zero;
        m_LeftAt = null;
    }

    /// <summary>Shows the card that the player was sent to. Where he comes back to it, the list keeps its place.</summary>
    public void Show(ScrollView list, Rect card)
    {
        if (!m_IsAsLeft || !list.Rect.CanvasArea.Overlaps(card.CanvasArea)) list.JumpTo(card);
        m_IsAsLeft = false;
    }
}
