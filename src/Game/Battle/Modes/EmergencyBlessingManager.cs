using Gildrun.Battle.Run;

namespace Gildrun.Battle.Modes;

/// <summary>Offers a magnet, a bomb or a potion at the moment when it is needed.</summary>
public static class EmergencyBlessingManager
{
    public static void ResetData() { }

    public static void CheckAvailability() { }

    public static void EnterCooldownMagnetBlessing(float elapsed) { }

    public static void CheckCanShowBlessing(BlessingType blessing) { }
}
