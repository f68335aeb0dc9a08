using Gildrun.Core;

namespace Gildrun.Battle.Characters;

/// <summary>Plain shots: one, or a fan of them.</summary>
public class PetBasicAttackSkill : PetAttackSkill
{
    protected override void PlaySound() => SoundConfig.getInstance().PlaySoundCrossbow();
}
