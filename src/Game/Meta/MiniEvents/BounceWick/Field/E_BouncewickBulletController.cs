using System.Numerics;
using Gildrun.Core;

namespace Gildrun.Meta.MiniEvents;

/// <summary>A shot at the player of the ball game. It always arrives.</summary>
public sealed class E_BouncewickBulletController : Component
{
    Action? OnHitPlayer;

    public void SetOnHit(Action onHit) => OnHitPlayer = onHit;

    public void StartMove(Vector2 destination, float speed) =>
        Object.MoveTo(destination, Vector2.Distance(Position, destination) / speed).Then(Arrive);

    public void End() => TrashMan.despawn(Object);

    void Arrive()
    {
        var told = OnHitPlayer;
        OnHitPlayer = null;
        End();
        told?.Invoke();
    }
}
