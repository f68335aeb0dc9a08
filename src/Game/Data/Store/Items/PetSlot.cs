namespace Gildrun.Data;

/// <summary>A place of the loadout for a pet.</summary>
public enum PetSlot
{
    none,
    main,
    main_2,
    main_3,
}
