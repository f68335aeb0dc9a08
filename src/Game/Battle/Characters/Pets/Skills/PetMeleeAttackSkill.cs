using System.Numerics;

namespace Gildrun.Battle.Characters;

/// <summary>Shots at somebody so near that they are aimed from above its feet, and not from its mouth.</summary>
public sealed class PetMeleeAttackSkill : PetBasicAttackSkill
{
    [Child] SceneObject m_PetAttackDirection = null!;

    protected override Vector2 AimsFrom => m_PetAttackDirection.Position;
}
