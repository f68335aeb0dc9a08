using Gildrun.Data.Store.Player;

namespace Gildrun.Net.Economy;

/// <summary>What a fusion granted; of the three new items only the one of its kind is set.</summary>
public sealed class FuseData : BaseRewardData
{
    public DBPlayerEquipmentItem? new_item;
    public DBPlayerAlchemyStoneItem? new_alchemy_item;
    public DBPlayerPetItem? new_pet;
}
