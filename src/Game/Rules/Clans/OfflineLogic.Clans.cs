using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Rules;

// What the clan costs on this device, once its server has agreed.
public static partial class OfflineLogic
{
    /// <param name="location">For the log.</param>
    public static BaseResponse PayForClan(int rubies, string location) => Operation(gameData =>
    {
        DBHelper.DecreaseRuby(gameData, rubies, location);
        return Done<BaseResponse>();
    });
}
