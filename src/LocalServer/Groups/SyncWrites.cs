using Gildrun.LocalServer.Storage;
using SQLite;

namespace Gildrun.LocalServer.Groups;

/// <summary>Keeps the records that devices upload. Any write may come again after a lost reply, and then changes nothing.</summary>
static class SyncWrites
{
    public const string GameData = "game_data";
    public const string RedeemedCodes = "gift_codes";

    /// <summary>The member of a login's answer that tells a device of <see cref="ApplyTogether"/>.</summary>
    public const string TakesTogether = "takes_together";

    // A kind is named like the member in which it is downloaded.
    public const string Loadout = "player_equipment";
    public const string Snapshot = "player_equipment_data";
    public const string Heroes = "player_heros";
    public const string Items = "equipment_items";
    public const string Stones = "player_alchemy_stone_item";
    const string Pets = "player_pet_items";
    public const string Talents = "player_upgrades";
    const string Stamina = "player_staminas";

    static readonly string[] s_Single = [GameData, Loadout, Snapshot], s_Lists = [Heroes, Items, Stones, Pets, Talents, Stamina];

    /// <summary>The kinds that make up a device's save.</summary>
    public static string[] Downloaded { get; } = [.. s_Single, .. s_Lists];

    /// <summary>Of each kind that no device downloads, such as the receipts of the shop.</summary>
    const int ReceiptsKept = 300;

    static readonly Dictionary<string, Action<Call>> s_Writes = new()
    {
        ["/v2/game_data/update_game_data"] = KeepGameData,
        ["/v2/hero/update_player_equipment"] = Replace(Loadout),
        ["/v2/hero/update_hero"] = Keep(Heroes),
        ["/v2/upgrade/add_player_upgrade"] = Keep(Talents),
        ["/v2/equipment/add_equipment_item"] = Keep(Items),
        ["/v2/equipment/delete_item"] = Delete(Items),
        ["/v2/alchemy_stone/add_alchemy_stone_item"] = Keep(Stones),
        ["/v2/alchemy_stone/delete_alchemy_stone_item"] = Delete(Stones),
        ["/v2/pet/add_pet_item"] = Keep(Pets),
        ["/v2/pet/delete_pet_item"] = Delete(Pets),
        ["/v2/stamina/update_stamina"] = Keep(Stamina),
        ["/v2/shop/add_shop_item"] = Keep("shop_items"),
        ["/v2/offer/add_offer_item"] = Keep("offers"),
        ["/v2/purchase/update_purchase"] = PurchaseGifts.Keep,
        ["/v2/giftcode/update_player_giftcode"] = Keep(RedeemedCodes, "name_code"),
    };

    public static Route[] Routes { get; } =
    [
        .. s_Writes.Select(write => Write(write.Key, write.Value)),

        // Never with others: each small change of a team writes all of it anew, and one request could bring thousands.
        Write("/v2/equip/update_data", KeepSnapshot),
        Route.Post("/v2/player/update_together", ApplyTogether, Access.Hashed),
    ];

    /// <summary>All that a device needs to carry on with a player's game.</summary>
    public static JsonObject Progress(Shelf records)
    {
        var progress = new JsonObject();
        foreach (string kind in s_Single) progress[kind] = records.Get(kind);
        foreach (string kind in s_Lists) progress[kind] = records.All(kind).ToJsonArray();
        return progress;
    }

    /// <summary>A path that takes a change from a device, and answers nothing but that it is kept.</summary>
    public static Route Write(string path, Action<Call> write) => Route.Post(path, call => Apply(call, write), Access.Hashed);

    static Reply Apply(Call call, Action<Call> write)
    {
        if (IsOfAnother(call)) return Reply.Refuse(Refusal.NotAllowed);

        write(call);
        call.Store.Accounts.NoteWrite(call.Session);
        return Reply.Ok();
    }

    static bool IsOfAnother(Call call) => call.Body.Text("playerUid") is { Length: > 0 } owner && owner != call.Account.Uid;

    /// <summary>
    /// Carries out changes that belong together, each as if it had come by itself: all of them, or none. Then the answer names those that
    /// cannot be kept.
    /// </summary>
    static Reply ApplyTogether(Call call)
    {
        if (call.Body["changes"] is not JsonArray changes) throw new BadRequestException("No changes");

        var refused = new JsonArray();
        var reply = call.Store.Try(() =>
        {
            for (int place = 0; place < changes.Count; place++)
            {
                if (!TryApply(call, changes[place])) refused.Add(place);
            }
            if (refused.Count > 0) throw new RefusedException((int)Refusal.NotAllowed);

            call.Store.Accounts.NoteWrite(call.Session);
            return Reply.Ok();
        });
        return refused.Count == 0 ? reply : Reply.Refuse(Refusal.NotAllowed, new JsonObject { ["refused"] = refused });
    }

    static bool TryApply(Call call, JsonNode? change)
    {
        try
        {
            if (!s_Writes.TryGetValue(change.Text("path"), out var write)) return false;

            call.TurnTo($"{change?["body"]}");
            if (IsOfAnother(call)) return false;

            write(call);
            return true;
        }
        catch (Exception failure) when (failure is not SQLiteException)
        {
            // Whatever is wrong with one change holds up no other for good; sent by itself, it gets its own answer.
            return false;
        }
    }

    static Action<Call> Replace(string kind) => call => Put(call, kind, "", call.Body);

    static void KeepGameData(Call call)
    {
        if (call.Body["data"] is not (null or JsonObject)) throw new BadRequestException("The game's data is no object");

        Put(call, GameData, "", call.Body);
        call.Account.NoteProgress(call.Body);
        call.Store.Accounts.Save(call.Account);
    }

    /// <summary>One record for each key; one that brings no key is known by its content.</summary>
    static Action<Call> Keep(string kind, string keyMember = "uid") => call =>
    {
        string key = call.Body.Text(keyMember);
        Put(call, kind, key.Length > 0 ? key : Accounts.Digest(call.Request.Body), call.Body);
    };

    static void Put(Call call, string kind, string key, JsonNode record)
    {
        long growth = call.Records.Put(kind, key, record);
        if (!Downloaded.Contains(kind)) call.Records.KeepNewest(kind, ReceiptsKept);
        else if (growth > 0) TakeRoom(call, growth);
    }

    static void TakeRoom(Call call, long growth)
    {
        call.Room ??= call.Records.RoomIn(Downloaded) + growth;
        if (call.Room < growth) throw new BadRequestException("The player's progress is too large");
        call.Room -= growth;
    }

    /// <summary>Heroes, talents and the like have no path of their own to go by, and may be named along with the items.</summary>
    static Action<Call> Delete(string kind) => call =>
    {
        call.Body.Texts("item_list").ForEach(uid => call.Records.Remove(kind, uid));
        foreach (string other in s_Lists.Where(call.Body.ContainsKey))
            call.Body.Texts(other).ForEach(uid => call.Records.Remove(other, uid));
    };

    /// <summary>A whole snapshot names the player's level; any other brings only the lists that changed.</summary>
    static void KeepSnapshot(Call call)
    {
        var snapshot = call.Body.ContainsKey("level") ? [] : call.Records.Get(Snapshot)?.AsObject() ?? [];
        foreach (var (name, value) in call.Body) snapshot[name] = value?.DeepClone();
        if (snapshot.ToJsonString().Length > GameServer.LargestBody) throw new BadRequestException("The snapshot is too large");
        Put(call, Snapshot, "", snapshot);
        call.Account.HasTeam = ArenaTeam.IsUsable(snapshot);
        call.Store.Accounts.Save(call.Account);
    }
}
