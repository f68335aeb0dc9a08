namespace Gildrun.Core;

/// <summary>The seconds that all weapons share.</summary>
public static class WeaponConstants
{
    public const float DELTA_TIME_DPS = 0.1f;
    public const float DELTA_TIME_RELOAD = 0.05f;
    public const float TIME_KNOCK_BACK = 0.25f;
}
