using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Modes;

/// <summary>Lies under a duellist, his pet or his helper, in the colour of their side.</summary>
public sealed class TeamRing : Component
{
    const string Prefab = "Prefabs/Gameplay/Arena/TeamRing";
    const float GroundOpacity = 0.28f;

    public static readonly Color Blue = Color.FromHex(0x2f8cff), Red = Color.FromHex(0xff4050);

    [Child] Ring m_Edge = null!;
    [Child] Ring m_Ground = null!;

    /// <summary>Shows whose side somebody is on; one from a pool may have been on the other.</summary>
    public static void PutUnder(SceneObject fighter, PlayTeam team)
    {
        var ring = fighter.GetInChildren<TeamRing>() ?? Template.Load(Prefab)?.Instantiate<TeamRing>(fighter);
        ring?.SetTeam(team);
    }

    void SetTeam(PlayTeam team)
    {
        m_Edge.Color = team == PlayTeam.Team_A ? Blue : Red;
        m_Ground.Color = m_Edge.Color.WithAlpha(GroundOpacity);
    }
}
