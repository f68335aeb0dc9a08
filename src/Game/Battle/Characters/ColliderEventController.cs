namespace Gildrun.Battle.Characters;

/// <summary>Tells of what enters the trigger on its object, for an owner that sits elsewhere.</summary>
public sealed class ColliderEventController : Component
{
    public event Action<Collider>? OnTriggerEnterAction;

    protected override void OnTriggerEnter(Collider other) => OnTriggerEnterAction?.Invoke(other);
}
