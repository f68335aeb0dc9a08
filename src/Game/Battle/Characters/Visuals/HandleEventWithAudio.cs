using Gildrun.Battle.Skills;
using Gildrun.Core;

namespace Gildrun.Battle.Characters;

/// <summary>Plays a sound, a little higher or lower each time, whenever the figure on its object passes an event of a clip.</summary>
[Requires(typeof(Figure))]
public sealed class HandleEventWithAudio : Component
{
    public string eventName = "";
    public string sound = "";
    public float basePitch = 1;
    public float randomPitchOffset = 0.1f;

    public void Play()
    {
        // Drawn first: a run must use the same dice with the sound switched off.
        float pitch = basePitch + Dice.Range(-randomPitchOffset, randomPitchOffset);
        SoundConfig.getInstance().Play(sound)?.Pitch = pitch;
    }

    protected override void OnCreate() => Object.GetOrAdd<Figure>().Happened += (_, name) =>
    {
        if (name == eventName) Play();
    };

    protected override IEnumerable<string> Check() => SkillSounds.Check(sound);
}
