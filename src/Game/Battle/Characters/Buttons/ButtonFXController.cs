namespace Gildrun.Battle.Characters;

/// <summary>The glow behind a control that was pressed, or that calls for a press.</summary>
public sealed class ButtonFXController : Component
{
    const float PressGlowsFor = 0.3f;

    public void DoAnimActive()
    {
        DoAnimFocus();
        After(nameof(DoAnimEnd), PressGlowsFor, DoAnimEnd);
    }

    /// <summary>Glows until it is ended.</summary>
    public void DoAnimFocus()
    {
        CancelCalls();
        Object.Show();
    }

    public void DoAnimEnd() => Object.Hide();
}
