namespace Gildrun.Battle.Field;

/// <summary>Passes on what enters and leaves its object's trigger.</summary>
public sealed class ColliderDetector : Component
{
    public event Action<Collider>? Entered, Left;

    protected override void OnTriggerEnter(Collider other) => Entered?.Invoke(other);

    protected override void OnTriggerExit(Collider other) => Left?.Invoke(other);
}
