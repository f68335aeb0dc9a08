namespace Gildrun.Battle.Characters;

/// <summary>Plays the figure on its object by the names of states, with a clip in between where two clips need one.</summary>
[Requires(typeof(Figure))]
public sealed class HeroAnimHandler : Component
{
    /// <summary>The clip of each state: <c>{"Walking": "run"}</c>.</summary>
    public Dictionary<string, string> statesAndAnimations = [];

    /// <summary>From a clip, to a clip, by way of a clip: <c>{"die": {"idle": "appear"}}</c>.</summary>
    public Dictionary<string, Dictionary<string, string>> transitions = [];

    /// <summary>The clip that was last asked to loop.</summary>
    public string TargetAnimation { get; private set; } = "";

    Figure Figure => Object.GetOrAdd<Figure>();

    /// <summary>An unknown state changes nothing.</summary>
    public void PlayAnimationForState(string state, int track = 0)
    {
        if (GetAnimationForState(state) is { } clip) PlayNewAnimation(clip, track);
    }

    public string? GetAnimationForState(string state) => statesAndAnimations.GetValueOrDefault(state);

    public void PlayNewAnimation(string target, int track = 0)
    {
        TargetAnimation = target;
        if (Figure.Play(TryGetTransition(Figure.Current(track).Name, target), track: track).Exists) Figure.Queue(target, loop: true, track);
        else Figure.Play(target, loop: true, track);
    }

    /// <summary>Plays a clip once, and then finds back to the one that looped.</summary>
    public void PlayOneShot(string oneShot)
    {
        Figure.Play(oneShot);
        Figure.Queue(TryGetTransition(oneShot, TargetAnimation));
        Figure.Queue(TargetAnimation, loop: true);
    }

    public string? TryGetTransition(string from, string to) => transitions.GetValueOrDefault(from)?.GetValueOrDefault(to);

    /// <summary>Faces the side of the sign; 0 keeps the side.</summary>
    public void SetFlip(float horizontal) => Figure.FacesLeft = horizontal == 0 ? Figure.FacesLeft : horizontal < 0;

    protected override IEnumerable<string> Check() =>
        Figure.Lacks([.. statesAndAnimations.Values, .. transitions.Values.SelectMany(ways => ways.Values)]);
}
