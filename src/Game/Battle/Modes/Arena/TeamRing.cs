using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Modes;

/// <summary>Lies under a duellist, his pet, his helper or his shot, in the colour of their side.</summary>
public sealed class TeamRing : Component
{
    const string Folder = "Prefabs/Gameplay/Arena/";
    const float GroundOpacity = 0.28f;

    public static readonly Color Blue = Color.FromHex(0x2f8cff), Red = Color.FromHex(0xff4050);

    [Child] Ring m_Edge = null!;
    [Child] Ring m_Ground = null!;

    /// <summary>Shows whose side somebody is on; one from a pool may have been on the other.</summary>
    public static void PutUnder(SceneObject fighter, PlayTeam team) => Put(fighter, "TeamRing", team);

    /// <summary>Both sides throw the same things, so a shot has to tell whom it hurts.</summary>
    public static void PutAround(SceneObject shot, PlayTeam team) => Put(shot, "ShotRing", team);

    static void Put(SceneObject owner, string template, PlayTeam team)
    {
        var ring = owner.GetInChildren<TeamRing>() ?? Template.Load(Folder + template)?.Instantiate<TeamRing>(owner);
        ring?.SetTeam(team);
    }

    void SetTeam(PlayTeam team)
    {
        m_Edge.Color = team == PlayTeam.Team_A ? Blue : Red;
        m_Ground.Color = m_Edge.Color.WithAlpha(GroundOpacity);
    }
}
