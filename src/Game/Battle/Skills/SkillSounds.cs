using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>The sounds that the templates of skills name; an empty name is silence.</summary>
public static class SkillSounds
{
    public static void Play(string slot)
    {
        if (slot.Length > 0) SoundConfig.getInstance().Play(slot);
    }

    public static IEnumerable<string> Check(string slot) =>
        slot.Length == 0 || SoundConfig.Exists(slot) ? [] : [$"There is no sound \"{slot}\"."];
}
