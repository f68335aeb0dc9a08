using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>The burning ground that a dragon's fire leaves: what it is, how often it falls, how long and how hot it burns.</summary>
public readonly record struct SmallFlames(Template? Prefab, float Interval, float Duration, float DmgRatio)
{
    const float UsualDuration = 2, UsualRatio = 1;

    /// <summary>From a perk's named numbers. An interval that is not above 0 would drop a flame in every frame, and is not taken.</summary>
    public static SmallFlames Of(PerkModel? perk, Template? prefab, float usualInterval)
    {
        if (perk is not { m_Data: { Count: > 0 } data }) return new(prefab, usualInterval, UsualDuration, UsualRatio);
        return new(prefab,
            data.GetValueOrDefault("small_flame_cd") is > 0 and var interval ? interval : usualInterval,
            data.GetValueOrDefault("small_flame_duration") is >= 0 and var duration ? duration : UsualDuration,
            data.GetValueOrDefault("small_flame_dmg") is >= 0 and var ratio ? ratio : UsualRatio);
    }
}
