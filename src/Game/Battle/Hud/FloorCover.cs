namespace Gildrun.Battle.Hud;

/// <summary>Lies over the whole battle while the next floor is built behind it, and names that floor.</summary>
public sealed class FloorCover : Component
{
    const float CoverSeconds = 0.5f, LiftSeconds = 0.1f;

    [Child] Group m_Cover = null!;
    [Child] Label m_Floor = null!;
    [Child] SceneObject m_BossSign = null!;

    public void Cover(int floor, bool isBossFloor)
    {
        m_Floor.SetTerm("Endless/floor_number", floor);
        m_BossSign.SetActive(isBossFloor);
        m_Cover.Opacity = 0;
        m_Cover.Show();
        m_Cover.FadeTo(1, CoverSeconds).InRealTime();
    }

    public void Lift() => m_Cover.FadeTo(0, LiftSeconds).InRealTime().Then(m_Cover.Hide);
}
