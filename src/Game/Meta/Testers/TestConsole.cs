using Gildrun.Core;

namespace Gildrun.Meta.Testers;

/// <summary>The last lines of the log, on the screen while the game runs.</summary>
public sealed class TestConsole : Component
{
    [Child] RecyclingList m_Lines = null!;

    int m_Seen = -1;

    protected override void OnFrame()
    {
        if (m_Seen == LogTail.Count) return;

        m_Seen = LogTail.Count;
        m_Lines.SetItems(LogTail.Read(), (Label label, string line) => label.Text = Markup.Neutral(line));
    }
}
