using Gildrun.Battle.Characters;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Meta.Pets;

/// <summary>A pet as it goes into battle, standing among controls.</summary>
public sealed class PetPreview : Component
{
    [Child] SceneObject m_Floor = null!;

    BasePetController? m_Pet;

    /// <summary>Another pet of the same kind keeps the figure; null removes it.</summary>
    public void SetPet(PetModel? pet)
    {
        if (pet?.m_Namecode != m_Pet?.m_PetModel.m_Namecode) RemoveFigure();
        if (pet is null) return;

        m_Pet ??= GameUtils.LoadPrefabPet(pet.m_Namecode)?.Instantiate<BasePetController>(m_Floor);
        if (m_Pet is null) return;

        m_Pet.SetStat(pet);
        m_Pet.Deactivate();
        m_Pet.ToStandbyMode();
    }

    void RemoveFigure()
    {
        m_Pet?.Object.Destroy();
        m_Pet = null;
    }
}
