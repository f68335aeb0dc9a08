using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>One blade of a burning pair, which moves it about and takes it along when it goes.</summary>
public sealed class InflamedBoomerang : SkillProjectile
{
    public void StartMove(InflamedBase pair)
    {
        Arm(pair.m_Hero, pair.m_PerkType, pair.m_DmgRatio);
        Position = pair.Position;
        Begin(float.PositiveInfinity);
    }

    /// <summary>Through all that lies on the way there.</summary>
    public void MoveTo(Vector2 point) => m_Rigidbody.MoveTo(point);

    public override void End() => IS_ACTIVE = false;
}
