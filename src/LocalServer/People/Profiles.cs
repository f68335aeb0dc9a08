using Gildrun.LocalServer.Groups;
using Gildrun.LocalServer.Storage;

namespace Gildrun.LocalServer.People;

/// <summary>
/// The profile that anybody may open of anybody: a player's is made of what he uploaded, as <see cref="PublicView"/> makes the people's.
/// </summary>
static class Profiles
{
    const int LongestValue = 100;

    /// <summary>Null for an id that nobody has.</summary>
    public static JsonObject? Of(Store store, string uid, DateTime now)
    {
        if (Town.Find(uid, now) is { } person) return PublicView.ProfileOf(person);
        return store.Accounts.Find(uid) is { } account ? Of(account, store.ShelfOf(uid)) : null;
    }

    // Only what is worn, and only the members that a profile shows: the rest is nobody's business.
    static JsonObject Of(Account account, Shelf records)
    {
        var worn = records.Get(SyncWrites.Loadout);
        var heroes = records.All(SyncWrites.Heroes)
            .Select(hero => Row(account, hero, "hero_name_code", "level", "evolve", "current_skin")).ToList();
        var talents = records.All(SyncWrites.Talents).Select(talent => Row(account, talent, "upgrade_name", "level"));
        string played = $"{Shown(records.Get(SyncWrites.GameData)?["data"], "current_hero")}";
        return new JsonObject
        {
            ["player"] = PublicView.Of(account),
            ["playerCurrentHero"] = heroes.Find(hero => hero.Text("uid") == played)?.DeepClone(),
            ["playerHeros"] = heroes.ToJsonArray(),
            ["playerEquipmentItems"] = Worn(PublicView.GearSlots, SyncWrites.Items),
            ["playerEquipment"] = Row(account, worn, [.. PublicView.GearSlots, .. PublicView.StoneSlots]),
            ["playerUpgrades"] = talents.ToJsonArray(),
            ["playerAlchemyStoneItem"] = Worn(PublicView.StoneSlots, SyncWrites.Stones),
        };

        JsonArray Worn(string[] slots, string kind) => slots.Select(slot => records.Get(kind, $"{Shown(worn, slot)}"))
            .Where(item => item is not null).Select(item => Row(account, item, "e_name_code", "level", "rarity")).ToJsonArray();
    }

    static JsonObject Row(Account owner, JsonNode? record, params string[] members)
    {
        var row = new JsonObject { ["uid"] = $"{Shown(record, "uid")}", ["playerUid"] = owner.Uid };
        foreach (string member in members)
        {
            if (Shown(record, member) is { } value) row[member] = value.DeepClone();
        }
        return row;
    }

    /// <summary>Null for what no sound game uploads: it must not close the profile to others.</summary>
    static JsonValue? Shown(JsonNode? record, string member) =>
        (record as JsonObject)?[member] is JsonValue value && value.ToString().Length <= LongestValue ? value : null;
}
