namespace Gildrun.Battle.Enemies;

/// <summary>The glassy dome around a shielded enemy, which lights up when it is struck.</summary>
public class ShieldBubble : Drawable
{
    const float FlashSeconds = 0.15f;

    float m_StruckAt = float.NegativeInfinity;

    public new void Flash() => m_StruckAt = Clock.Time;

    protected override void Draw(Painter painter) { }
}
