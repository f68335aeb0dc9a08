using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.People;

/// <summary>What one player gets to see of another, made-up or real: never his addresses, sign-in, invitation code or game data.</summary>
static class PublicView
{
    const int GameIdLength = 8;

    /// <summary>The members of a loadout.</summary>
    public static readonly string[] GearSlots = ["weapon", "helmet", "gloves", "armor", "belt", "boots"];

    public static readonly string[] StoneSlots =
        ["atk_alchemy_1", "atk_alchemy_2", "atk_alchemy_3", "hp_alchemy_1", "hp_alchemy_2", "hp_alchemy_3"];

    /// <summary>The id that players tell one another. It does not give away the invitation code.</summary>
    public static string GameIdOf(string uid) => Accounts.Digest($"game id of {uid}")[..GameIdLength];

    /// <summary>A number for lists that ask for one; the same again after the server's file was lost.</summary>
    public static int NumberOf(string uid) => Convert.ToInt32(GameIdOf(uid)[..7], 16);

    public static JsonObject Of(Person person) => Player(person.Uid, person.GameId, person.Name, person.Avatar);

    public static JsonObject Of(Account account) => Player(account.Uid, account.GameId, account.Name, account.Avatar);

    public static JsonObject Of(ShownEntry entry) => Player(entry.Uid, GameIdOf(entry.Uid), entry.Name, entry.Avatar);

    /// <summary>A profile as the friends' and the clans' screens read it.</summary>
    public static JsonObject ProfileOf(Person person) => Profile(Of(person), person.Team);

    public static JsonObject Profile(JsonObject player, Team team)
    {
        string owner = player.Text("uid");
        var heroes = team.Heroes.Select(hero => Row(owner, hero, "hero_name_code", "evolve")).ToList();
        return new JsonObject
        {
            ["player"] = player,
            ["playerCurrentHero"] = heroes[0].DeepClone(),
            ["playerHeros"] = heroes.ToJsonArray(),
            ["playerEquipmentItems"] = team.Gear.Select(piece => Row(owner, piece, "e_name_code", "rarity")).ToJsonArray(),
            ["playerEquipment"] = Worn(owner, team),
            ["playerUpgrades"] = team.Talents.Select(talent => new JsonObject
            {
                ["uid"] = talent.Name,
                ["playerUid"] = owner,
                ["upgrade_name"] = talent.Name,
                ["level"] = talent.Level,
            }).ToJsonArray(),
            ["playerAlchemyStoneItem"] = team.Stones.Select(stone => Row(owner, stone, "e_name_code", "rarity")).ToJsonArray(),
        };
    }

    // A thing's name serves as its id, since nobody of the town has two of a kind.
    static JsonObject Row(string owner, Owned thing, string name, string rarity) => new()
    {
        ["uid"] = thing.Name,
        ["playerUid"] = owner,
        [name] = thing.Name,
        ["level"] = thing.Level,
        [rarity] = thing.Rarity,
    };

    static JsonObject Worn(string owner, Team team)
    {
        var worn = new JsonObject { ["uid"] = owner, ["playerUid"] = owner };
        foreach (var (slot, thing) in GearSlots.Zip(team.Gear).Concat(StoneSlots.Zip(team.Stones))) worn[slot] = thing.Name;
        return worn;
    }

    static JsonObject Player(string uid, string gameId, string name, string avatar) =>
        new() { ["uid"] = uid, ["game_id"] = gameId, ["username"] = name, ["avatar"] = avatar };
}
