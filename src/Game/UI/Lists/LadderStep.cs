namespace Gildrun.UI;

/// <summary>A <see cref="TrackStep"/> with the line that leads down to the next one.</summary>
public sealed class LadderStep : Component
{
    [Child] TrackStep m_Rung = null!;
    [Child] Image m_Line = null!;

    /// <param name="isNextReached">Null on the last rung, which has no line.</param>
    public void Show(long number, ClaimState state, bool? isNextReached)
    {
        m_Rung.Show(number, state);
        m_Line.Picture = isNextReached is { } isLit ? Assets.Load<Picture>(isLit ? "Controls/line/on" : "Controls/line/off") : null;
    }
}
