using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Skills;

/// <summary>A remembered foe. One that has left the field is gone for good, even when the pool hands it out again as another.</summary>
public readonly struct Quarry(CharacterBase? foe)
{
    readonly int m_Life = foe == null ? 0 : foe.Object.Life;

    /// <summary>Null once it is gone.</summary>
    public CharacterBase? Foe => foe != null && foe.Object.Active && foe.Object.Lives(m_Life) ? foe : null;
}
