using Gildrun.Core;

namespace Gildrun.Meta.Testers;

/// <summary>The last lines of the log, on the screen while the game runs.</summary>
public sealed class TestConsole : Component
{
    const float Faint = 0.6f;

    [Child] RecyclingList m_Lines = null!;

    int m_Seen = -1;

    /// <summary>Has it only be read, so that the game below can be played.</summary>
    public void LetThrough(bool isLet)
    {
        var group = Object.GetOrAdd<Group>();
        group.TakesPointer = !isLet;
        group.Opacity = isLet ? Faint : 1;
    }

    protected override void OnFrame()
    {
        if (m_Seen == LogTail.Count) return;

        m_Seen = LogTail.Count;
        m_Lines.SetItems(LogTail.Read(), (Label label, string line) => label.Text = Markup.Neutral(line));
    }
}
