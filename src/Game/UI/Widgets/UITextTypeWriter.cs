namespace Gildrun.UI;

/// <summary>Has its label type its text letter by letter, with a breath after commas and full stops.</summary>
[Requires(typeof(Label))]
public sealed class UITextTypeWriter : Component
{
    public bool playOnAwake;
    public float delayToStart;
    public float delayBetweenChars = 0.125f;
    public float delayAfterPunctuation = 0.5f;
    public bool InRealTime;
    public Action? OnFinishTextCallback;

    Label Label => Object.GetOrAdd<Label>();

    /// <summary>The whole text takes its place at once, so that no word jumps to the next line half typed.</summary>
    public void ChangeText(string textContent, float delay = 0)
    {
        StopRoutines();
        Label.Text = textContent;
        Label.VisibleLetters = 0;
        Run(IType(textContent, delay));
    }

    protected override void OnStart()
    {
        if (playOnAwake) ChangeText(Label.Text, delayToStart);
    }

    IEnumerator<Wait> IType(string story, float delay)
    {
        yield return Pause(delay);
        for (int index = 0; index < story.Length; index++)
        {
            bool breathes = index > 0 && story[index - 1] is ',' or '.';
            if (breathes) yield return Pause(delayAfterPunctuation);
            Label.VisibleLetters = index + 1;
            yield return Pause(breathes ? delayAfterPunctuation : delayBetweenChars);
        }
        Label.VisibleLetters = int.MaxValue;
        OnFinishTextCallback?.Invoke();
    }

    Wait Pause(float seconds) => InRealTime ? Wait.RealSeconds(seconds) : Wait.Seconds(seconds);
}
