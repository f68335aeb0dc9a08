namespace Gildrun.Net.Endless;

/// <summary>The team that a player entered for an endless season.</summary>
public sealed class EndlessUserInfoData
{
    public int id;
    public List<EndlessHeroInfo> team_formation = [];
    public EndlessWeaponInfo? weapon;
    public string playerUid = "";
    public int season_id;
    public bool is_received_gift;
    public DateTime createdAt;
    public DateTime updatedAt;
}
