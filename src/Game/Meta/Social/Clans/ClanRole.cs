using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Meta.Social;

/// <summary>What somebody is in a clan. The numbers are the server's.</summary>
public enum ClanRole { Member, Leader, SubLeader }

/// <summary>How hard a clan's expedition is. The numbers are the server's.</summary>
public enum ClanDifficulty { Easy = 1, Normal, Hard }

/// <summary>Reads the roles out of the server's records.</summary>
public static class ClanRoles
{
    const int HighestLevel = 200;

    public static ClanRole RoleOf(ClanMember member) => (ClanRole)member.role switch
    {
        ClanRole.Leader => ClanRole.Leader,
        ClanRole.SubLeader => ClanRole.SubLeader,
        _ => ClanRole.Member,
    };

    /// <summary>
    /// For a refused change to a member: he has gone meanwhile, or is something else, and the lists that show him load anew. It leaves the error to
    /// be shown.
    /// </summary>
    public static bool LookAgain(BaseResponse? refusal)
    {
        Messages.Post(NotificationKey.OnClanUpdateMember);
        return false;
    }

    /// <summary>What a player has typed as the least level for joining.</summary>
    public static int ReadLevel(string text) => int.TryParse(text, out int level) ? Math.Clamp(level, 0, HighestLevel) : 0;

    /// <summary>The player's own role; null for whom the clan does not list.</summary>
    public static ClanRole? OwnRole(GetClanDetailData clan)
    {
        string own = DBHelper.GetPlayerId();
        if (clan.clanAdmin?.player_uid == own) return ClanRole.Leader;
        return clan.clanMembers.Find(member => member.player_uid == own) is { } member ? RoleOf(member) : null;
    }
}
