namespace Gildrun.Meta.Home;

/// <summary>Names a thing, with what each of two games has of it on its own side.</summary>
public sealed class GameDifferenceRow : Component
{
    [Child] Label m_OwnAmount = null!;
    [Child] Label m_Thing = null!;
    [Child] Label m_TheirAmount = null!;

    public void Show(GameDifference difference)
    {
        m_OwnAmount.Text = difference.Own;
        m_Thing.Text = difference.Name;
        m_TheirAmount.Text = difference.Theirs;
    }
}
