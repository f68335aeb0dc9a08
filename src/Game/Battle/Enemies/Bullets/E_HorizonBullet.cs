using Gildrun.Data;

namespace Gildrun.Battle.Enemies;

/// <summary>A bullet that sheds two smaller ones, to its left and its right, again and again along its way.</summary>
public class E_HorizonBullet : E_BulletController
{
    public Template? bulletSide;
    public EnemyGunModel? bulletSideConfig;

    /// <summary>The length of way between two pairs.</summary>
    public float m_ShootIntervals = 1.5f;

    public override void DoStartMove()
    {
        base.DoStartMove();
        Run(IShed());
    }

    IEnumerator<Wait> IShed()
    {
        while (IS_ALIVE)
        {
            Load(bulletSide, Position, bulletSideConfig, m_Owner)?.StartMove(m_MoveDirect.Rotated(-90));
            Load(bulletSide, Position, bulletSideConfig, m_Owner)?.StartMove(m_MoveDirect.Rotated(90));
            yield return Wait.Seconds(m_ShootIntervals / GetBulletSpeed());
        }
    }
}
