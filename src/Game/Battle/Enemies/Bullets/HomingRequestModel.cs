using System.Numerics;

namespace Gildrun.Battle.Enemies;

/// <summary>A bullet's turn that can wait for a later frame.</summary>
public sealed record HomingRequestModel(E_BulletController m_Bullet, Vector2 m_TargetPos, HomingRequestModel.RotateType m_RotateType)
{
    /// <summary>The whole bullet turns after the hero, or only what is seen of it, to the given place.</summary>
    public enum RotateType { Whole, Sprite }
}
