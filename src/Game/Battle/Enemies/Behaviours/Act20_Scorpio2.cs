using System.Numerics;

namespace Gildrun.Battle.Enemies;

/// <summary>A scorpion that spits one drop of venom, near or far, which stays on the ground as a puddle.</summary>
public class Act20_Scorpio2 : E_PoisonMarionetType
{
    public Template? m_ScorpioPoisonBullet;
    public float m_BulletMinSpeed = 3, m_BulletMaxSpeed = 9;

    public override void SpawnBullet(Vector2 posStart, Vector2 direction) =>
        EyebatPoisonBullet.Spit(m_ScorpioPoisonBullet, this, posStart, direction, Dice.Range(m_BulletMinSpeed, m_BulletMaxSpeed));
}
