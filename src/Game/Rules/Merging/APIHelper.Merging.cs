using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Net;

// Merging gear and stones.
public static partial class APIHelper
{
    public static FuseResponse DoFuse(EquipmentModel?[] listEquipment) => OfflineLogic.DoFuse(listEquipment);

    public static FuseResponse DoFuse(AlchemyStoneModel?[] listAlchemyStone) => OfflineLogic.DoFuse(listAlchemyStone);

    public static FuseAllResponse DoFuseAll() => OfflineLogic.DoFuseAll();

    public static FuseAllResponse DoFuseAlchemyAll() => OfflineLogic.DoFuseAllAlchemy();

    public static Task<FuseAllResponse> DoFuseAllAsync() => OfflineLogic.DoFuseAllAsync();

    public static Task<FuseAllResponse> DoFuseAllAlchemyAsync() => OfflineLogic.DoFuseAllAlchemyAsync();
}
