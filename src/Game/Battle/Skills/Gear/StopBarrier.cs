using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Skills;

/// <summary>An area that hurts nobody, and freezes the mobs in it.</summary>
public sealed class StopBarrier : PulsingArea
{
    const float FreezeSeconds = 2;

    protected override void Strike(CharacterBase foe)
    {
        if (foe is EnemyController enemy && enemy.DoHitted(DamModel.Fresh(0)) && enemy is { IsMob: true, OnFreezing: false })
            enemy.StartFreezing(FreezeSeconds);
    }
}
