namespace Gildrun.Battle.Field;

/// <summary>Stays upright while its parent turns.</summary>
public sealed class KeepRotation : Component
{
    protected override void OnLateFrame() => Object.Rotation = 0;
}
