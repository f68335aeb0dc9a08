namespace Gildrun.Battle.Characters;

/// <summary>Lights up a figure or sprite when it is struck. Hits within a flash do not lengthen it.</summary>
public sealed class FlashingEffect : Component
{
    public float duration = 0.1f;
    public Color flashingColor = Color.White;

    /// <summary>How fully the colour covers the art.</summary>
    public float strength = 1;

    Drawable? m_Target;
    float m_Left;

    public void Flash()
    {
        if (m_Left > 0 || !Object.Active || (m_Target ??= Object.GetInChildren<Drawable>()) is not { } target) return;
        target.FlashColor = flashingColor;
        target.Flash = strength;
        m_Left = duration;
        Enabled = true;
    }

    // It costs a frame nothing between flashes.
    protected override void OnFrame()
    {
        m_Left -= Clock.Delta;
        if (m_Left <= 0) Enabled = false;
    }

    protected override void OnDisable()
    {
        m_Left = 0;
        m_Target?.Flash = 0;
    }
}
