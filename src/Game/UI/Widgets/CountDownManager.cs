namespace Gildrun.UI;

/// <summary>Counts whole real seconds down in a label, between two messages that may be empty, and then hides.</summary>
public sealed class CountDownManager : Component
{
    [Child] Label txtCountDown = null!;

    public void StartCountDown(int countDownTimeInSeconds, string startMessage, string endMessage, Action? onDone)
    {
        Object.Show();
        StopRoutines();
        var numbers = Enumerable.Range(1, Math.Max(0, countDownTimeInSeconds)).Reverse().Select(number => $"{number}");
        Run(ICount([startMessage, .. numbers, endMessage], onDone));
    }

    IEnumerator<Wait> ICount(string[] texts, Action? onDone)
    {
        foreach (string text in texts.Where(text => text != ""))
        {
            txtCountDown.Text = text;
            yield return Wait.RealSeconds(1);
        }
        Object.Hide();
        onDone?.Invoke();
    }
}
