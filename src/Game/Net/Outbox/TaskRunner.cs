using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.Startup;
using static Gildrun.Net.TaskConstant;

namespace Gildrun.Net;

/// <summary>Sends one row of the outbox, and reports once whether it is done with.</summary>
static class TaskRunner
{
    /// <summary>What a row with a new name also notes, and no server is sent.</summary>
    public const string FormerName = "former_name";

    const string SnapshotPath = "/v2/equip/update_data";

    /// <summary>Where each row goes. With a way to find its record it sends that as it is now; otherwise its own text.</summary>
    static readonly Dictionary<string, (string Path, Func<string, object?>? Find)> s_Writes = new()
    {
        [TASK_UPDATE_GAME_DATA] = ("/v2/game_data/update_game_data", _ => DBHelper.GetGameDataForServer()),
        [TASK_UPDATE_HERO_ID] = ("/v2/hero/update_hero", DBHelper.GetDBPlayerHeroById),
        [TASK_UPDATE_PLAYER_UPGRADE] = ("/v2/upgrade/add_player_upgrade", DBHelper.GetPlayerUpgrade),
        [TASK_UPDATE_PLAYER_EQUIPMENT] = ("/v2/hero/update_player_equipment", _ => DBHelper.GetPlayerEquipment()),
        [TASK_UPDATE_PLAYER_EQUIPMENT_CACHE] = (SnapshotPath, _ => DBHelper.GetPlayerEquipData()),
        [TASK_ADD_PLAYER_EQUIPMENT_ITEM] = ("/v2/equipment/add_equipment_item", DBHelper.GetDBPlayerEquipmentFromDB),
        [TASK_ADD_PLAYER_ALCHEMY_STONE_ITEM] = ("/v2/alchemy_stone/add_alchemy_stone_item", DBHelper.GetDBPlayerAlchemyFromDB),
        [TASK_ADD_PLAYER_PET_ITEM] = ("/v2/pet/add_pet_item", DBHelper.GetItemById<DBPlayerPetItem>),
        [TASK_DELETE_PLAYER_EQUIPMENT_ITEM] = ("/v2/equipment/delete_item", null),
        [TASK_DELETE_PLAYER_ALCHEMY_STONE_ITEM] = ("/v2/alchemy_stone/delete_alchemy_stone_item", null),
        [TASK_DELETE_PLAYER_PET_ITEM] = ("/v2/pet/delete_pet_item", null),
        [TASK_UPDATE_PLAYER_DATA] = (APIHelper.UpdatePlayerPath, data => FieldsOf(data)?.Where(field => field.Key != FormerName).ToDictionary()),
        [TASK_UPDATE_PLAYER_DATA_PVP] = (SnapshotPath, null),
        [TASK_ADD_SHOP_ITEM] = ("/v2/shop/add_shop_item", null),
        [TASK_ADD_OFFER_ITEM] = ("/v2/offer/add_offer_item", null),
        [TASK_UPDATE_PLAYER_GIFT_CODE] = ("/v2/giftcode/update_player_giftcode", null),
        [TASK_UPDATE_STAMINA] = ("/v2/stamina/update_stamina", null),
        [TASK_UPDATE_PURCHASE_REWARD] = ("/v2/purchase/update_purchase", null),
        [TASK_UPDATE_ENDLESS_SCORE] = ("/v2/endless/record_endless", null),
        [TASK_CREATE_ENDLESS_MATCH] = (APIHelper.EndlessMatchPath, null),
    };

    /// <summary>The writes that change nothing of what another device would go on with.</summary>
    static readonly string[] s_Others =
    [
        TASK_UPDATE_PLAYER_DATA, TASK_UPDATE_PLAYER_DATA_PVP, TASK_UPDATE_PLAYER_EQUIPMENT_CACHE, TASK_UPDATE_ENDLESS_SCORE,
        TASK_CREATE_ENDLESS_MATCH,
    ];

    public static bool IsOfSave(DBUpdateTask row) => s_Writes.ContainsKey(row.name_code) && !s_Others.Contains(row.name_code);

    /// <summary>A row that can never be sent, since its name is unknown or its record is gone, is done with too.</summary>
    public static async Task<bool> Run(DBUpdateTask row)
    {
        if (row.name_code == TASK_CREATE_PLAYER) return await CreatePlayer();
        string token = APIHelper.GetPlayerToken();
        if (row.name_code == TASK_LATE_WRITE) return token.Length > 0 && await (Json.Read<LateWrite>(row.data) ?? new()).Send(token);
        if (!s_Writes.ContainsKey(row.name_code))
        {
            Log.Warning($"Nothing sends \"{row.name_code}\": its row is passed over");
            return true;
        }

        if (token.Length == 0) return false;
        if (TextOf(row) is not { } body) return true;

        return row.name_code == TASK_UPDATE_GAME_DATA ? await SendState(token, Deliver) : await Deliver();

        async Task<bool> Deliver()
        {
            var (ok, answer) = await Post<BaseResponse>(token, PathOf(row), body);
            if (answer?.error_code != ErrorCode.USERNAME_EXIST) return ok;

            TakeNameBack(row);
            return true;
        }
    }

    // With its row, or a game that ends just then would get the price back once more.
    static void TakeNameBack(DBUpdateTask row) => DBHelper.Together(() =>
    {
        UpdateTaskMgr.SetTaskComplete(row);
        if (FieldsOf(row.data) is { } fields && fields.TryGetValue(FormerName, out string? former))
            OfflineLogic.TakeNameBack(fields["username"], former);
    });

    static Dictionary<string, string>? FieldsOf(string data) => Json.Read<Dictionary<string, string>>(data);

    /// <summary>What the row sends now, or null when its record is gone.</summary>
    public static string? TextOf(DBUpdateTask row)
    {
        var find = s_Writes.GetValueOrDefault(row.name_code).Find;
        if (find is null) return row.data;
        return find(row.data) is { } record ? Json.Write(record) : null;
    }

    public static string PathOf(DBUpdateTask row) => s_Writes[row.name_code].Path;

    public static async Task<(bool ok, T? answer)> Post<T>(string token, string path, string body) where T : BaseResponse
    {
        var (ok, code, answer) = await APIService.Awaited<T>(done => APIService.V2_BaseUpdate(token, path, body, done));
        UpdateTaskMgr.getInstance().LearnFrom(code);
        return (ok, answer);
    }

    /// <summary>Sends a request that holds the state as it is now, and notes when the server has it.</summary>
    public static async Task<bool> SendState(string token, Func<Task<bool>> deliver)
    {
        long revision = DBHelper.State.revision;

        // Else a lost log would leave the device behind the server, and cost it what is still queued.
        await DBService.getInstance().FoldLog();
        bool ok = await deliver();
        if (ok && token == APIHelper.GetPlayerToken()) DBHelper.ConfirmState(revision);
        return ok;
    }

    static async Task<bool> CreatePlayer()
    {
        if (DBHelper.GetPlayer() is not { } guest) return true;

        var data = Describe(guest);
        var (ok, _, response) = await APIService.Awaited<V2_CreatePlayerResponse>(done => APIService.V2_CreatePlayer(data, done));

        // A sign-in or a new guest may have replaced the player meanwhile, and must keep its own token.
        if (!ok || response?.data is not { token.Length: > 0 } account || DBHelper.GetPlayerId() != guest.uid) return false;

        // The token's id decides which save is read, so another one would make the guest's game vanish.
        if (APIHelper.PlayerIdOf(account.token) != guest.uid)
        {
            Log.ErrorOnce("The server registered the guest under another id");
            return false;
        }

        APIHelper.SetPlayerToken(account.token);
        JointWrite.IsTaken = account.takes_together;
        // A server that registers a player without a token has nothing of his to lose.
        SaveComparison.Settle();
        APIHelper.KeepPlayer(account.player);
        return true;
    }

    static CreatePlayerData Describe(DBPlayer guest) => new()
    {
        uid = guest.uid,
        name = guest.username,
        email = guest.email,
        auth_id = guest.auth_id,
        avatar = guest.avatar,
        country_code = ApplicationManager.GetCountryCode(),
        config_set_name = APIHelper.CONFIG_SET_NAME,
        os_type = MyUtils.GetCurrentRuntimePlatform(),
        last_config = guest.last_config,
        first_config = guest.first_config,
        client_version = Constants.CONFIG_VERSION,
        ref_code = GamePlayerPrefs.GetString("ref_code"),
    };
}
