/*
 * Takes a coin through two phases, told apart by whether its body is simulated. DropCoin starts
 * the leap under physics, and OnFrame watches for the fall back to the starting height. From then
 * on the coin is moved by hand towards a living hero in range, until it is collected and goes back
 * to the pool.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Core;

namespace Gildrun.Battle.Field;

/// <summary>A coin for show: it leaps up, falls back, and flies to a hero who comes near. It pays nothing.</summary>
public sealed class CoinDrop : Component
{
    const float StartSpeed = 10, Acceleration = 20, TopSpeed = 25, Reach = 0.5f;

    public Template? PickEffect;

    [Child] Body m_RigidBody = null!;
    float m_Floor, m_Speed;

    public bool IS_DROP_TO_GROUND => !m_RigidBody.Simulated;

    public void DropCoin(Vector2 position, float scaleSpeed)
    {
        Position = position;
        m_Floor = position.Y;
        m_Speed = StartSpeed;
        m_RigidBody.Simulated = true;
        m_RigidBody.Velocity = new Vector2(Dice.Range(-5, 5), Dice.Range(6, 12)) * scaleSpeed;
    }

    public void DoAnimDisappear() => TrashMan.despawn(Object);

    protected override void OnFrame()
    {
        // The coin starts at its floor, so height alone would land it at once; it must also be
        // sinking.
        if (IS_DROP_TO_GROUND) SeekHero();
        else if (m_RigidBody.Velocity.Y < 0 && Position.Y <= m_Floor) SetIsDropped();
    }

    void SetIsDropped()
    {
        m_RigidBody.Simulated = false;
        Position = Position with { Y = m_Floor };
    }

    void SeekHero()
    {
        if (InGameManager.Hero is not { IsDead: false } hero) return;

        var goal = hero.m_HitBox.Position;
        float distance = Vector2.Distance(Position, goal);
        if (distance <= Reach) DoCollected();
        else if (distance > hero.m_BaseRangeMagnetItem) m_Speed = StartSpeed;
        else
        {
            // From 10, the speed reaches its cap of 25 after 0.75 seconds in range. Leaving the
            // range starts it over.
            m_Speed = MathF.Min(m_Speed + Acceleration * Clock.Delta, TopSpeed);
            Position = Maths.MoveTowards(Position, goal, m_Speed * Clock.Delta);
        }
    }

    void DoCollected()
    {
        SoundConfig.getInstance().PlaySoundCoinCollect();
        OneShot.Play(PickEffect, Position);
        DoAnimDisappear();
    }
}
