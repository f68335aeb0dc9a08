using Gildrun.Data;

namespace Gildrun.Net;

/// <summary>A talent after its upgrade.</summary>
public sealed class UpgradeData
{
    public DBPlayerUpgrade? player_upgrade;
}

/// <summary>The answer to upgrading one talent.</summary>
public sealed class UpgradeResponse : DataResponse<UpgradeData>;

/// <summary>Several talents after their upgrades, and by name the levels that they had before.</summary>
public sealed class UpgradeMultipleData
{
    public List<DBPlayerUpgrade> player_upgrade = [];
    public Dictionary<string, int> old_values = [];
}

/// <summary>The answer to upgrading several talents at once.</summary>
public sealed class UpgradeMultipleResponse : DataResponse<UpgradeMultipleData>;

/// <summary>The refund for levels taken back.</summary>
public sealed class LevelDownData : BaseRewardData;

/// <summary>The answer to taking back the levels of an item or a pet.</summary>
public sealed class LevelDownResponse : DataResponse<LevelDownData>;

/// <summary>The refund for a rarity taken back.</summary>
public sealed class DowngradeData : BaseRewardData;

/// <summary>The answer to lowering the rarity of an item or a pet.</summary>
public sealed class DowngradeResponse : DataResponse<DowngradeData>;

/// <summary>What a fusion granted; of the three new items only the one of its kind is set.</summary>
public sealed class FuseData : BaseRewardData
{
    public DBPlayerEquipmentItem? new_item;
    public DBPlayerAlchemyStoneItem? new_alchemy_item;
    public DBPlayerPetItem? new_pet;
}

/// <summary>The answer to fusing equipment, alchemy stones or pets.</summary>
public sealed class FuseResponse : DataResponse<FuseData>;

/// <summary>What came of fusing all that could be fused.</summary>
public sealed class FuseAllData : BaseRewardData;

/// <summary>The answer to fusing all that can be fused.</summary>
public sealed class FuseAllResponse : DataResponse<FuseAllData>;

/// <summary>The answer to scrapping an item or a pet.</summary>
public sealed class ScrapResponse : DataResponse<BaseRewardData>;

/// <summary>The trait rolled for each slot of a pet, and the training material that it cost.</summary>
public sealed class TraitSummonResponse : BaseResponse
{
    public Dictionary<int, TraitModel> list_summon = [];
    public double material_require;
}
