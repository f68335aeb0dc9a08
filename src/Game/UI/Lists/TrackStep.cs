namespace Gildrun.UI;

/// <summary>A rung of a ladder: its number, lit when it is reached, and a tick when it is taken.</summary>
[Requires(typeof(Image))]
public sealed class TrackStep : Component
{
    [Child] SceneObject m_Check = null!;
    [Child] Label m_Number = null!;

    public void Show(long number, ClaimState state)
    {
        string look = state switch { ClaimState.Taken => "done", ClaimState.Ready => "next", _ => "off" };
        Object.GetOrAdd<Image>().Picture = Assets.Load<Picture>($"Controls/step/{look}");
        m_Check.SetActive(state == ClaimState.Taken);
        m_Number.Text = state == ClaimState.Taken ? "" : $"{number}";
    }
}
