namespace Gildrun.Battle.Field;

/// <summary>Keeps a box collider as large as a camera's view.</summary>
public sealed class CalculateCameraBox : Component
{
    public Camera? cam;
    public BoxCollider? camBox;

    protected override void OnFrame()
    {
        if (cam is not null && camBox is not null) camBox.Size = cam.View.Size;
    }
}
