using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Modes;

/// <summary>Lies under a duellist or his pet, in the colour of their side.</summary>
public sealed class TeamRing : Component
{
    const float GroundOpacity = 0.28f;

    public static readonly Color Blue = Color.FromHex(0x2f8cff), Red = Color.FromHex(0xff4050);

    [Child] Ring m_Edge = null!;
    [Child] Ring m_Ground = null!;

    public void SetTeam(PlayTeam team)
    {
        m_Edge.Color = team == PlayTeam.Team_A ? Blue : Red;
        m_Ground.Color = m_Edge.Color.WithAlpha(GroundOpacity);
    }
}
