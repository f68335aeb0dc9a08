/*
 * Fires through PetAttackSkill's batches and fan, adding only the magic ball sound.
 */
using Gildrun.Core;

namespace Gildrun.Battle.Characters;

/// <summary>Balls that burst.</summary>
public class PetBasicAOESkill : PetAttackSkill
{
    protected override void PlaySound() => SoundConfig.getInstance().PlaySoundMagicBall();
}
