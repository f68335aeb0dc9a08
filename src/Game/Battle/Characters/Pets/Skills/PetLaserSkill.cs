/*
 * Looses a single batch per Shoot, whatever batch_count says; the fan still applies.
 */
using Gildrun.Core;

namespace Gildrun.Battle.Characters;

/// <summary>A beam.</summary>
public sealed class PetLaserSkill : PetAttackSkill
{
    protected override int BatchCount => 1;

    protected override void PlaySound() => SoundConfig.getInstance().PlaySoundOldSword();
}
