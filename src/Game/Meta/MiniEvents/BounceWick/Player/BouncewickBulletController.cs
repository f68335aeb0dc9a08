using System.Numerics;
using Gildrun.Core;

namespace Gildrun.Meta.MiniEvents;

/// <summary>
/// A ball. It flies at one speed in straight lines, and asks ahead for what it will meet, so that it bounces alike at every physics step,
/// never enters a wall and finds no gap between two neighbours.
/// </summary>
public sealed class BouncewickBulletController : Component, BouncewickProjectile
{
    public const string CollectorTag = "BouncewickBulletCollector", SaverTag = "BouncewickBulletSaver", EnemyTag = "Enemy";

    const float HomeSeconds = 0.2f;
    const int MostBouncesAStep = 4;

    public float damage = 50, speed = 10;

    readonly Action m_End;
    Vector2 m_Way;

    public BouncewickBulletController() => m_End = Despawn;

    /// <summary>On its way to where the balls gather, or already there.</summary>
    public bool IsBeingCollected { get; private set; }

    BouncewickGameController bouncewickGameController { get; set; } = null!;

    Body Body => field ??= Object.GetOrAdd<Body>();

    public float GetDamage() => damage;

    public void Shoot(Vector2 way, BouncewickGameController game)
    {
        bouncewickGameController = game;
        m_Way = way;
        IsBeingCollected = false;
    }

    /// <summary>Goes to where the others gather; the first one says where that is.</summary>
    public void Collect()
    {
        if (IsBeingCollected) return;

        IsBeingCollected = true;
        if (bouncewickGameController.GetCollectBulletPosition() is null)
        {
            bouncewickGameController.SetCollectBulletPosition(Position);
            bouncewickGameController.playerController.MovePlayer(Position);
        }
        MoveTo(bouncewickGameController.GetCollectBulletPosition() ?? Position, m_End);
    }

    /// <summary>Slides there, straight through everything.</summary>
    public void MoveTo(Vector2 destination, Action onDone) => Object.MoveTo(destination, HomeSeconds).Eased(Ease.Linear).Then(onDone);

    /// <summary>Ends its flight, which counts as home.</summary>
    public void Despawn()
    {
        IsBeingCollected = true;
        SoundConfig.getInstance().PlaySoundBallHome();
        bouncewickGameController.AddBulletCollected();
        TrashMan.despawn(Object);
    }

    protected override void OnPhysicsStep()
    {
        if (IsBeingCollected) return;

        var flight = new BouncewickFlight(Position, m_Way);
        float left = speed * Clock.PhysicsStep;
        for (int bounces = 0; bounces < MostBouncesAStep && flight.Fly(ref left) is { } met; bounces++)
        {
            bouncewickGameController.ShowHit(met.Point);
            if (met.Collider.Tag == EnemyTag && met.Collider.Get<BouncewickEnemyController>() is { } enemy)
            {
                enemy.Hit(this);
                bouncewickGameController.IncreasePlayerCombo(1);
            }
            else SoundConfig.getInstance().PlaySoundBallBounce();
        }
        m_Way = flight.Way;
        Body.MoveTo(flight.Position);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (IsBeingCollected) return;
        if (other.Tag == CollectorTag && m_Way.Y <= 0) Collect();
        else if (other.Tag == SaverTag) Despawn();
    }
}
