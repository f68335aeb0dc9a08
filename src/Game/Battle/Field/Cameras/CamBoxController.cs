namespace Gildrun.Battle.Field;

/// <summary>A trigger that always covers just what the main camera sees, for what must know when it leaves the view.</summary>
[Requires(typeof(BoxCollider))]
public sealed class CamBoxController : Component
{
    protected override void OnCreate()
    {
        Object.Tag = GameTag.CAM_BOX;
        Object.Layer = Layer.CamBox;
        Get<BoxCollider>()?.IsTrigger = true;
    }

    protected override void OnLateFrame()
    {
        if (Camera.Main?.View is { } view && Get<BoxCollider>() is { } box)
        {
            Position = view.Center;
            box.Size = view.Size;
        }
    }
}
