/*
 * Lists perks in a popup that pauses the battle: the rows are filled and laid out, the scroll area
 * is fitted to them, and the continue button appears after a wait that grows with the list.
 */
using System.Numerics;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>Presents the perks that this world brings for the first time, one after another.</summary>
public sealed class PopupNewPerks : BriefingPopup<PopupNewPerks>
{
    const float RowsApart = 0.1f, ReadingSeconds = 2;

    [Child] ScrollView m_ScrollRect = null!;
    [Child] Layout m_NewPerkContainer = null!;
    [Child] Button m_BtnContinue = null!;

    /// <summary>The list never grows higher than this; beyond, it scrolls.</summary>
    public float MostHeight { get; set; }

    public void ShowNewPerkTut(IReadOnlyList<PerkModel>? newPerk, Action? onHide)
    {
        // With a null or empty list, or with no run on, nothing is paused or shown, and onHide is
        // not called.
        if (newPerk is not { Count: > 0 } || !Begin(onHide)) return;

        var rows = m_NewPerkContainer.SetItems(newPerk, (PerkFace row, PerkModel perk) => row.SetPerk(perk, level: 1, stars: 0));
        foreach (var (index, row) in rows.Index()) row.Object.Grow(index * RowsApart);
        // The content's height is read next, and must already include the new rows.
        Layouts.Rebuild();
        m_ScrollRect.Rect.Height = MathF.Min(m_ScrollRect.Content?.Height ?? 0, MostHeight);
        m_ScrollRect.Scrolled = Vector2.Zero;
        Sounds.PlaySoundPopupPerk();
        Run(IOfferWayOn(newPerk.Count * RowsApart + ReadingSeconds));
    }

    IEnumerator<Wait> IOfferWayOn(float seconds)
    {
        m_BtnContinue.Hide();
        // Real time, because Begin has paused the game; five perks wait 5 * 0.1 + 2 = 2.5 seconds.
        yield return Wait.RealSeconds(seconds);
        m_BtnContinue.Object.Grow();
    }
}
