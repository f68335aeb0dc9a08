using Gildrun.Data;

namespace Gildrun.Net;

/// <summary>The statuses, types and names of the outbox's rows, as they are stored.</summary>
public static class TaskConstant
{
    public const int TASK_STATUS_PENDING = DBUpdateTask.Pending;
    public const int TASK_STATUS_COMPLETE = 1;

    /// <summary>One separate change: always queued.</summary>
    public const string TYPE_INCREMENT = "increment";

    /// <summary>A piece of state for the server to take over: one waiting row for each piece is enough.</summary>
    public const string TYPE_OVERRIDE = "override";

    public const string TASK_CREATE_PLAYER = "task_create_player";
    public const string TASK_UPDATE_PLAYER_DATA = "task_update_player_data";
    public const string TASK_UPDATE_GAME_DATA = "task_update_game_data";
    public const string TASK_UPDATE_HERO_ID = "task_update_hero_id";
    public const string TASK_ADD_SHOP_ITEM = "task_add_shop_item";
    public const string TASK_ADD_OFFER_ITEM = "task_add_offer_item";
    public const string TASK_UPDATE_PLAYER_EQUIPMENT = "task_update_player_equipment";
    public const string TASK_UPDATE_PLAYER_EQUIPMENT_CACHE = "task_update_player_equipment_cache";
    public const string TASK_ADD_PLAYER_EQUIPMENT_ITEM = "task_add_player_equipment_item";
    public const string TASK_DELETE_PLAYER_EQUIPMENT_ITEM = "task_delete_player_equipment_item";
    public const string TASK_UPDATE_PLAYER_UPGRADE = "task_update_player_upgrade";
    public const string TASK_ADD_PLAYER_ALCHEMY_STONE_ITEM = "task_add_player_alchemy_stone_item";
    public const string TASK_DELETE_PLAYER_ALCHEMY_STONE_ITEM = "task_delete_player_alchemy_stone_item";
    public const string TASK_ADD_PLAYER_PET_ITEM = "task_add_player_pet_item";
    public const string TASK_DELETE_PLAYER_PET_ITEM = "task_delete_player_pet_item";
    public const string TASK_UPDATE_PLAYER_DATA_PVP = "task_update_player_data_pvp";
    public const string TASK_UPDATE_PLAYER_GIFT_CODE = "task_update_player_gift_code";
    public const string TASK_UPDATE_STAMINA = "task_update_stamina";
    public const string TASK_UPDATE_ENDLESS_SCORE = "task_update_endless_score";
    public const string TASK_UPDATE_PURCHASE_REWARD = "task_update_purchase_reward";
    public const string TASK_CREATE_ENDLESS_MATCH = "task_create_endless_match";
    public const string TASK_LATE_WRITE = "task_late_write";

    /// <summary>Rows that carry a state as text, and of which the last one sent wins: their order matters.</summary>
    internal static readonly string[] Ordered = [TASK_UPDATE_PLAYER_DATA, TASK_UPDATE_PLAYER_DATA_PVP, TASK_UPDATE_STAMINA];
}
