/*
 * Gives each boss sound a method of its own, so that a caller such as BossSigns.Slam names no slot
 * string; they all end in one private Play, which asks the SoundConfig singleton for the slot.
 */
using Gildrun.Core;

namespace Gildrun.Battle.Bosses;

/// <summary>What the player hears of a boss's doings.</summary>
public static class BossSounds
{
    public static void WindUp() => Play("sfx_boss_wind_up");

    public static void Charge() => Play("sfx_boss_charge");

    public static void Slam() => Play("sfx_boss_slam");

    public static void Shot() => Play("sfx_boss_shot");

    public static void Summon() => Play("sfx_boss_summon");

    public static void Egg() => Play("sfx_boss_egg");

    public static void Laser() => Play("sfx_boss_laser");

    public static void Teleport() => Play("sfx_boss_teleport");

    public static void Roar() => Play("sfx_boss_roar");

    public static void Breath() => Play("sfx_boss_breath");

    static void Play(string slot) => SoundConfig.getInstance().Play(slot);
}
