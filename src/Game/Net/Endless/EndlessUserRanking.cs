namespace Gildrun.Net.Endless;

/// <summary>One player's best endless run of a season.</summary>
public sealed class EndlessUserRanking
{
    public int id;
    public int player_endless_mode_id;
    public int floor;
    public float time_play;
    public List<EndlessHeroInfo> team_formation = [];
    public EndlessWeaponInfo? weapon;
    public string playerUid = "";
    public string username = "";
    public string avatar = "";
    public string email = "";
    public int season_id;

    /// <summary>The place, as decimal text.</summary>
    public string ranking = "";
}
