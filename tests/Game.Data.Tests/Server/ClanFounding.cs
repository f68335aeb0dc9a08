namespace Gildrun.Tests;

/// <summary>What a game sends to found a clan.</summary>
static class ClanFounding
{
    public static object Of(string name, int askFirst = 0, int level = 0, string emblem = "clan_icon_bear") => new
    {
        clan_name = name,
        clan_desc = "",
        request_type = askFirst,
        request_level = level,
        create_fee = 200,
        clan_avatar_namecode = emblem,
    };
}
