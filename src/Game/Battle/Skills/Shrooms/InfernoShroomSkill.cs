/*
 * Reads the torches' range and duration after the ring's own numbers, and passes both to each
 * torch that the inherited burst launches.
 */
using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>The shroom whose ring is of torches.</summary>
public sealed class InfernoShroomSkill : RingShroomSkill
{
    float m_TorchRange;
    float m_TorchDuration;

    protected override void LoadConfig()
    {
        base.LoadConfig();
        m_TorchRange = Tuned("torch_range", 2.5f);
        m_TorchDuration = Tuned("torch_duration", 3);
    }

    /// <summary>
    /// A shot that is no TorchOBJ is spawned but not started.
    /// </summary>
    protected override void Launch(SkillProjectile shot, Vector2 direction, float speed) =>
        (shot as TorchOBJ)?.StartMove(direction, speed, m_TorchRange, m_TorchDuration);
}
