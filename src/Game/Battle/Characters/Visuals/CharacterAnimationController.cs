namespace Gildrun.Battle.Characters;

/// <summary>Plays the figure on its object state by state, each called like its clip, and acts on the events of the clips.</summary>
[Requires(typeof(Figure))]
public sealed class CharacterAnimationController : Component
{
    readonly Dictionary<string, Action> actionAnimation = [];

    /// <summary>The state that was last played.</summary>
    public string currentState { get; private set; } = "";

    Figure Figure => field ??= Object.GetOrAdd<Figure>();

    /// <summary>A state that already plays goes on, in whatever letter case it is asked for.</summary>
    public void PlayAnim(string newState)
    {
        if (!newState.Equals(currentState, StringComparison.OrdinalIgnoreCase)) ResetAnimationState(newState);
    }

    /// <summary>Plays a state from its start, also in the middle of it.</summary>
    public void ResetAnimationState(string newState)
    {
        currentState = newState;
        Figure.Play(newState, loop: Figure.Data?.FindClip(newState) is { Loops: true });
    }

    /// <summary>Plays a state once; over when it has played through or has had to make way for another.</summary>
    public IEnumerator<Wait> PlayAttackAnimationTillEnd(string newState)
    {
        currentState = newState;
        var play = Figure.Play(newState);
        while (play.IsRunning) yield return Wait.NextFrame;
    }

    /// <summary>What to do whenever a clip passes the event of that name; it takes the place of what was to be done before.</summary>
    public void AddAction(string animName, Action action) => actionAnimation[animName] = action;

    public void InvokeAction(string animName) => actionAnimation.GetValueOrDefault(animName)?.Invoke();

    protected override void OnCreate() => Figure.Happened += (_, name) => InvokeAction(name);
}
