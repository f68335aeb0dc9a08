using Gildrun.Battle.Field;
using Gildrun.Core;

namespace Gildrun.Battle.Characters;

/// <summary>The circle around a pet that has fainted, which is back on its feet once its hero has stood there for long enough.</summary>
public sealed class PetRescuser : FillCircle
{
    BasePetController m_PetController =>
        field ??= Object.GetInParent<BasePetController>() ?? throw new InvalidOperationException($"{this} has no pet");

    public void EnterRescueState() => WaitFor(m_PetController.m_Hero.Object);

    public void Rescue()
    {
        SoundConfig.getInstance().PlaySoundPetRescue();
        m_PetController.Revive();
        m_PetController.Activate();
    }

    protected override void OnCreate() => Filled += Rescue;
}
