using Gildrun.Core;

namespace Gildrun.Battle.Characters;

/// <summary>Fire that burns where it lands.</summary>
public sealed class PetTorchSkill : PetAttackSkill
{
    protected override int BatchCount => 1;

    protected override void PlaySound() => SoundConfig.getInstance().PlaySoundTorch();
}
