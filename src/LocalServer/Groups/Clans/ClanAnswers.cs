/*
 * Turns clans and their members into the JSON that clients read. Live clans and found ones both
 * end in Write, so a clan has the same fields whichever way it was reached; WithMembers joins that
 * page with the rows of its members and its leader. Nothing is stored or changed here.
 */
using Gildrun.LocalServer.People;

namespace Gildrun.LocalServer.Groups;

/// <summary>How clans, members and applicants are written to clients.</summary>
static class ClanAnswers
{
    /// <summary>A clan's public page.</summary>
    /// <param name="canFight">Whether the one who asks may fight for it now.</param>
    public static JsonObject Describe(LiveClan clan, bool canFight = false)
    {
        int level = clan.Level;
        return Write(clan.Row, level, clan.Members.Count, clan.Exp, clan.Medals, canFight);
    }

    /// <summary>
    /// Exp and medals come straight from the stored row here, whereas a live clan supplies its own
    /// figures.
    /// </summary>
    public static JsonObject Describe(FoundClan found) =>
        Write(found.Row, found.Level, found.Members, found.Row.Exp, found.Row.Medals, canFight: false);

    /// <summary>
    /// The leader appears twice, among the members and as clanAdmin, which is null while the clan
    /// has none.
    /// </summary>
    public static JsonObject WithMembers(LiveClan clan, bool canFight = false) => new()
    {
        ["clan"] = Describe(clan, canFight),
        ["clanMembers"] = Describe(clan.Members),
        ["clanAdmin"] = clan.Leader is { } leader ? Describe(leader) : null,
    };

    public static JsonArray Describe(IEnumerable<Fellow> members) => members.Select(Describe).ToJsonArray();

    /// <summary>
    /// The day of joining also fills createdAt and updatedAt, so a later change of role does not
    /// show there. Medals are sent as text, exp as a number.
    /// </summary>
    public static JsonObject Describe(Fellow member) => new()
    {
        ["id"] = PublicView.NumberOf(member.Uid),
        ["clan_id"] = member.Row.ClanId,
        ["player_uid"] = member.Uid,
        ["game_id"] = PublicView.GameIdOf(member.Uid),
        ["username"] = member.Name,
        ["avatar"] = member.Avatar,
        ["level"] = member.Level,
        ["role"] = (int)member.Role,
        ["status"] = 1,
        ["clan_member_exp"] = member.Exp,
        ["day_joined"] = member.Row.Joined,
        ["total_medal_sum"] = $"{member.Medals}",
        ["createdAt"] = member.Row.Joined,
        ["updatedAt"] = member.Row.Joined,
    };

    /// <summary>
    /// A town clan's id is its place in Clans.All counted from 1: id 3 takes the motto at index 2,
    /// so reordering that list would give clans the wrong mottos. Other clans get an empty one.
    /// </summary>
    static JsonObject Write(Storage.ClanRow row, int level, int members, long exp, long medals, bool canFight) => new()
    {
        ["id"] = row.Id,
        ["clan_name"] = row.Name,
        ["clan_max_member"] = LiveClan.MostMembers,
        ["clan_current_member"] = members,
        ["clan_level"] = level,
        ["clan_exp"] = exp,
        ["clan_avatar_namecode"] = row.Emblem,
        ["clan_desc"] = row.Desc,
        ["clan_desc_term"] = LiveClan.IsOfTown(row.Id) ? Clans.All[row.Id - 1].Motto : "",
        ["request_type"] = row.AsksFirst ? 1 : 0,
        ["request_level"] = row.RequestLevel,
        ["create_fee"] = row.Fee,
        ["can_play_challenge"] = canFight ? 1 : 0,
        ["total_medal_clan_sum"] = $"{medals}",
        ["clan_avatar_frame_namecode"] = GameTables.ClanFrame(level),
        ["createdAt"] = row.Founded,
        ["updatedAt"] = row.Changed,
    };
}
